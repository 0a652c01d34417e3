/*
 * Holds the costumes and boosters in two constant tables and answers what the player wears. Each
 * table lists one kind first and the other behind it, gloves before clothes and auras before
 * blasts, so a count taken at build time is enough to cut it into two spans. Lookups hand out
 * pointers and references into these tables, which last as long as the program. The worn item is
 * looked up by its stored id, and the first row of a kind stands in for an id that the kind lacks,
 * so the order of rows matters twice.
 */
#include "App/Designs.h"

#include <algorithm>

#include "App/Progress.h"

namespace {

using enum CostumeId;
using enum DecorId;

// The fields left out keep Fit's defaults: clothes leave fist at {1.15, 0.48} and posedGlove at
// {0, 1}.
constexpr Fit withHat(std::string_view picture) { return {.hat = picture}; }
// A row without it, such as CLASSIC RED, gets Fit's default fist and posedGlove.
constexpr Fit glove(Point fist, Point posed) { return {.fist = fist, .posedGlove = posed}; }

// The numbers: rank for coins, rank for Zonts, price in coins, in Zonts, multiplier.
constexpr auto costumeRows = std::to_array<Costume>({
    {ClassicGlove, "CLASSIC RED", -1, -1, -1, -1, 1, Key("Default_Glove_State"), "Costume/DefPunch.png",
     "CLASSIC PUNCH THAT NEVER GOES OUT OF STYLE!", "Default_Punch-hd"},
    {RobotGlove, "ROBOT RANT", 32, 30, 100000, 63, 1, Key("Robot_Glove_State"), "Costume/RobotPunch.png",
     "ULTRA-COOL PUNCH TO GIVE YOU THAT ZONT FEELING YOU LONGED FOR!", "Robot_Punch-hd",
     glove({1.076f, 0.456f}, {0.065f, 0.886f})},
    {BlueFlameGlove, "BLUE FLAME", 10, 8, 10000, 7, 1, Key("Bluelame_Glove_State"), "Costume/BlueFlame.png",
     "GIVES YOU THAT ROCKET FIRE POWER TO BLOW STUFF IN THIN AIR!", "BlueFlame_Punch-hd",
     glove({1.126f, 0.48f}, {0.017f, 0.992f})},
    {DiamondGlove, "DIAMOND LOVE", 16, 14, 20000, 13, 1, Key("Shiny_Glove_State"), "Costume/ShinyPunch.png",
     "ENJOY YOUR LOVE FOR WEALTH WITH THIS RICHIE RICH PUNCH!", "Shiny_Punch-hd",
     glove({1.13f, 0.481f}, {0, 0.977f})},
    {SnakeGlove, "VENOMIZER", 24, 22, 40000, 25, 1, Key("Shake_Glove_State"), "Costume/SnakePunch.png",
     "BEWARE WHILE YOU EQUIP THIS PUNCH. ITS SCARY AND CREEPY!!", "Snake_Punch-hd",
     glove({1.1f, 0.485f}, {0.039f, 0.992f})},
    {SteamGlove, "STEAM PUNK", 28, 26, 120000, 75, 1, Key("Steam_Glove_State"), "Costume/SteamPunch.png",
     "GET ROLLING IN THE OLD STEAM PUNK LOOK!", "Steam_Punk_Punch-hd",
     glove({1.08f, 0.445f}, {0.055f, 0.889f})},
    {StuddedGlove, "COOL STUD", 25, 23, 80000, 50, 1, Key("Studded_Glove_State"), "Costume/StuddedPunch.png",
     "GO PROUD WITH THIS ANTIQUE STUDDED PUNCH ON YOUR HANDS!", "Studed_Punch-hd",
     glove({1.18f, 0.48f}, {-0.06f, 1.01f})},
    {DragonGlove, "DRAGON FIRE", -1, -1, -1, -1, 1, Key("Dragon_Glove_State"), "Costume/DragonPunch.png",
     "EQUIP THIS TO JUST FEEL AS GRAND AS MOTHER OF DRAGONS\n\nTHIS IS A 'SPECIAL GLOVE'. COLLECT DAILY "
     "REWARDS TO GET THIS!",
     "Dragon_Punch-hd", glove({1.12f, 0.468f}, {-0.06f, 1})},
    {ClassicClothes, "CLASSIC", -1, -1, -1, -1, 1, Key("Default_Cloth_State"), "Costume/DefaultCostume.png",
     "THAT JACKET WHICH BIMZO JUST PUTS ON IF HE IS IN A GOOD MOOD!", "BimzoBody1-hd",
     withHat("Hat_Val-hd.png")},
    {AgentClothes, "AGENT BIM", 9, 7, 15000, 10, 2, Key("Suit_Cloth_State"), "Costume/Coat.png",
     "THROW YOUR PUNCHES IN SECRET AGENT STYLE!", "Suit-hd", withHat("Hat_Suit-hd.png")},
    {CowboyClothes, "COWBOY", 18, 16, 60000, 38, 9, Key("Cowboy_Cloth_State"), "Costume/Cowboy.png",
     "THINK YOU BELONG TO THE COWBOY GENERATION? GET THIS ON!", "CowBoy-hd", withHat("Hat_CowBoy-hd.png")},
    {RockstarClothes, "ROCKSTAR", 31, 29, 250000, 157, 19, Key("Rockstar_Cloth_State"),
     "Costume/RockStar.png", "BRING OUT THE HIDDEN ROCKSTAR IN YOU!", "RockStar-hd",
     withHat("Hat_RockStar-hd.png")},
    {MilitaryClothes, "MILITARY MAN", 12, 10, 30000, 19, 5, Key("Militry_Cloth_State"),
     "Costume/Military.png", "WOOH! GET TO GAURD BORDERS WITH THIS EPIC COSTUME!", "Milatary-hd",
     withHat("Hat_Military-hd.png")},
    {PirateClothes, "PRICKY PIRATE", 33, 31, 500000, 313, 25, Key("Pirate_Cloth_State"), "Costume/Pirate.png",
     "YES, WE KNOW YOU ALWAYS WANTED TO BE A PIRATE!", "Pirate-hd", withHat("Hat_Pirate-hd.png")},
    {MagicianClothes, "MAGICIAN", 26, 24, 100000, 63, 14, Key("Magician_Cloth_State"), "Costume/Magician.png",
     "GET ALL THAT MAGIC ROLLING FROM YOUR SOUL!", "Magician-hd", withHat("Hat_Magician-hd.png")},
    {FiremanClothes, "FIREMAN", -1, -1, -1, -1, 10, Key("FireMan_Cloth_State"), "Costume/Fireman.png",
     "EVER WISHED YOU COULD SAVE LIVES WHILE THE FIRE IS ON?\n\nTHIS IS A 'SPECIAL COSTUME'. COLLECT DAILY "
     "REWARDS TO GET THIS!",
     "Fireman-hd", withHat("Hat_Fireman-hd.png")},
});
// Eight here. Counted from the ids, so a new glove moves the cut by itself, provided its row
// stands before the clothes and isGlove() knows its id.
constexpr size_t gloveCount =
    std::ranges::count_if(costumeRows, [](const Costume& row) { return isGlove(row.id); });
// Stops the build when a glove's row goes behind the clothes: with ROBOT RANT moved to the end,
// the count is still 8 but index 7 holds the CLASSIC clothes.
static_assert(isGlove(costumeRows[gloveCount - 1].id));

constexpr auto boosterRows = std::to_array<Booster>({
    {FireAura, "FIREY AURA", 2, 2, 300, 1, 5, Key("Default_Aura_State"), "DecorePoster/AuraFire.png",
     "FIREY AURA THAT KEEPS ALL THE HEAT AWAY!\nSHIELDS BIMZO FROM ALL ATTACKS!", "Aura_FireAndMagnet-hd"},
    {NebulaAura, "NEBULA AURA", 20, 18, 30000, 19, 15, Key("First_Aura_State"), "DecorePoster/AuraNebula.png",
     "GIVES YOU THE FEEL OF BEING IN THE SKIES, CAREFREE!", "Aura_NebulaAndSpace-hd"},
    {DiscoAura, "DISCO AURA", 8, 6, 5000, 4, 10, Key("Second_Aura_State"), "DecorePoster/Aura_Disco.png",
     "NOW ENJOY THE THRILL OF DISCOTHEQUE WHILE FIGHTING!", "Aura_NebulaAndSpace-hd"},
    {ElectroAura, "ELECTRO AURA", 23, 21, 50000, 32, 20, Key("Third_Aura_State"),
     "DecorePoster/Aura_ElecMag.png", "WILL REMIND YOU OF THE ELECTROMAGNETIC SPECTRUM FROM SCHOOL!",
     "Aura_FireAndMagnet-hd"},
    {ClassicBlast, "CLASSIC BLAST", 3, 3, 300, 1, 50, Key("Default_Blast_State"),
     "DecorePoster/DefaultBlast.png",
     "BLASTS ALL ENEMIES ON SCREEN!\nKEEP THEM STACKED FOR THE MOMENT OF NEED!"},
    {StarBlast, "STAR BLAST", 21, 20, 40000, 25, 150, Key("First_Blast_State"), "DecorePoster/BlastStar.png",
     "MAKES YOU FEEL LIKE PARTYING WITH ALL THOSE STARS AROUND!"},
    {CandyBlast, "CANDY BLAST", 29, 27, 60000, 38, 200, Key("Second_Blast_State"),
     "DecorePoster/CandyBlast.png", "BLASTS OFF SO MANY CANDIES AND LEAVES YOU MOUTH-WATERED!"},
    {BerryBlast, "BERRY BLAST", 14, 12, 20000, 13, 100, Key("Third_Blast_State"),
     "DecorePoster/StrawberryBlast.png", "MAKES YOUR DAY LOOK ALL FRUITY AND SWEET!"},
});
// Four, by the same rule: a new aura needs a row before the blasts and an id that isAura()
// accepts.
constexpr size_t auraCount =
    std::ranges::count_if(boosterRows, [](const Booster& row) { return isAura(row.id); });
// Index 3 must be an aura, or auras() would hand out a blast and blasts() an aura.
static_assert(isAura(boosterRows[auraCount - 1].id));

// Serves a whole table as well as a span of one kind. The pointer leads to the table's own row,
// not to a copy, and is null when no row has the id.
template <class Rows, class Id>
auto findDesign(const Rows& rows, Id id) {
    const auto row = std::ranges::find(rows, id, &Design<Id>::id);
    return row == rows.end() ? nullptr : &*row;
}

// The kind must have at least one row, because front() is the answer for an unknown id. Id is
// deduced from the span, so a caller passes gloves() or the like and not the table itself.
template <class Id>
const Design<Id>& wornOf(std::span<const Design<Id>> kind, Key key) {
    // The stored number becomes an Id unchecked, and a number without a row is just not found. A
    // 12 under wornGlove is COWBOY, which the gloves' span lacks, so CLASSIC RED is worn.
    const auto* worn = findDesign(kind, Id(stored(key)));
    return worn ? *worn : kind.front();
}

}  // namespace

std::span<const Costume> costumes() { return costumeRows; }
std::span<const Costume> gloves() { return costumes().first(gloveCount); }
// Everything from index 8 to the table's end, so a row behind the gloves counts as clothes.
std::span<const Costume> clothes() { return costumes().subspan(gloveCount); }
std::span<const Booster> boosters() { return boosterRows; }
std::span<const Booster> auras() { return boosters().first(auraCount); }
std::span<const Booster> blasts() { return boosters().subspan(auraCount); }

const Costume* findCostume(CostumeId id) { return findDesign(costumeRows, id); }
const Booster* findBooster(DecorId id) { return findDesign(boosterRows, id); }

// The fallback is not written back here; hangUp() in FirstRunDefaults.cpp is what puts a known id
// into the store.
const Costume& wornGlove() { return wornOf(gloves(), keys::wornGlove); }
const Costume& wornClothes() { return wornOf(clothes(), keys::wornClothes); }
const Booster& wornAura() { return wornOf(auras(), keys::wornAura); }
const Booster& wornBlast() { return wornOf(blasts(), keys::wornBlast); }
