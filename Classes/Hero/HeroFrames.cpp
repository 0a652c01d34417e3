// Which pictures make up what the hero shows.
#include <numeric>
#include <vector>

#include "Hero/HeroAnimations.h"
#include "graphics/AnimationCache.h"

namespace {

using Numbers = std::vector<int>;

// Counts up with both ends included: to(2) gives 0, 1, 2 and to(8, 1) gives 1 to 8. The last
// number comes first in the call, and must not be smaller than the first one, as the size is
// computed from their difference.
Numbers to(int last, int first = 0) {
    Numbers numbers(static_cast<size_t>(last - first + 1));
    std::iota(numbers.begin(), numbers.end(), first);
    return numbers;
}
// Repeats a whole run, not each number: times(2, {4, 5}) gives 4, 5, 4, 5. A count of 0 gives an
// empty list.
Numbers times(int count, const Numbers& part) {
    Numbers numbers;
    for (int i = 0; i < count; ++i) numbers.insert(numbers.end(), part.begin(), part.end());
    return numbers;
}
// Joins two runs in playing order. The first is taken by value and extended, so the caller's list
// is left alone and sums can be chained.
Numbers operator+(Numbers first, const Numbers& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// One animation for the head and, unless body is empty, one for the body that plays beside it. The
// bodies fall back on the numbers of the faces, which works only while faces is declared before
// bodies, since members are initialised in that order.
struct FrameSet {
    HeroFrames set;
    std::string name;
    std::string face;
    std::string body;  // none: the head alone
    float secondsPerFrame;
    Numbers faces;
    Numbers bodies = faces;
};

// Built once, at the first call, and shared by loading and unloading. Where a row lists its bodies
// separately, both lists have the same length, so that head and body end together: bimzoidle1 has
// 2 + 12 + 3 = 17 faces and 2 + 13 + 2 = 17 bodies. Several rows use the same pictures at another
// speed, such as bimzocoin and bimzohealth, so a change to those pictures touches both.
const std::vector<FrameSet>& frameSets() {
    constexpr auto always = HeroFrames::Always;
    constexpr auto underGear = HeroFrames::UnderGear;
    static const std::vector<FrameSet> sets = {
        {always, "attack_3", "Attack/attack_face_3_%d.png", "Attack/attack_body_3_%d.png", 0.045f, to(9)},
        {always, "attack_4", "Attack/attack_face_4_%d.png", "Attack/attack_body_4_%d.png", 0.045f, to(9)},
        {always, "attack_5", "Attack/attack_face_5_%d.png", "Attack/attack_body_5_%d.png", 0.045f, to(9)},
        {always, "attack_6", "Attack/attack_face_6_%d.png", "Attack/attack_body_6_%d.png", 0.045f, to(9)},
        {always, "bimzoidle1", "Idle_1/Bimzo_Head_Idle1_%d.png", "Idle1/Bimzo_Body_Idle1_%d.png", 0.041f,
         Numbers{0, 1} + times(12, {2}) + Numbers{3, 4, 0}, Numbers{0, 1} + times(13, {2}) + Numbers{3, 0}},
        {always, "bimzoidle2", "Idle_2/Bimzo_Head_Idle2_%d.png", "Idle2/Bimzo_Body_Idle2_%d.png", 0.041f,
         Numbers{0, 1, 1, 1, 2, 3} + times(13, {4}) + Numbers{5}, Numbers{0} + times(18, {1}) + Numbers{2}},
        {always, "bimzoidle3", "Idle_3/Bimzo_Head_Idle3_%d.png", "Idle3/Bimzo_Body_Idle3_%d.png", 0.041f,
         Numbers{0} + times(11, {1}) + Numbers{0}},
        {always, "bimzohurtcenter", "Hurt_Center/bim_hurtc_face_%d.png", "Hurt_Center/bim_hurtc_body_%d.png",
         0.041f, to(9)},
        {always, "bimzohurtleft", "Hurt_Left/bim_hurtl_face_%d.png", "Hurt_left/bim_hurtl_body_%d.png",
         0.041f, to(9)},
        {always, "bimzohurtright", "Hurt_Right/bim_hurtr_face_%d.png", "Hurt_right/bim_hurtr_body_%d.png",
         0.041f, to(9)},
        {always, "bimzocoin", "Coin/bim_coin_face_%d.png", "Coin/bim_coin_body_%d.png", 0.06f, to(8, 1)},
        {always, "bimzohealth", "Coin/bim_coin_face_%d.png", "Coin/bim_coin_body_%d.png", 0.08f, to(8, 1)},
        {always, "bimzofear", "Fear/bim_fear_face_%d.png", "Fear/bim_fear_body_%d.png", 0.08f,
         to(5) + times(11, {4, 5}) + to(9, 6)},
        {always, "bimzotired", "Tired/bim_tired_face_%d.png", "Tired/bim_tired_body_%d.png", 0.09f, to(12)},
        {always, "bimzopower", "Power_Up/bim_powerup_head_%d.png", "Powerup/bim_powerup_body_%d.png", 0.06f,
         to(10)},
        {always, "bimzorevive", "Power_Up/bim_powerup_head_%d.png", "Powerup/bim_powerup_body_%d.png", 0.12f,
         to(10)},
        {always, "bimzovictory", "Victory/bim_victory_head_%d.png", "Victory/bim_victory_body_%d.png", 0.1f,
         to(16)},
        {always, "bimzoshield", "Shield/bim_shieldhit_face_%d.png", "Shield/bim_shieldhit_body_%d.png", 0.05f,
         to(16)},
        {always, "bimzodie", "Die/bim_die_head_%d.png", "Die/bim_die_body_%d.png", 0.041f, to(2) + to(16, 7),
         to(12)},
        {always, "bimzoshielddie", "Die/bim_die_head_%d.png", "Die/bim_die_body_%d.png", 0.05f, to(16)},
        {always, "bimzodieend", "Die/bim_die_head_%d.png", "Die/bim_die_body_%d.png", 0.5f, {17, 18}},
        {underGear, "Bim_HG_C_Start", "Bimzo_HG_C_%d.png", "", 0.06f, to(2)},
        {underGear, "Bim_HG_C", "Bimzo_HG_C_%d.png", "", 0.15f, to(4, 3)},
        {underGear, "Bim_HG_L_Start", "Bimzo_HG_L_%d.png", "", 0.06f, to(3)},
        {underGear, "Bim_HG_L", "Bimzo_HG_L_%d.png", "", 0.15f, to(5, 4)},
        {underGear, "BimzoHurtHG", "Hurt_Center/bim_hurtc_face_%d.png", "Hurt_Center/bim_hurtc_body_%d.png",
         0.06f, to(9)},
    };
    return sets;
}

}  // namespace

// Registers only the rows of the wanted set, so the pictures under a gear can come and go without
// touching the others. A row becomes two entries, such as "attack_3_face" and "attack_3_body";
// whoever plays them has to use the same endings.
void loadHeroFrames(HeroFrames set) {
    for (const FrameSet& row : frameSets()) {
        if (row.set != set) continue;
        animationCache().add(row.name + "_face", row.face, row.faces, row.secondsPerFrame);
        // For a head alone there is no body pattern to fill with numbers, though its bodies list
        // isn't empty: it has copied the faces.
        if (row.body.empty()) continue;
        animationCache().add(row.name + "_body", row.body, row.bodies, row.secondsPerFrame);
    }
}

// Takes the names from the same rows as loading does, so a renamed row stays in step. It asks for
// the "_body" of each row in the set, also where only a head was registered.
void unloadHeroFrames(HeroFrames set) {
    for (const FrameSet& row : frameSets()) {
        if (row.set != set) continue;
        animationCache().remove(row.name + "_face");
        animationCache().remove(row.name + "_body");
    }
}
