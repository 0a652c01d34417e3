// A node of the scene tree: a place with rotation and scale that its children share. Opacity, colour
// and flips are a node's own and do not pass on. A parent owns its children; looking up is weak.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "base/Geometry.h"
#include "scene/Object.h"

class Action;
class Renderer;

class Node : public Object {
public:
    static Ref<Node> create() { return std::make_shared<Node>(); }
    Node() { setOffStage(true); }
    ~Node() override;

    // Place. Children stand in their parent's own units, from its lower left corner.
    Point position() const { return position_; }
    void setPosition(Point position);
    float rotation() const { return rotation_; }  // degrees clockwise, unbounded
    virtual void setRotation(float degrees);
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScale(float scale) { setScale(scale, scale); }
    virtual void setScale(float scaleX, float scaleY);
    // A fraction of the content size; it may lie outside 0..1.
    Point anchor() const { return anchor_; }
    void setAnchor(Point anchor);
    Size contentSize() const { return contentSize_; }
    virtual void setContentSize(Size size);

    // Look. Opacity 0 hides a node but does not keep touches from it.
    uint8_t opacity() const { return opacity_; }
    virtual void setOpacity(uint8_t opacity) { opacity_ = opacity; }
    Color color() const { return color_; }
    virtual void setColor(Color color) { color_ = color; }
    // An invisible node hides its whole subtree.
    bool visible() const { return visible_; }
    void setVisible(bool visible) { visible_ = visible; }

    // Tree. Children are drawn by z, then in order of arrival; negative z behind their parent.
    void addChild(const Ref<Node>& child, int z = 0, int tag = 0);
    // Takes the node from its real parent and ends the timers and actions of its whole subtree.
    // Harmless for a node that has no parent.
    void removeFromParent();
    // The same, but timers and actions only wait: for a node that is about to be added elsewhere.
    void detachFromParent();
    void removeAllChildren();
    void setZ(int z);
    int z() const { return z_; }
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    Node* parent() const { return parent_; }
    // Valid until a child comes or goes.
    std::span<const Ref<Node>> children() const { return children_; }
    Ref<Node> childByTag(int tag) const;
    bool isOnStage() const { return onStage_; }
    // Where drawing comes to this node on its way through the tree: of two, the greater one lies on top.
    std::vector<int> drawingPlace() const;

    // Actions.
    // Runs a copy when the action runs already or has run before. Returns the one that runs.
    Ref<Action> runAction(const Ref<Action>& action, int tag = 0);
    // The first one with this tag. A stopped action fires no later callback.
    void stopAction(int tag);
    // Its copies on this node too.
    void stopAction(const Ref<Action>& action);
    void stopAllActions();
    int runningActions() const;

    // Points between this node's units and the window's.
    const Transform& localTransform() const;  // this node's units -> the parent's
    Transform worldTransform() const;
    Point toWorld(Point local) const { return worldTransform().apply(local); }
    Point toLocal(Point world) const { return worldTransform().inverse().apply(world); }
    // The same point in another node's units. What moves both of them does not matter.
    Point toOther(const Node& other, Point local) const;
    // Whether a window point lies on this node's content rectangle.
    bool covers(Point world) const;
    // Whether the player can see this node at a window point: neither hidden nor cut off by a parent.
    bool isShownAt(Point world) const;

    // Draws the subtree. Drawing changes nothing.
    void drawTree(Renderer& renderer, const Transform& parentToWorld);

protected:
    // Whoever overrides these calls the base's first. They may replace scenes or change the tree.
    virtual void onEnterStage() {}
    virtual void onExitStage() {}
    // This node's own picture, children excluded.
    virtual void draw(Renderer& /*renderer*/, const Transform& /*toWorld*/) {}
    // Whether its subtree may show there. For nodes that cut theirs off.
    virtual bool opensTo(Point /*world*/) const { return visible_; }
    // For nodes that wrap the drawing of their subtree (clipping).
    virtual void drawWithChildren(Renderer& renderer, const Transform& toWorld);

private:
    friend class Stage;
    void enterStage();
    void exitStage();
    void cleanUpTree();
    Ref<Node> takeFromParent();
    void insertChild(const Ref<Node>& child);
    void moved() { transformStale_ = true; }

    Point position_{0, 0};
    Point anchor_{0, 0};
    Size contentSize_;
    float rotation_ = 0;
    float scaleX_ = 1;
    float scaleY_ = 1;
    int z_ = 0;
    int tag_ = 0;
    Color color_;
    uint8_t opacity_ = 255;
    bool visible_ = true;
    bool onStage_ = false;
    mutable bool transformStale_ = true;
    mutable Transform localTransform_;
    Node* parent_ = nullptr;  // cleared by the parent, which outlives the link
    std::vector<Ref<Node>> children_;
};
