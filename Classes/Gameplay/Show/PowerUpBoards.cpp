/*
 * Hangs the pieces that a power-up's plan names for its board and answers with them, so that the
 * caller can move them together. The sticker and the title come first; the gesture follows if the
 * plan has one. Texts are fitted to the room beside the sticker, since translations differ in
 * length.
 */
#include "Gameplay/Show/PowerUpBoards.h"

#include <algorithm>

#include "App/Localisation.h"
#include "PowerUps/PowerUpPlan.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

std::vector<Ref<Node>> putBoardPieces(Node& scene, PowerUpType type) {
    constexpr int z = 14;
    const PowerUpBoard& board = findPlan(type)->board;
    const LanguageCode language = getCurrentLanguage();
    const bool isEnglish = language == LanguageCode::English;
    const auto hang = [&](const Ref<Node>& node, const PowerUpBoard::Piece& piece, float scale) {
        return put(scene, node, piece.place, scale, z);
    };
    const auto hangText = [&](std::string_view text, const PowerUpBoard::Piece& piece, float scale,
                              float height) {
        constexpr float stickerEdge = 372;
        auto label = makeLabel(text, headingFont, 600);
        // The text is centred on its place, so its width is twice the way to the sticker's edge:
        // at x 512 that is 2 * (512 - 372) = 280.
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
    // Fitted at the largest scale of the pulse, so that it still has room at its widest; the scale
    // to start from is set after that.
    auto gesture = hangText(board.gesture, board.gesturePiece, std::ranges::max(pulse), 50);
    gesture->setScale(isEnglish ? board.gesturePiece.scale : 0.5f);
    std::vector<Ref<Action>> steps;
    for (const float scale : pulse) steps.push_back(act::scaleTo(0.2f, scale));
    gesture->runAction(act::repeatForever(act::sequence(steps)));
    pieces.push_back(gesture);
    return pieces;
}
