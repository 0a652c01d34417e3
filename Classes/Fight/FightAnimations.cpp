/*
 * Loads and drops the fight's frame animations in the shared cache, driven by tables. A row gives
 * the name in the cache, the pattern of the picture names with a first and last number, the pace
 * and sometimes an order of play. The blocks tie the tables to groups and, where it matters, to a
 * theatre, while power-ups bring their rows in their plans. Loading and unloading a group both
 * pick their rows through forEachRow, so the same arguments lead to the same rows. At the game's
 * end all tables are gone through, whatever was loaded.
 */
#include "Fight/FightAnimations.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "App/AnimationRow.h"
#include "PowerUps/PowerUpPlan.h"
#include "graphics/AnimationCache.h"

namespace {

using Row = AnimationRow;
using Order = Row::Order;

// clang-format off
constexpr Row entry[] = {
    {"Smoke", "Smoke/Smoke_%d.png", 0, 28, 0.07f},
    {"EntryBim_2", "Bim/EntryBim_%d.png", 19, 24, 0.06f},
    {"Pot", "ColoredPot/ColoredPot_%d.png", 0, 12, 0.06f},
    {"Door_Anim", "Door/door_%d.png", 1, 16, 0.06f},
    {"EntryBim_1", "Bim/EntryBim_%d.png", 0, 18, 0.06f},
};
// Some rows show the same pictures under two names, as the pace belongs to the name: COIN_MAGNET
// has 0.08 seconds a picture and COIN_MAGNET_HEAD 0.2, and CoinBag_BurstW takes twice as long as
// CoinBag_Burst, 0.1 against 0.05. If such pictures are renamed or renumbered, both rows must
// follow. The two Punch_2X_Idle patterns have no place for a number, which fits only because their
// range is the single 0.
constexpr Row common[] = {
    {"FireWork_1", "Fireworks/FW1/Firework1_%d.png", 0, 20, 0.06f},
    {"FireWork_2", "Fireworks/FW2/Firework2_%d.png", 0, 16, 0.06f},
    {"CoinBag_Anim", "Coin_Bag_Anim/Coinbag_%d.png", 0, 5, 0.1f},
    {"MASK_ROCKETFX", "Rocket_Thrust/MaskRocket_Thrust_%d.png", 0, 4, 0.02f},
    {"Blaster", "Energy_Blast/Energy_Blast_%d.png", 0, 13, 0.05f},
    {"COIN_MAGNET", "Coin Magnet/Coin_Magnet_%d.png", 0, 2, 0.08f},
    {"COIN_MAGNET_HEAD", "Coin Magnet/Coin_Magnet_%d.png", 0, 2, 0.2f},
    {"NORMAL_HITFX", "Default_Hit/DefaultPunch_Hit_%d.png", 0, 3, 0.041f},
    {"NORMAL_DIEFX", "Default_Die/DefaultPunch_Die_%d.png", 0, 6, 0.025f},
    {"PowerupBag_Anim", "Powerup/PowerUpBubble_%d.png", 0, 3, 0.2f},
    {"PowerupBag_Burst", "Burst/PowerUp_Burst_%d.png", 0, 4, 0.1f},
    {"HEART3_PUMP", "Heart3_Pump/Heart3_Pump_%d.png", 0, 5, 0.1f},
    {"HEART3_BURST", "Heart3_Burst/Heart3_Burst_%d.png", 0, 4, 0.05f},
    {"HEART1_BURST", "Heart1_Burst/Heart1_Burst_%d.png", 0, 4, 0.05f},
    {"HEART1_PUMP", "Heart1_Pump/Heart1_Pump_%d.png", 0, 8, 0.1f},
    {"Weld", "Welding/Weld_%d.png", 0, 4, 0.02f},
    {"PUFF", "Puff/Puff_%d.png", 0, 8, 0.06f},
    {"PUFF BEGIN", "Puff/Puff_%d.png", 1, 2, 0.4f},
    {"OShieldPunch", "bimshock/OBimzo_Shield_Hit_Punch_%d.png", 0, 7, 0.04f},
    {"Coin_FX", "CoinFX/Coin_FX_%d.png", 0, 5, 0.06f},
    {"CoinBag_Burst", "Coin_Bag_Burst/CoinBag_Burst_%d.png", 0, 6, 0.05f},
    {"CoinBag_BurstW", "Coin_Bag_Burst/CoinBag_Burst_%d.png", 0, 6, 0.1f},
    {"Punch_2X_Idle_Left", "Punch 2X/Punch_2x_Left.png", 0, 0, 0.1f},
    {"Punch_2X_Idle_Right", "Punch 2X/Punch_2x_Right.png", 0, 0, 0.1f},
    {"Punch_CoinPup_Idle", "Punch_CoinPup/Punch_CoinPup_%d.png", 0, 9, 0.05f},
    {"OSHIELD", "ShieldSheet/OShield%d.png", 0, 3, 0.08f},
    {"ShieldBreak", "ShieldSheet/ShieldBreak/ShieldBreak%d.png", 0, 5, 0.04f},
    {"ROCKET_BLAST", "RB_%d.png", 0, 5, 0.035f},
    {"BimHeart_Burst", "Burst/HeartBurst_%d.png", 0, 7, 0.03f},
    {"Coin_Flip", "Coin_rotate_%d.png", 0, 9, 0.03f},
};
// The BackAndForth rows come in pairs ending in _1 and _2 with equal values: both names play the
// same pictures, yet each is an entry of its own in the cache. That order makes load append the
// frames in reverse, so a repeated animation swings back to its first picture without a jump.
// EURO4_PHW1 and EURO4_PHW2 are such twins as well, but play forward.
constexpr Row europeanPuppets[] = {
    {"E1_TrailVFX_B", "EuroFront1/Trail_B/EuroFront_1_B_Trail_%d.png", 0, 1, 0.027f},
    {"E1_TrailVFX_C", "EuroFront1/Trail_C/EuroFront_1_C_Trail_%d.png", 0, 1, 0.027f},
    {"E2_TrailVFX_B", "EuroFront2/Trail_B/EuroFront_2_B_Trail_%d.png", 0, 2, 0.027f},
    {"E3_Ring1VFX_B", "EuroSide_1/Attack_Trail/EuroSide_1_Ring1_%d.png", 0, 3, 0.041f},
    {"EURO3_TRAIL", "EuroSide_1/Motion_Trail/EuroSide_1_Trail_%d.png", 0, 4, 0.08f},
    {"EURO3_PHW", "EuroSide_1/PHW/EuroSide_1_phw_%d.png", 0, 5, 0.04f},
    {"EURO4_TRAIL", "EuroSide_2/Motion_Trail/EuroSide_2_Trail_%d.png", 0, 5, 0.08f},
    {"EURO4_PHW2", "EuroSide_2/PHW/EuroSide_2_phw_%d.png", 0, 5, 0.04f},
    {"EURO4_PHW1", "EuroSide_2/PHW/EuroSide_2_phw_%d.png", 0, 5, 0.04f},
    {"E1_HitpupVFX", "EuroFront_1/EuroFront_1_Hit_%d.png", 0, 6, 0.07f},
    {"E2_HitpupVFX", "EuroFront_2/EuroFront_2_Hit_%d.png", 0, 8, 0.07f},
    {"EuropeanFront_1_1", "EuropeanFront_1_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuropeanFront_1_2", "EuropeanFront_1_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuropeanFront_2_1", "EuropeanFront_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuropeanFront_2_2", "EuropeanFront_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuropeanSide_1_1", "EuropeanSide_1_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"EuropeanSide_1_2", "EuropeanSide_1_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"EuropeanSide_2_1", "EuropeanSide_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuropeanSide_2_2", "EuropeanSide_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"EuroFront_1_Tint", "EuroFront1/Static_Glow/EuroFront_1_StaticGlow_%d.png", 0, 5, 0.15f},
    {"EuroFront_2_Tint", "EuroFront2/Static_Glow/EuroFront_2_StaticGlow_%d.png", 0, 4, 0.08f},
    {"EuroSide_1_Tint", "EuroSide_1/Static_Glow/EuroSide_1_WeaponGlow_%d.png", 0, 2, 0.1f},
    {"EuroSide_2_Tint", "EuroSide_2/Static_Glow/EuroSide_2_WeaponGlow_%d.png", 1, 2, 0.1f},
};
constexpr Row indianPuppets[] = {
    {"I1_TrailVFX_B", "IndianFront1/Trail_B/IndianFront_1_B_Trail_%d.png", 0, 3, 0.027f},
    {"I1_TrailVFX_C", "IndianFront1/Trail_C/IndianFront_1_C_Trail_%d.png", 0, 3, 0.027f},
    {"I2_TrailVFX_B", "IndianFront2/Trail_B/IndianFront_2_B_Trail_%d.png", 0, 2, 0.027f},
    {"I2_TrailVFX_C", "IndianFront2/Trail_C/IndianFront_2_C_Trail_%d.png", 0, 2, 0.027f},
    {"I3_TrailBegin_B", "IndianSide_1/Trail Begin/IndianSide_1_TrailBegin_%d.png", 0, 0, 0.04f},
    {"I3_Attack_B", "IndianSide_1/Attack_Trail/IndianSide_1_Attack_%d.png", 0, 4, 0.04f},
    {"INDIAN3_TRAIL", "IndianSide_1/Motion_Trail/IndianSide_1_Trail_%d.png", 0, 4, 0.08f},
    {"INDIAN3_PHW", "IndianSide_1/PHW/IndianSide_1_phw_%d.png", 0, 14, 0.05f},
    {"I4_Attack_B", "IndianSide_2/Attack_Trail/IndianSide_2_Attack_%d.png", 0, 5, 0.041f},
    {"INDIAN4_TRAIL", "IndianSide_2/Motion_Trail/IndianSide_2_Trail_%d.png", 0, 4, 0.12f},
    {"INDIAN4_PHW", "IndianSide_2/PHW/IndianSide_2_phw_%d.png", 0, 12, 0.03f},
    {"I1_HitpupVFX", "IndianFront_1/IndianFront_1_Hit_%d.png", 0, 5, 0.07f},
    {"I2_HitpupVFX", "IndianFront_2/IndianFront_2_Hit_%d.png", 0, 6, 0.07f},
    {"IndianFront_1_1", "IndianFront_1_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"IndianFront_1_2", "IndianFront_1_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"IndianFront_2_1", "IndianFront_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"IndianFront_2_2", "IndianFront_2_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"IndianSide_1_1", "IndianSide_1_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"IndianSide_1_2", "IndianSide_1_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"IndianSide_2_1", "IndianSide_2_%d.png", 0, 4, 0.08f, Order::BackAndForth},
    {"IndianSide_2_2", "IndianSide_2_%d.png", 0, 4, 0.08f, Order::BackAndForth},
    {"IndianFront_1_Tint", "IndianFront1/Static_Glow/IndianFront_1_StaticGlow_%d.png", 0, 5, 0.08f},
    {"IndianSide_1_Tint", "IndianSide_1/Static_Glow/IndianSide_1_StaticGlow_%d.png", 0, 3, 0.1f},
    {"IndianSide_2_Tint", "IndianSide_2/Static_Glow/IndianSide_2_StaticGlow_%d.png", 0, 1, 0.1f},
    {"IndianFront_2_Tint", "IndianFront2/Static_Glow/IndianFront_2_StaticGlow_%d.png", 0, 1, 0.08f},
};
// The names are keys, and their spelling isn't uniform: OrienSide_1_1 and OrienSide_1_2 stand
// beside OrientalSide_2_1 and OrientalSide_2_2, though all four patterns begin with OrientalSide.
// Whoever plays one must give it exactly as it stands here. The folders vary too: the glow of
// OrienSide_2 lies in Static Glow with a blank, the other three in Static_Glow.
constexpr Row orientalPuppets[] = {
    {"O1_TrailVFX_B", "OrienFront1/Trail_B/OrienFront_1_Trail_B_%d.png", 0, 3, 0.027f},
    {"O1_TrailVFX_C", "OrienFront1/Trail_C/OrienFront_1_Trail_C_%d.png", 0, 4, 0.027f},
    {"O2_TrailVFX_B", "OrienFront2/Trail_B/OrienFront_2_Trail_B_%d.png", 0, 5, 0.027f},
    {"O2_TrailVFX_C", "OrienFront2/Trail_C/OrienFront_2_Trail_C_%d.png", 0, 4, 0.027f},
    {"O3_Attack_B", "OrienSide_1/Attack_Trail/OrienSide_1_Attack_%d.png", 0, 19, 0.04f},
    {"ORIEN3_TRAIL", "OrienSide_1/Motion_Trail/OrienSide_1_Trail_%d.png", 0, 4, 0.1f},
    {"ORIEN3_PHW", "OrienSide_1/PHW/OrienSide_1_phw_%d.png", 0, 14, 0.05f},
    {"ORIEN4_TRAIL", "OrienSide_2/Motion_Trail/OrienSide_2_Trail_%d.png", 0, 4, 0.1f},
    {"ORIEN4_PHW", "OrienSide_2/PHW/OrienSide_2_phw_%d.png", 0, 6, 0.05f},
    {"O1_HitpupVFX", "OrienFront_1/OrienFront_1_Hit_%d.png", 0, 4, 0.07f},
    {"O2_HitpupVFX", "OrienFront_2/OrienFront_2_Hit_%d.png", 0, 5, 0.07f},
    {"OrientalFront_1_1", "OrientalFront_1_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"OrientalFront_1_2", "OrientalFront_1_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"OrientalFront_2_1", "OrientalFront_2_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"OrientalFront_2_2", "OrientalFront_2_%d.png", 0, 4, 0.05f, Order::BackAndForth},
    {"OrienSide_1_1", "OrientalSide_1_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"OrienSide_1_2", "OrientalSide_1_%d.png", 0, 4, 0.07f, Order::BackAndForth},
    {"OrientalSide_2_1", "OrientalSide_2_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"OrientalSide_2_2", "OrientalSide_2_%d.png", 0, 4, 0.06f, Order::BackAndForth},
    {"OrienFront_1_Tint", "OrienFront1/Static_Glow/OrienFront_Static_Glow_%d.png", 0, 2, 0.2f},
    {"OrienFront_2_Tint", "OrienFront2/Static_Glow/OrienFront_2_StaticGlow_%d.png", 0, 1, 0.15f},
    {"OrienSide_1_Tint", "OrienSide_1/Static_Glow/OrienSide_1_StaticGlow_%d.png", 0, 2, 0.1f},
    {"OrienSide_2_Tint", "OrienSide_2/Static Glow/OrienSide_2_StaticGlow_%d.png", 0, 0, 0.1f},
};
// Idle, Attack and Throw of a mask are cut from one run of face pictures. For the first mask Idle
// covers 0 to 5, Attack 0 to 10, and Throw starts at 6, so it is the attack without its beginning.
// For the second the cuts are 0 to 3, 0 to 5 and 3 to 5. Renumbered pictures therefore touch three
// rows.
constexpr Row indianMasks[] = {
    {"MOUTH GLOW INDIANMASK1", "IndianMask1/Glow/IndianMask1_MouthGlow_%d.png", 0, 7, 0.02f},
    {"APPEAR INDIANMASK1", "IndianMask1/Appear/IndianMask1_Appear_%d.png", 0, 6, 0.03f},
    {"MOUTH GLOW INDIANMASK2", "IndianMask2/Glow/IndianMask2_MouthGlow_%d.png", 0, 3, 0.05f},
    {"APPEAR INDIANMASK2", "IndianMask2/Appear/IndianMask2_Appear_%d.png", 0, 4, 0.03f},
    {"Indian_mask1_Idle", "IndianMask1/Face/Indian_mask1_Idle_%d.png", 0, 5, 0.1f},
    {"Indian_mask2_Idle", "IndianMask2/Face/Indian_mask2_Idle_%d.png", 0, 3, 0.1f},
    {"Indian_mask1_Attack", "IndianMask1/Face/Indian_mask1_Idle_%d.png", 0, 10, 0.04f},
    {"Indian_mask2_Attack", "IndianMask2/Face/Indian_mask2_Idle_%d.png", 0, 5, 0.08f},
    {"Indian_mask1_Throw", "IndianMask1/Face/Indian_mask1_Idle_%d.png", 6, 10, 0.04f},
    {"Indian_mask2_Throw", "IndianMask2/Face/Indian_mask2_Idle_%d.png", 3, 5, 0.1f},
};
// The cuts may overlap: the second mask's Idle runs from 0 to 9 and its Throw from 8 to 11, so
// pictures 8 and 9 serve both.
constexpr Row orientalMasks[] = {
    {"MOUTH GLOW ORIENMASK1", "OrienMask1/Glow/OrienMask1_MouthGlow_%d.png", 0, 5, 0.05f},
    {"APPEAR ORIENMASK1", "OrienMask1/Appear/OrienMask1_Appear_%d.png", 0, 6, 0.03f},
    {"MOUTH GLOW ORIENMASK2", "OrienMask2/Glow/OrienMask2_MouthGlow_%d.png", 0, 7, 0.04f},
    {"APPEAR ORIENMASK2", "OrienMask2/Appear/OrienMask2_Appear_%d.png", 0, 5, 0.04f},
    {"Orien_mask1_Idle", "OrienMask1/Face/Orien_mask1_Idle_%d.png", 0, 4, 0.1f},
    {"Orien_mask2_Idle", "OrienMask2/Face/Orien_mask2_Idle_%d.png", 0, 9, 0.1f},
    {"Orien_mask1_Attack", "OrienMask1/Face/Orien_mask1_Idle_%d.png", 0, 7, 0.04f},
    {"Orien_mask2_Attack", "OrienMask2/Face/Orien_mask2_Idle_%d.png", 0, 11, 0.04f},
    {"Orien_mask1_Throw", "OrienMask1/Face/Orien_mask1_Idle_%d.png", 4, 7, 0.04f},
    {"Orien_mask2_Throw", "OrienMask2/Face/Orien_mask2_Idle_%d.png", 8, 11, 0.04f},
};
constexpr Row europeanMasks[] = {
    {"MOUTH GLOW EUROMASK1", "EuroMask1/Glow/EuroMask1_MouthGlow_%d.png", 0, 5, 0.05f},
    {"APPEAR EUROMASK1", "EuroMask1/Appear/EuroMask1_Appear_%d.png", 0, 6, 0.03f},
    {"MOUTH GLOW EUROMASK2", "EuroMask2/Glow/EuroMask2_MouthGlow_%d.png", 0, 6, 0.04f},
    {"APPEAR EUROMASK2", "EuroMask2/Appear/EuroMask2_Appear_%d.png", 0, 5, 0.03f},
    {"Euro_mask1_Idle", "EuroMask1/Face/Euro_mask1_Idle_%d.png", 0, 14, 0.1f},
    {"Euro_mask2_Idle", "EuroMask2/Face/Euro_mask2_Idle_%d.png", 0, 14, 0.1f},
    {"Euro_mask1_Attack", "EuroMask1/Face/Euro_mask1_Idle_%d.png", 0, 14, 0.04f},
    {"Euro_mask2_Attack", "EuroMask2/Face/Euro_mask2_Idle_%d.png", 0, 14, 0.04f},
    {"Euro_mask1_Throw", "EuroMask1/Face/Euro_mask1_Idle_%d.png", 9, 14, 0.04f},
    {"Euro_mask2_Throw", "EuroMask2/Face/Euro_mask2_Idle_%d.png", 0, 6, 0.04f},
};
// The keys have an underscore before TRAIL but a blank before PHW, here and in the next two
// tables, and must be asked for in just that way.
constexpr Row indianMaskWeapons[] = {
    {"INDIANMASK1_TRAIL", "MaskSheetW_Indian/IndianMask1/Trail/IndianMask_1_Trail_%d.png", 0, 5, 0.1f},
    {"INDIANMASK1 PHW", "IndianMask_1/PHW/IndianMask1_phw_%d.png", 0, 6, 0.04f},
    {"INDIANMASK2_TRAIL", "MaskSheetW_Indian/IndianMask2/Trail/IndianMask2_Trail_%d.png", 0, 4, 0.1f},
    {"INDIANMASK2 PHW", "IndianMask_2/PHW/IndianMask2_phw_%d.png", 0, 7, 0.04f},
};
constexpr Row orientalMaskWeapons[] = {
    {"ORIENMASK1_TRAIL", "MaskSheetW_Orien/OrienMask1/Trail/OrienMask1_Trail_%d.png", 0, 6, 0.05f},
    {"ORIENMASK1 PHW", "OrienMask_1/PHW/OrienMask1_phw_%d.png", 0, 8, 0.03f},
    {"ORIENMASK2_TRAIL", "MaskSheetW_Orien/OrienMask2/Trail/OrienMask_2_Trail_%d.png", 0, 5, 0.1f},
    {"ORIENMASK2 PHW", "OrienMask_2/PHW/OrienMask2_phw_%d.png", 0, 7, 0.04f},
};
constexpr Row europeanMaskWeapons[] = {
    {"EUROMASK1_TRAIL", "MaskSheetW_Euro/EuroMask1/Trail/EuroMask_1_Trail_%d.png", 0, 8, 0.05f},
    {"EUROMASK1 PHW", "EuroMask_1/PHW/EuroMask1_phw_%d.png", 0, 6, 0.05f},
    {"EUROMASK2_TRAIL", "MaskSheetW_Euro/EuroMask2/Trail/EuroMask_2_Trail_%d.png", 0, 7, 0.08f},
    {"EUROMASK2 PHW", "EuroMask_2/PHW/EuroMask2_phw_%d.png", 0, 7, 0.05f},
};
// The three octopus tables use the same names for trails, face and hurt look, so whoever plays
// them needn't know the theatre; only the HIT FX name starts with a different letter in each. The
// cache can thus hold one theatre's set at a time. The hurt look has no pictures of its own: it
// takes 12 to 14 out of the face's 0 to 14.
constexpr Row indianOctopus[] = {
    {"Octo_Trail_T1_1", "Trail_T1/IOcto_Trail_T1_%d.png", 0, 0, 0.041f},
    {"Octo_Trail_T1_2", "Trail_T1/IOcto_Trail_T1_%d.png", 1, 2, 0.041f},
    {"Octo_Trail_T2_1", "Trail_T2/IOcto_Trail_T2_%d.png", 0, 2, 0.041f},
    {"IMONSTER HIT FX", "OctoHitBim_I/IOcto_Hit_%d.png", 0, 6, 0.04f},
    {"OctopusFaceAnimation", "Face/IndianOcto_%d.png", 0, 14, 0.1f},
    {"OctopusHurtAnimation", "Face/IndianOcto_%d.png", 12, 14, 0.041f, Order::Stare},
};
constexpr Row orientalOctopus[] = {
    {"Octo_Trail_T1_1", "Trail_T1/OOcto_Trail_T1_%d.png", 0, 0, 0.041f},
    {"Octo_Trail_T1_2", "Trail_T1/OOcto_Trail_T1_%d.png", 1, 2, 0.041f},
    {"Octo_Trail_T2_1", "Trail_T2/OOcto_Trail_T2_%d.png", 0, 2, 0.041f},
    {"OMONSTER HIT FX", "OctoHitBim_O/OOcto_Hit_%d.png", 0, 6, 0.04f},
    {"OctopusFaceAnimation", "Face/OrienOcto_%d.png", 0, 13, 0.1f},
    {"OctopusHurtAnimation", "Face/OrienOcto_%d.png", 7, 9, 0.041f, Order::Stare},
};
// The first trail's pattern names picture 0 outright, so its range has to stay 0 to 0; a wider one
// would need the %d that the other two theatres have.
constexpr Row europeanOctopus[] = {
    {"Octo_Trail_T1_1", "Trail_T1/EOcto_Trail_T1_0.png", 0, 0, 0.041f},
    {"Octo_Trail_T1_2", "Trail_T1/EOcto_Trail_T1_%d.png", 1, 2, 0.041f},
    {"Octo_Trail_T2_1", "Trail_T2/EOcto_Trail_T2_%d.png", 0, 2, 0.041f},
    {"EMONSTER HIT FX", "OctoHitBim_E/EOcto_Hit_%d.png", 0, 6, 0.04f},
    {"OctopusFaceAnimation", "Face/EuroOcto_%d.png", 0, 9, 0.1f},
    {"OctopusHurtAnimation", "Face/EuroOcto_%d.png", 8, 9, 0.041f, Order::Stare},
};
// In spite of the INDIAN in one name and the O in some paths, this table is listed without a
// theatre and so is loaded for each of them. Only the faces differ, and they have tables of their
// own. Hydra_Trail_S_L and Hydra_Trail_S_R show the same pictures.
constexpr Row hydra[] = {
    {"Hydra_Trail_C_1", "TrailC/OHydra_C_%d.png", 0, 2, 0.041f},
    {"Hydra_Trail_S_L", "TrailS/OHydra_S_%d.png", 0, 2, 0.041f},
    {"Hydra_Trail_S_R", "TrailS/OHydra_S_%d.png", 0, 2, 0.041f},
    {"INDIANHYDRA_WEAPON_TRAIL", "Hydra_Throw/Trail/Hydra_I_Trail_%d.png", 0, 4, 0.1f},
    {"HYDRA_WEAPON_PHW", "Hydra_Throw/PHW/Hydra_PHW_%d.png", 0, 8, 0.02f},
};
constexpr Row revive[] = {
    {"REVIVE_FX", "Quick Revivie/Quick_Revive_%d.png", 0, 4, 0.2f},
};
constexpr Row biting[] = {
    {"MASKBITE_FX", "Mask_Bite/Mask_Bite_%d.png", 0, 6, 0.025f},
};
// Listed twice among the blocks, for the octopus and for the hydra, so either group brings it.
// Both use the one name MONSHIELD, so unloading either group takes it away, whichever had loaded
// it.
constexpr Row bossShield[] = {
    {"MONSHIELD", "MonShield/monShield_%d-hd.png", 0, 1, 0.03f},
};
// Each hurt look is cut from the face with the same letter, S or C: pictures 6 to 8 here, 7 to 9
// in the oriental table and 8 to 9 in the European one. As with the octopus, the three tables
// share their names.
constexpr Row indianHydra[] = {
    {"HydraSFaceAnimation", "IndianHyd_FaceS%d.png", 0, 14, 0.06f},
    {"HydraCFaceAnimation", "IndianHyd_FaceC%d.png", 0, 12, 0.05f},
    {"HydraHurtAnimationC", "IndianHyd_FaceC%d.png", 6, 8, 0.041f, Order::Stare},
    {"HydraHurtAnimationS", "IndianHyd_FaceS%d.png", 6, 8, 0.041f, Order::Stare},
};
constexpr Row orientalHydra[] = {
    {"HydraSFaceAnimation", "OrienHyd_FaceS%d.png", 0, 12, 0.06f},
    {"HydraCFaceAnimation", "OrienHyd_FaceC%d.png", 0, 12, 0.05f},
    {"HydraHurtAnimationC", "OrienHyd_FaceC%d.png", 7, 9, 0.041f, Order::Stare},
    {"HydraHurtAnimationS", "OrienHyd_FaceS%d.png", 7, 9, 0.041f, Order::Stare},
};
constexpr Row europeanHydra[] = {
    {"HydraSFaceAnimation", "EuroHyd_FaceS%d.png", 0, 12, 0.06f},
    {"HydraCFaceAnimation", "EuroHyd_FaceC%d.png", 0, 12, 0.05f},
    {"HydraHurtAnimationC", "EuroHyd_FaceC%d.png", 8, 9, 0.041f, Order::Stare},
    {"HydraHurtAnimationS", "EuroHyd_FaceS%d.png", 8, 9, 0.041f, Order::Stare},
};
// The four aura tables share the names Aura and AuraHit, so the cache has room for one aura at a
// time. When one follows another, the old one must be unloaded before the new one is loaded, or
// the unloading would remove the new one's entries.
constexpr Row fieryAura[] = {
    {"Aura", "Aura_Fire/Aura_Loop/Aura_Loop_%d.png", 0, 3, 0.06f},
    {"AuraHit", "Aura_Fire/Aura_Hit/Aura_Hit_%d.png", 0, 3, 0.04f, Order::Twice},
};
constexpr Row nebulaAura[] = {
    {"Aura", "Aura_Nebula/Aura_Loop/Aura_Loop_%d.png", 0, 3, 0.06f},
    {"AuraHit", "", 0, 0, 0},
};
constexpr Row discoAura[] = {
    {"Aura", "Aura_SpacLine/Aura_Loop/Aura_Loop_%d.png", 0, 3, 0.06f},
    {"AuraHit", "Aura_SpacLine/Aura_Hit/Aura_Hit_%d.png", 0, 3, 0.04f},
};
constexpr Row electroAura[] = {
    {"Aura", "Aura_ElectroMag/Aura_Loop/Aura_Loop_%d.png", 0, 3, 0.06f},
    {"AuraHit", "Aura_ElectroMag/Aura_Hit/Aura_Hit_%d.png", 0, 3, 0.04f},
};

// Ties a table to the group that brings it. A group may have several blocks, and those that fit
// are used in the order of this list. A table does nothing until it is listed here, and a group
// with neither a block nor a plan simply yields no rows.
constexpr struct Block {
    AnimationGroup group;
    std::optional<TheaterId> theater;  // none: all
    // Only a view: the tables are constants of this file and outlast it.
    std::span<const Row> rows;
} blocks[] = {
    {AnimationGroup::Entry, {}, entry},
    {AnimationGroup::Common, {}, common},
    {AnimationGroup::Revive, {}, revive},
    {AnimationGroup::Puppets, TheaterId::European, europeanPuppets},
    {AnimationGroup::Puppets, TheaterId::Indian, indianPuppets},
    {AnimationGroup::Puppets, TheaterId::Oriental, orientalPuppets},
    {AnimationGroup::Masks, TheaterId::Indian, indianMasks},
    {AnimationGroup::Masks, TheaterId::Oriental, orientalMasks},
    {AnimationGroup::Masks, TheaterId::European, europeanMasks},
    {AnimationGroup::MaskWeapons, {}, biting},
    {AnimationGroup::MaskWeapons, TheaterId::Indian, indianMaskWeapons},
    {AnimationGroup::MaskWeapons, TheaterId::Oriental, orientalMaskWeapons},
    {AnimationGroup::MaskWeapons, TheaterId::European, europeanMaskWeapons},
    {AnimationGroup::Octopus, TheaterId::Indian, indianOctopus},
    {AnimationGroup::Octopus, TheaterId::Oriental, orientalOctopus},
    {AnimationGroup::Octopus, TheaterId::European, europeanOctopus},
    {AnimationGroup::Hydra, {}, hydra},
    {AnimationGroup::Octopus, {}, bossShield},
    {AnimationGroup::Hydra, {}, bossShield},
    {AnimationGroup::Hydra, TheaterId::Indian, indianHydra},
    {AnimationGroup::Hydra, TheaterId::Oriental, orientalHydra},
    {AnimationGroup::Hydra, TheaterId::European, europeanHydra},
    {animationsOf(DecorId::FireAura), {}, fieryAura},
    {animationsOf(DecorId::NebulaAura), {}, nebulaAura},
    {animationsOf(DecorId::DiscoAura), {}, discoAura},
    {animationsOf(DecorId::ElectroAura), {}, electroAura},
};
// clang-format on

void load(const Row& row) {
    const std::string name(row.name);
    // The name is put into the cache even without a pattern, with an animation that has no frames,
    // so that looking it up still finds something.
    if (row.framePattern.empty()) return animationCache().add(name, std::make_shared<Animation>());
    animationCache().add(name, std::string(row.framePattern), row.first, row.last, row.secondsPerFrame);
    if (row.order == Order::Forward) return;
    // The order of play is worked into a copy, which is then added under the same name. The
    // animation already in the cache isn't altered in place, as somebody may hold it. Finding it
    // relies on the add just before.
    auto animation = std::make_shared<Animation>(*animationCache().find(name));
    auto& frames = animation->frames;
    // A copy is needed, as inserting into the vector can move its storage and would leave
    // iterators into frames itself dangling.
    const auto once = frames;
    // Frames a b c become a b c a b c.
    if (row.order == Order::Twice) frames.insert(frames.end(), once.begin(), once.end());
    // Frames a b c become a b c c b a: the turning picture stands twice in a row, and so does the
    // first one when the animation repeats.
    if (row.order == Order::BackAndForth) frames.insert(frames.end(), once.rbegin(), once.rend());
    // Sixteen more copies of the second frame go in before it: a b c become a, seventeen times b,
    // then c, nineteen frames in all. At 0.041 seconds a frame, b is held for about 0.7 seconds. A
    // single frame has no second one to hold and stays as it is.
    if (row.order == Order::Stare && once.size() > 1) frames.insert(frames.begin() + 1, 16, once[1]);
    animationCache().add(name, std::move(animation));
}

// Hands the rows of a group to act, one by one in table order. As a template it takes a plain
// function such as load as well as a lambda.
template <class F>
void forEachRow(AnimationGroup group, TheaterId theater, F act) {
    // The group's number is first tried as a power-up's. If a plan is found, its rows are the
    // whole answer and the blocks aren't looked at, nor does the theatre matter. The numbers of
    // auras and fight groups must therefore not be those of a power-up with a plan, which would
    // hide their blocks.
    if (const PowerUpPlan* plan = findPlan(PowerUpType(codeOf(group)))) {
        for (const Row& row : plan->animations) act(row);
        return;
    }
    for (const Block& block : blocks) {
        // A block without a theatre borrows the one asked for and so fits in any case. For the
        // octopus in the Indian theatre this lets through indianOctopus and then bossShield, while
        // the oriental and European tables are skipped.
        if (block.group != group || block.theater.value_or(theater) != theater) continue;
        for (const Row& row : block.rows) act(row);
    }
}

}  // namespace

void loadAnimations(AnimationGroup group, TheaterId theater) { forEachRow(group, theater, load); }

// The rows are worked out from the arguments, not from what was loaded, so the theatre has to be
// the one given at loading. With another one the puppets of the first would stay in the cache,
// since their names differ from theatre to theatre.
void unloadAnimations(AnimationGroup group, TheaterId theater) {
    forEachRow(group, theater, [](const Row& row) {
        if (!row.outlivesPowerUp) animationCache().remove(row.name);
    });
}

// Goes round forEachRow, because neither group nor theatre matters any more, and ignores
// outlivesPowerUp, so the animations that were spared until now go too. It asks the cache to
// remove names that may never have been loaded, and shared ones repeatedly: Aura comes up four
// times, once for each aura table.
void unloadFightAnimations() {
    const auto unload = [](std::span<const Row> rows) {
        for (const Row& row : rows) animationCache().remove(row.name);
    };
    for (const Block& block : blocks) unload(block.rows);
    for (const PowerUpPlan* plan : powerUpPlans()) unload(plan->animations);
}
