/*
 * Keeps the scene tree, with each child list sorted by z so that drawing and `drawingPlace` can
 * rely on its order. Adding and removing children passes stage entry and exit down the subtree,
 * where handlers may change the tree in the middle of the walk. Actions live in the stage's
 * runner, and the node only looks up its own entries there. Local transforms are computed on
 * demand after a change, while world transforms are composed anew from the parents at each call.
 */
#include "scene/Node.h"

#include <algorithm>

#include "base/Log.h"
#include "scene/ActionRunner.h"
#include "scene/Stage.h"

Node::~Node() {
    // Children may live on through other references, and their plain pointer to this parent would
    // dangle.
    for (const Ref<Node>& child : children_) child->parent_ = nullptr;
}

void Node::setPosition(Point position) {
    position_ = position;
    moved();
}
void Node::setRotation(float degrees) {
    rotation_ = degrees;
    moved();
}
void Node::setScale(float scaleX, float scaleY) {
    scaleX_ = scaleX;
    scaleY_ = scaleY;
    moved();
}
void Node::setAnchor(Point anchor) {
    anchor_ = anchor;
    moved();
}
void Node::setContentSize(Size size) {
    contentSize_ = size;
    moved();
}

void Node::addChild(const Ref<Node>& child, int z, int tag) {
    if (!expect(child && child.get() != this, "a node needs another one as its child")) return;
    // The child leaves its old parent first, or two lists would hold it. Detaching lets its timers
    // and actions survive the move.
    if (!expect(!child->parent_, "a child comes from another parent")) child->detachFromParent();
    child->parent_ = this;
    child->z_ = z;
    if (tag != 0) child->tag_ = tag;
    insertChild(child);
    if (onStage_) child->enterStage();
}

void Node::insertChild(const Ref<Node>& child) {
    // Finds the place after all siblings of equal z: a new 0 among -1, 0, 0, 2 goes to index 3.
    auto behind = std::upper_bound(children_.begin(), children_.end(), child->z_,
                                   [](int z, const Ref<Node>& other) { return z < other->z_; });
    children_.insert(behind, child);
}

Ref<Node> Node::takeFromParent() {
    if (!parent_) return nullptr;
    auto& siblings = parent_->children_;
    auto place = std::find_if(siblings.begin(), siblings.end(),
                              [this](const Ref<Node>& sibling) { return sibling.get() == this; });
    // Moved out before the erase, because the list may hold the last reference to the node whose
    // method is running.
    Ref<Node> self = std::move(*place);
    siblings.erase(place);
    // Cleared before `exitStage`, so exit handlers already see a node without a parent.
    parent_ = nullptr;
    stage().releaseLater(self);
    self->exitStage();
    return self;
}

void Node::detachFromParent() { takeFromParent(); }

void Node::removeFromParent() {
    // Cleaning follows the exit, so whatever an exit handler starts on the subtree ends as well.
    if (Ref<Node> self = takeFromParent()) self->cleanUpTree();
}

void Node::removeAllChildren() {
    while (!children_.empty()) children_.back()->removeFromParent();
}

void Node::cleanUpTree() {
    stopAllActions();
    unscheduleAll();
    for (size_t i = 0; i < children_.size(); ++i) children_[i]->cleanUpTree();
}

void Node::setZ(int z) {
    if (!parent_) {
        z_ = z;
        return;
    }
    auto& siblings = parent_->children_;
    auto place = std::find_if(siblings.begin(), siblings.end(),
                              [this](const Ref<Node>& sibling) { return sibling.get() == this; });
    Ref<Node> self = std::move(*place);
    siblings.erase(place);
    z_ = z;
    // The node lands behind its equals even when z is unchanged, so setting the same z again
    // brings it to the top of them.
    parent_->insertChild(self);
}

Ref<Node> Node::childByTag(int tag) const {
    for (const Ref<Node>& child : children_) {
        if (child->tag_ == tag) return child;
    }
    return nullptr;
}

std::vector<int> Node::drawingPlace() const {
    // From the root down; children before their parent count below 0, the parent itself is 0.
    std::vector<int> place{0};
    for (const Node* node = this; node->parent_; node = node->parent_) {
        const auto& siblings = node->parent_->children_;
        auto self = std::ranges::find(siblings, node, &Ref<Node>::get);
        auto index = static_cast<int>(self - siblings.begin());
        // With siblings of z -1, 0 and 5 the numbers are 0 - 3 = -3, then 2 and 3. The lists
        // compare number by number, so the first lies below the parent's 0 and the others above
        // it.
        place.push_back(node->z_ < 0 ? index - static_cast<int>(siblings.size()) : index + 1);
    }
    std::ranges::reverse(place);
    return place;
}

void Node::enterStage() {
    if (onStage_) return;
    // Set before the handler runs, so a child added there enters through `addChild`, and its
    // second `enterStage` below returns at once.
    onStage_ = true;
    setOffStage(false);
    onEnterStage();
    // Handlers may change the tree; a child that one of them adds has entered by then.
    auto children = children_;
    for (const Ref<Node>& child : children) {
        // Asked again for each child, since an earlier handler may have moved the child away or
        // taken this node off the stage.
        if (child->parent_ == this && onStage_) child->enterStage();
    }
}

void Node::exitStage() {
    if (!onStage_) return;
    onStage_ = false;
    setOffStage(true);
    auto children = children_;
    for (const Ref<Node>& child : children) {
        if (child->parent_ == this) child->exitStage();
    }
    // The node's own handler comes after those of its children, the reverse of entering.
    onExitStage();
}

Ref<Action> Node::runAction(const Ref<Action>& action, int tag) {
    if (!expect(action, "no action to run")) return nullptr;
    Ref<Action> running = stage().actions().add(*this, action);
    // The tag goes to the action that really runs, not to the original it may be a copy of. With 0
    // a copy keeps the original's tag.
    if (tag != 0) running->setTag(tag);
    return running;
}

void Node::stopAction(int tag) {
    auto& actions = stage().actions();
    if (auto* entry =
            actions.running_.find(*this, [&](auto& running) { return running.action->tag() == tag; })) {
        actions.stop(*entry);
    }
}

void Node::stopAction(const Ref<Action>& action) {
    auto& actions = stage().actions();
    actions.running_.forEach(*this, [&](auto& running) {
        // Callers may hold either the action they passed in or the copy that `runAction` returned.
        if (running.action == action || running.original == action) actions.stop(running);
    });
}

void Node::stopAllActions() {
    auto& actions = stage().actions();
    actions.running_.forEach(*this, [&](auto& running) { actions.stop(running); });
}

int Node::runningActions() const {
    int count = 0;
    // Entries that are paused or wait off stage count too.
    stage().actions().running_.forEach(*this, [&](auto&) { ++count; });
    return count;
}

const Transform& Node::localTransform() const {
    if (transformStale_) {
        localTransform_ = Transform::place(position_, rotation_, scaleX_, scaleY_,
                                           {anchor_.x * contentSize_.width, anchor_.y * contentSize_.height});
        transformStale_ = false;
    }
    return localTransform_;
}

Transform Node::worldTransform() const {
    // The right-hand transform applies first: with the parent at x 100 and this node at x 10, both
    // unturned and unscaled, local x 1 becomes 111.
    return parent_ ? parent_->worldTransform().then(localTransform()) : localTransform();
}

static bool isWithin(const Node* node, const Node* top) {
    while (node && node != top) node = node->parent();
    // With a null `top` the climb ends at null too and the answer is true. This ends the search in
    // `toOther` when two nodes share no ancestor.
    return node == top;
}

// All the way up without a top.
static Transform transformUpTo(const Node* node, const Node* top) {
    Transform transform;
    for (; node != top; node = node->parent()) transform = node->localTransform().then(transform);
    return transform;
}

Point Node::toOther(const Node& other, Point local) const {
    const Node* shared = this;
    while (!isWithin(&other, shared)) shared = shared->parent();
    // Goes up to the nearest shared ancestor and down again through the inverse. For plain
    // siblings at x 10 and x 30, x 0 of the first is x -20 of the second.
    return transformUpTo(&other, shared).inverse().apply(transformUpTo(this, shared).apply(local));
}

bool Node::covers(Point world) const {
    return Rect{0, 0, contentSize_.width, contentSize_.height}.contains(toLocal(world));
}

bool Node::isShownAt(Point world) const { return opensTo(world) && (!parent_ || parent_->isShownAt(world)); }

void Node::drawTree(Renderer& renderer, const Transform& parentToWorld) {
    if (visible_) drawWithChildren(renderer, parentToWorld.then(localTransform()));
}

void Node::drawWithChildren(Renderer& renderer, const Transform& toWorld) {
    // One iterator serves both loops: it halts at the first child with z 0 or more, the node draws
    // itself, and the rest follow on top.
    auto child = children_.begin();
    for (; child != children_.end() && (*child)->z_ < 0; ++child) (*child)->drawTree(renderer, toWorld);
    draw(renderer, toWorld);
    for (; child != children_.end(); ++child) (*child)->drawTree(renderer, toWorld);
}
