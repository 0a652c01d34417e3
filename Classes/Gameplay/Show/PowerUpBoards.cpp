#include "Gameplay/Show/PowerUpBoards.h"

#include <algorithm>
#include <cassert>

#include "App/Localisation.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

using enum PowerUpType;

// clang-format off
static constexpr PowerUpBoard boards[] = {
    {FirePunch, {{316, 550}, 0.74f}, "* FIRE PUNCH! *", {{538, 544}, 0.9f}},
    {BeePunch, {{327, 555}, 0.75f}, "* BEE PUNCH! *", {{538, 544}, 0.85f}},
    {FreezePunch, {{322, 550}, 0.73f}, "* FREEZE PUNCH! *", {{543, 549}, 0.85f}},
    {SpiderPunch, {{327, 558}, 0.72f}, "* SPIDER PUNCH! *", {{543, 549}, 0.85f}},
    {PoisonPunch, {{326, 550}, 0.73f}, "* POISON PUNCH! *", {{543, 549}, 0.85f}},
    {ElectricPunch, {{322, 555}, 0.72f}, "* ELECTRIC PUNCH! *", {{555, 549}, 0.85f}},
    {LaserGear, {{320, 550}, 0.65f}, "* LASER LOOPER! *", {{545, 564}, 0.85f},
     "SWIPE & HOLD", {{528, 514}, 0.65f}, {0.65f, 0.8f, 0.8f}, {0.5f, 0.65f, 0.5f}},
    {MissileGear, {{315, 550}, 0.78f}, "* MISSILE GEAR! *", {{552, 574}, 0.8f},
     "FLICK MISSILE", {{538, 519}, 0.6f}, {0.65f, 0.6f, 0.65f}, {0.55f, 0.5f, 0.55f}},
    {DnaGear, {{322, 550}, 0.78f}, "* DNA MUTATOR! *", {{545, 564}, 0.8f},
     "SWIPE & HOLD", {{528, 514}, 0.6f}, {0.65f, 0.6f, 0.6f}, {0.55f, 0.5f, 0.5f}},
    {ArcadeGear, {{330, 550}, 0.68f}, "* BULLET BAMM! *", {{568, 574}, 0.78f},
     "SWIPE TO SHOOT", {{558, 519}, 0.5f}, {0.65f, 0.7f, 0.78f}, {0.65f, 0.7f, 0.78f}},
    {AngryBombGear, {{320, 550}, 0.78f}, "* ANGRY BOMB! *", {{548, 574}, 0.8f},
     "PULL THE SPRING", {{545, 519}, 0.6f}, {0.65f, 0.7f, 0.78f}, {0.55f, 0.6f, 0.68f}},
    {AlienGear, {{322, 550}, 0.78f}, "* ALIEN GEAR! *", {{548, 574}, 0.8f},
     "SWIPE & HOLD", {{538, 519}, 0.6f}, {0.7f, 0.6f, 0.7f}, {0.6f, 0.5f, 0.6f}},
    {DoubleScore, {{320, 550}, 0.75f}, "* 2X MULTIPLIER *", {{548, 549}, 0.8f}},
    {GoldenPunch, {{322, 554}, 0.74f}, "* GOLDEN PUNCH *", {{550, 549}, 0.8f}},
    {CoinMagnet, {{320, 550}, 0.75f}, "* COIN MAGNET *", {{548, 549}, 0.8f}},
    {CoinShower, {{316, 558}, 0.7f}, "* COIN SHOWER *", {{518, 549}, 0.8f}},
};
// clang-format on

const PowerUpBoard& powerUpBoard(PowerUpType type) {
    const auto* board = std::ranges::find(boards, type, &PowerUpBoard::type);
    assert(board != std::end(boards));
    return *board;
}

std::vector<Ref<Node>> putBoardPieces(Node& scene, PowerUpType type) {
    constexpr int z = 14;
    const PowerUpBoard& board = powerUpBoard(type);
    const LanguageCode language = getCurrentLanguage();
    const bool isEnglish = language == LanguageCode::English;
    const auto hang = [&](const Ref<Node>& node, const PowerUpBoard::Piece& piece, float scale) {
        return put(scene, node, piece.place, scale, z);
    };
    const auto hangText = [&](std::string_view text, const PowerUpBoard::Piece& piece, float scale,
                              float height) {
        constexpr float stickerEdge = 372;
        auto label = makeLabel(text, headingFont, 600);
        fitted(*label, scale, {2 * (piece.place.x - stickerEdge), height});
        return hang(label, piece, scale);
    };

    const std::string sticker = "GAME/PowerUp_Sticker_" + std::to_string(codeOf(type)) + ".png";
    std::vector<Ref<Node>> pieces{
        hang(Sprite::fromFrame(sticker), board.sticker, board.sticker.scale),
        hangText(board.title, board.titlePiece, isEnglish ? board.titlePiece.scale : 0.7f,
                 board.gesture.empty() ? 110 : 50),
    };
    if (board.gesture.empty()) return pieces;

    const bool isSmall = language == LanguageCode::Japanese || language == LanguageCode::Russian;
    const auto& pulse = isSmall ? board.smallPulse : board.pulse;
    auto gesture = hangText(board.gesture, board.gesturePiece, std::ranges::max(pulse), 50);
    gesture->setScale(isEnglish ? board.gesturePiece.scale : 0.5f);
    std::vector<Ref<Action>> steps;
    for (const float scale : pulse) steps.push_back(act::scaleTo(0.2f, scale));
    gesture->runAction(act::repeatForever(act::sequence(steps)));
    pieces.push_back(gesture);
    return pieces;
}
