# What ./play and ./test share: Debian's packages, the asset kit, and a build of the game's targets.
set -euo pipefail
players_folder=$PWD  # where the folders that are told to the game start from
cd "$(dirname "${BASH_SOURCE[0]}")/.."

game_packages=(
    g++ cmake ninja-build pkg-config
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libgles-dev libgl1-mesa-dri
    libopenal-dev libvorbis-dev libbox2d-dev libpugixml-dev libglm-dev libcurl4-openssl-dev
    libcairo2-dev libfreetype-dev libpng-dev android-libnativehelper-dev
    fonts-cantarell fonts-cherrybomb fonts-comfortaa fonts-comic-neue fonts-dosis
    fonts-mplus fonts-woowa-bm fonts-wqy-microhei
)
test_packages=(libgtest-dev libbenchmark-dev default-jdk-headless)

fail() {
    echo "${0##*/}: $*" >&2
    exit 1
}

install_packages() {
    local missing=() package
    for package in "$@"; do
        [ -e "/usr/share/doc/$package" ] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    command -v apt-get >/dev/null || fail "these Debian packages are missing: ${missing[*]}"
    local as_root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null || fail "these packages are missing; install them as root: ${missing[*]}"
        as_root=(sudo)
    fi
    echo "Installing ${missing[*]}"
    local log
    log=$(mktemp)
    if ! { "${as_root[@]}" apt-get update && "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1; then
        local why
        why=$(grep -m1 '^E: ' "$log" || true)
        rm -f "$log"
        fail "the packages can't be installed (is there a network?) ${why}"
    fi
    rm -f "$log"
}

# build FOLDER SOURCE "TARGETS" OPTIONS...
build() {
    local folder=build/$1 source=$2 targets=$3
    shift 3
    # A folder that was moved or copied here still builds where it came from.
    local home
    home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null || true)
    [ "$home" -ef "$source" ] || rm -rf "$folder"
    if [ ! -e "$folder/build.ninja" ]; then
        echo "Building ${folder#build/} (the first time takes a minute)"
        local log
        log=$(cmake -S "$source" -B "$folder" -G Ninja "$@" 2>&1) || { echo "$log" >&2; fail "cmake failed"; }
    fi
    # Several targets are several words; ninja's word on having nothing to do helps nobody.
    ninja --quiet -C "$folder" $targets | { grep -v '^ninja: no work to do' || true; } || fail "the build failed"
}

build_kit() { build kit assets all "-DKIT_DIR=$PWD/build/assets"; }
