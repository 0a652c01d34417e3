#include "Store/Portraits.h"

#include <algorithm>
#include <cctype>

#include "App/WebPages.h"
#include "Store/FaceBookController.h"
#include "files/Files.h"
#include "graphics/Image.h"
#include "net/HttpClient.h"

static constexpr size_t longestId = 64;
static constexpr size_t mostBytes = 1 << 20;
static constexpr int longestSide = 1024;

bool isPlayerId(std::string_view id) {
    const auto isPlain = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '-'); };
    return !id.empty() && id.size() <= longestId && std::ranges::all_of(id, isPlain);
}

// The player's own picture is found by a name that doesn't depend on who he is.
static std::string fileOf(const std::string& playerId) {
    const bool isOwn = playerId == FaceBookController::sharedFaceBookController().getUserFbId();
    return (isOwn ? "userprofilepic" : playerId) + ".jpg";
}

Ref<Texture> takePortrait(const std::string& playerId, std::span<const uint8_t> bytes) {
    const auto image =
        isPlayerId(playerId) && bytes.size() <= mostBytes ? Image::decode(bytes) : std::nullopt;
    if (!image || image->width > longestSide || image->height > longestSide) return nullptr;
    saveImage(*image, files().writableFolder() / fileOf(playerId));
    return Texture::create(*image);
}

void fetchPortrait(const std::string& playerId, const Ref<Object>& requester,
                   std::function<void(const Ref<Texture>&)> arrived) {
    const std::string network = settingOf("BIMZO_PORTRAIT_ADDRESS");
    if (!network.starts_with("https://") || !isPlayerId(playerId)) return;
    httpClient().get({.url = network + "/" + playerId + "/picture", .sizeLimit = mostBytes}, requester,
                     [playerId, arrived = std::move(arrived)](const HttpResponse& response) {
                         Ref<Texture> portrait =
                             response.success ? takePortrait(playerId, response.body) : nullptr;
                         if (portrait) arrived(portrait);
                     });
}
