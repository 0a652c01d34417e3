/*
 * Builds nodes from rows under a single content node, so that clear can throw them away together.
 * add makes each node, scales it for the language, fits texts into their room and notes it under
 * its spot, where at and setText find it later. Presses of the buttons all leave through one
 * callback, which gets the spot.
 */
#include "ItemPopup/Board.h"

#include "App/Localisation.h"

// Smaller only when moving it is not enough.
static void keepInRoom(BitmapLabel& label, const Room& room) {
    fitted(label, label.scaleX(), {room.right - room.left, room.height});
    keepBetween(label, room.left, room.right);
}

Board::Board(Ref<Sprite> background, std::function<void(Spot)> pressed)
    : background_(std::move(background)), pressed_(std::move(pressed)) {
    clear();
}

void Board::clear() {
    // There is no content yet when the constructor calls this.
    if (content_) content_->removeFromParent();
    spots_.clear();
    content_ = put(*background_, Node::create(), {0, 0});
}

std::vector<Ref<Node>> Board::add(std::span<const BoardRow> rows, const Contents& contents, Point shift) {
    std::vector<Ref<Node>> made;
    for (const BoardRow& row : rows) {
        Ref<Node> node = make(row, contents);
        node->setPosition(row.place);
        node->setScale(scaleByLanguage(row.scale, row.otherScales));
        if (auto* label = dynamic_cast<BitmapLabel*>(node.get())) keepInRoom(*label, row.room);
        // The shift comes after the fitting, because a room is given in the row's unshifted units.
        // With a shift of 100, a room from 95 to 295 ends up as 195 to 395.
        node->setPosition(node->position() + shift);
        // If two rows share a spot, both are shown but only the later one can be found.
        if (row.spot != Spot::None) spots_[row.spot] = node;
        made.push_back(node);
    }
    return made;
}

Ref<Node> Board::make(const BoardRow& row, const Contents& contents) {
    const auto content = contents.find(row.spot);
    const auto chosen = [&](const char* own) {
        return content == contents.end() ? std::string(own) : content->second;
    };
    // A button goes before a picture, and a picture before a text. The callback copies the spot,
    // as the rows need not live longer than the call to add.
    if (row.button) {
        // A menu of its own keeps it in the rows' order.
        auto button = makeButton(chosen(row.button), [this, spot = row.spot] { pressed_(spot); });
        content_->addChild(Menu::create({button}));
        return button;
    }
    Ref<Node> node = row.picture ? Ref<Node>(Sprite::fromFrame(chosen(row.picture)))
                                 : makeLabel(chosen(row.text), row.font, row.width);
    content_->addChild(node);
    return node;
}

Ref<Node> Board::at(Spot spot) const {
    const auto found = spots_.find(spot);
    return found == spots_.end() ? nullptr : found->second;
}

void Board::setText(Spot spot, const std::string& text) {
    // Does nothing when the spot is empty or holds something other than a label.
    if (auto label = std::dynamic_pointer_cast<BitmapLabel>(at(spot))) label->setText(text);
}

std::string filled(std::string_view text, std::initializer_list<TextArgument> arguments) {
    return fillText(LocalizedString(text), arguments);
}
