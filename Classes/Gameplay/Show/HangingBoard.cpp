/*
 * Moves a board, its two chains and the pieces of a message between their rest and a place 350
 * above it. The frame is made once and reused, while the pieces belong to one message and are
 * removed after it. bringIn() and takeOut() stop whatever the frame is doing before they move it,
 * so either may cut the other short.
 */
#include "Gameplay/Show/HangingBoard.h"

#include "App/SoundManager.h"
#include "App/SoundTable.h"
#include "Gameplay/FloatingSigns.h"
#include "Gameplay/Game.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

static constexpr float rise = 350;  // from its rest to where nobody sees it

HangingBoard::HangingBoard(Game& game) : game_(game) {
    const Ref<Node> sheet = game.sheets.find("CommonD");
    constexpr int z = 100;
    for (const auto& [frame, place] :
         {std::pair{"Board.png", rest}, {"Chain.png", Point(321, 651)}, {"Chain.png", Point(726, 651)}}) {
        auto part = put(*sheet, Sprite::fromFrame(frame), place + Point(0, rise), 1, z);
        part->setTag(playsOnTag);
        frame_.push_back({part, place});
    }
    // An empty node of the board's size that travels with the frame, so the room given to
    // keepFree() moves in and out with the board.
    auto room = put(game.scene(), Node::create(), rest + Point(0, rise));
    room->setContentSize(frame_.front().node->contentSize());
    keepFree(*room);
    frame_.push_back({room, rest});
}

void HangingBoard::bringIn(std::vector<Ref<Node>> pieces, Motion motion) {
    constexpr float seconds = 0.3f;
    forgetPieces();
    pieces_ = std::move(pieces);
    for (const auto& piece : pieces_) {
        piece->setTag(playsOnTag);
        // The goal is read before the piece is lifted. In the other order it would be the raised
        // place: a piece meant for 550 would go to 900 and stay there.
        piece->runAction(act::moveTo(seconds, piece->position()));
        piece->setPosition(piece->position() + Point(0, rise));
    }
    for (const Part& part : frame_) {
        part.node->stopAllActions();
        part.node->setPosition(part.rest + Point(0, rise));
        part.node->runAction(act::moveTo(seconds, part.rest));
    }
    SoundManager::playSoundEffect(Sound::BoardEnter);
    // The sway waits until the board is down, as both would move the chains at once.
    if (motion == Motion::Sways) game_.layer.scheduleOnce("boardSways", seconds, [this] { sway(); });
}

void HangingBoard::sway() {
    constexpr float seconds = 0.5f;
    const auto swing = [](Node& node, const Ref<Action>& there, const Ref<Action>& back) {
        node.runAction(act::repeatForever(act::sequence(there, back)));
    };
    // The two turns cancel out, so the board does not drift. The chains swing 3 around their rest,
    // one up while the other goes down.
    swing(*frame_[0].node, act::rotateBy(seconds, 0.8f), act::rotateBy(seconds, -0.8f));
    const Point swayHeight{0, 3};
    swing(*frame_[1].node, act::moveTo(seconds, frame_[1].rest + swayHeight),
          act::moveTo(seconds, frame_[1].rest - swayHeight));
    swing(*frame_[2].node, act::moveTo(seconds, frame_[2].rest - swayHeight),
          act::moveTo(seconds, frame_[2].rest + swayHeight));
}

void HangingBoard::takeOut() {
    constexpr float seconds = 0.5f;
    // The board may be called away before it has begun to sway.
    game_.layer.unschedule("boardSways");
    for (const Part& part : frame_) {
        part.node->stopAllActions();
        // Stopping in mid-swing would leave the board tilted.
        part.node->setRotation(0);
        part.node->runAction(act::moveTo(seconds, part.rest + Point(0, rise)));
    }
    for (const auto& piece : pieces_) {
        piece->stopAllActions();
        piece->runAction(act::sequence(act::moveBy(seconds, {0, rise}), act::remove()));
    }
    // The list is emptied at once, though the nodes still need half a second to leave and then
    // remove themselves. The next message cannot cut them off.
    pieces_.clear();
    SoundManager::playSoundEffect(Sound::BoardEnter);
}

void HangingBoard::forgetPieces() {
    for (const auto& piece : pieces_) piece->removeFromParent();
    pieces_.clear();
}
