// The eighteen looks that puppets come in. Side puppets hang at the right edge and face left; the mirrored
// ones hang at the left edge.
#pragma once

enum class PuppetLook {
    IndianFront1,
    IndianFront2,
    OrienFront1,
    OrienFront2,
    EuroFront1,
    EuroFront2,
    IndianSide1,
    IndianSideMirrored1,
    IndianSide2,
    IndianSideMirrored2,
    OrienSide1,
    OrienSideMirrored1,
    OrienSide2,
    OrienSideMirrored2,
    EuroSide1,
    EuroSideMirrored1,
    EuroSide2,
    EuroSideMirrored2,
};

constexpr bool isFront(PuppetLook look) { return look <= PuppetLook::EuroFront2; }
constexpr bool isMirrored(PuppetLook look) {
    return !isFront(look) && (static_cast<int>(look) - static_cast<int>(PuppetLook::IndianSide1)) % 2 == 1;
}
