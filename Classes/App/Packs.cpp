/*
 * Two constant tables of what is on sale, and look-ups over them. The finders return pointers into
 * the tables, which stay valid for the whole run, or null for a number that has no row. The bank's
 * packs are handed out in the order of their rows.
 */
#include "App/Packs.h"

#include <algorithm>
#include <array>

namespace {

// The item number in front is what findRefillPack searches for: 2 gives the blasts, 3 gives null.
// Each row carries the store keys of its own kind, so whoever sells a pack needs no case for auras
// or blasts.
constexpr std::array<RefillPack, 2> refillPackRows = {{
    {auraPack, "ADD AURA", "DecorePoster/AuraFire.png",
     "EQUIP YOURSELF WELL FOR THE FIGHT! AURAS SHIELD BIMZO'S HEAD FOR SOME TIME", 2, 300, keys::auras,
     keys::wornAura},
    {blastPack, "ADD BLASTS", "DecorePoster/DefaultBlast.png",
     "EQUIP YOURSELF WELL FOR THE FIGHT! BLASTS EVERYTHING ON SCREEN", 3, 300, keys::blasts, keys::wornBlast},
}};

using enum StoreItemId;
using enum CurrencyKind;
constexpr std::array<BankPack, 10> bankPackRows = {{
    {PileOfCoins, "Pile Of Coins", "Bank/PileOfCoins.png", Coins, 50000, 1, 99},
    {ChestOfCoins, "Chest Of Coins", "Bank/ChestOfCoins.png", Coins, 275000, 4, 499},
    {CartOfCoins, "Cart of Coins", "Bank/CartOfCoins.png", Coins, 575000, 10, 999},
    {BoatOfCoins, "Boat of Coins", "Bank/BoatOfCoins.png", Coins, 1200000, 4, 1999},
    {PlaneOfCoins, "Plane of Coins", "Bank/PlaneOfCoins.png", Coins, 2500000, 5, 3999},
    {PileOfZonts, "Pile Of Zonts", "Bank/PileOfZonts.png", Zonts, 30, 1, 99},
    {ChestOfZonts, "Chest Of Zonts", "Bank/ChestOfZonts.png", Zonts, 165, 5, 499},
    {CartOfZonts, "Cart Of Zonts", "Bank/CartOfZonts.png", Zonts, 345, 15, 999},
    {BoatOfZonts, "Boat Of Zonts", "Bank/BoatOfZonts.png", Zonts, 720, 30, 1999},
    {PlaneOfZonts, "Plane Of Zonts", "Bank/PlaneOfZonts.png", Zonts, 1500, 100, 3999},
}};

}  // namespace

std::span<const BankPack> bankPacks() { return bankPackRows; }

const RefillPack* findRefillPack(int item) {
    const auto row = std::ranges::find(refillPackRows, item, &RefillPack::item);
    return row == refillPackRows.end() ? nullptr : &*row;
}

const BankPack* findBankPack(StoreItemId id) {
    const auto row = std::ranges::find(bankPackRows, id, &BankPack::id);
    return row == bankPackRows.end() ? nullptr : &*row;
}
