/*
 * Holds the table of masks and builds the names under which their pictures and animations are
 * found. The names join the theatre's word with the mask's number, so a new row needs pictures and
 * animations named to the same patterns.
 */
#include "Masks/MaskLooks.h"

#include "App/Theaters.h"
#include "text/TextFormat.h"

// clang-format off
static constexpr MaskLook looks[] = {
    {TheaterId::Indian, 1, WeaponId::IndianMask1, {0, -80}, 50, 0.15f, 0.4f, 0.35f},
    {TheaterId::Indian, 2, WeaponId::IndianMask2, {0, -70}, 40, 0.1f, 0.2f, 0.25f, 10},
    {TheaterId::Oriental, 1, WeaponId::OrienMask1, {10, -70}, 50, 0.15f, 0.3f, 0.35f},
    {TheaterId::Oriental, 2, WeaponId::OrienMask2, {10, -70}, 50, 0.15f, 0.22f, 0.3f},
    {TheaterId::European, 1, WeaponId::EuroMask1, {10, -90}, 40, 0.15f, 0.32f, 0.35f},
    {TheaterId::European, 2, WeaponId::EuroMask2, {10, -90}, 50, 0.15f, 0.32f, 0.35f, 0, true},
};
// clang-format on

std::span<const MaskLook, 2> masksOf(TheaterId theater) {
    // Takes two neighbouring rows by theatre code: code 2 gives rows 2 and 3, counted from 0. The
    // table must therefore keep its pairs together and in the order of the codes.
    return std::span<const MaskLook, 2>(&looks[2 * (codeOf(theaterFor(theater).id) - 1)], 2);
}

std::string MaskLook::face(int index) const {
    const std::string_view word = theaterFor(theater).word;
    return fillText("%sMask%d/Face/%s_mask%d_Idle_%d.png", {word, number, word, number, index});
}
std::string MaskLook::piece(int index) const {
    const std::string_view word = theaterFor(theater).word;
    return fillText("%sMask%d/Face/%sMask_%d_Part_%d.png", {word, number, word, number, index});
}
std::string MaskLook::animation(std::string_view name) const {
    return fillText("%s_mask%d_%s", {theaterFor(theater).word, number, name});
}
std::string MaskLook::effect(std::string_view name) const {
    // For mask 2, "APPEAR" becomes "APPEAR ", the theatre's capital word and "MASK2".
    return fillText("%s %sMASK%d", {name, theaterFor(theater).capitalWord, number});
}
