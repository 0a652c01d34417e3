/*
 * Gives an object a circle, box or polygon and tells whether two such objects touch, using Box2D's
 * collision functions without a physics world. Callers speak in pixels, and metres() converts on
 * the way in. The create methods replace the geometry, setPosition() places it, and isColliding()
 * picks the meet() for the two kinds of shape. An object has to be placed before it can collide.
 */
#include "SkeletonAnimation/PhysicsShapeObject.h"

#include <box2d/b2_collision.h>

#include <algorithm>

#include "base/Log.h"

// Box2D's tolerances are made for shapes of a few metres.
static constexpr float pixelsPerMetre = 32;

// 64 pixels become 2 metres. Sizes and positions both have to pass through the same factor, or
// shapes would not match their places.
static b2Vec2 metres(Point pixels) { return {pixels.x / pixelsPerMetre, pixels.y / pixelsPerMetre}; }

static b2PolygonShape polygon(std::span<const Point> corners) {
    b2PolygonShape shape;
    b2Vec2 points[b2_maxPolygonVertices];
    // Checked before the copy, since points has room for b2_maxPolygonVertices corners only.
    // Otherwise the answer is a polygon without corners.
    if (!expect(corners.size() >= 3 && corners.size() <= std::size(points), "a polygon has 3 to 8 corners")) {
        return shape;
    }
    std::transform(corners.begin(), corners.end(), points, metres);
    shape.Set(points, static_cast<int>(corners.size()));
    return shape;
}

// Fills the contact of two shapes. One without geometry meets nothing.
template <class A, class B>
static void meet(b2Manifold&, const A&, const b2Transform&, const B&, const b2Transform&) {}

// These overloads win over the template above when both shapes have geometry. A new kind of shape
// needs its own, or it would silently fall to the template and meet nothing.
static void meet(b2Manifold& contact, const b2CircleShape& a, const b2Transform& placeA,
                 const b2CircleShape& b, const b2Transform& placeB) {
    b2CollideCircles(&contact, &a, placeA, &b, placeB);
}
static void meet(b2Manifold& contact, const b2PolygonShape& a, const b2Transform& placeA,
                 const b2CircleShape& b, const b2Transform& placeB) {
    b2CollidePolygonAndCircle(&contact, &a, placeA, &b, placeB);
}
static void meet(b2Manifold& contact, const b2CircleShape& a, const b2Transform& placeA,
                 const b2PolygonShape& b, const b2Transform& placeB) {
    // Box2D has this pair only with the polygon first, so shapes and places are swapped together.
    // The contact is then told from the other side, which does not matter to pointCount.
    meet(contact, b, placeB, a, placeA);
}
static void meet(b2Manifold& contact, const b2PolygonShape& a, const b2Transform& placeA,
                 const b2PolygonShape& b, const b2Transform& placeB) {
    b2CollidePolygons(&contact, &a, placeA, &b, placeB);
}

void PhysicsShapeObject::createCircleShape(float radius) {
    geometry_.emplace<b2CircleShape>().m_radius = radius / pixelsPerMetre;
}

void PhysicsShapeObject::createPolygoneShapeFrom(Size size) {
    // Halved because Box2D measures a box from its middle: a width of 64 pixels gives a half width
    // of 1 metre.
    createPolygoneShapeWithWidth(size.width / 2, size.height / 2);
}

void PhysicsShapeObject::createPolygoneShapeWithWidth(float halfWidth, float halfHeight) {
    if (halfWidth > 0 && halfHeight > 0) {
        b2Vec2 half = metres({halfWidth, halfHeight});
        geometry_.emplace<b2PolygonShape>().SetAsBox(half.x, half.y);
    } else {
        // A box without width or height clears the earlier geometry too, instead of leaving the
        // old one in force.
        geometry_ = {};
    }
}

void PhysicsShapeObject::createPolygoneShape(std::span<const Point> corners) { geometry_ = polygon(corners); }
void PhysicsShapeObject::addMoreShapes(std::span<const Point> corners) {
    moreShapes_.push_back(polygon(corners));
}

void PhysicsShapeObject::setPosition(Point position, float angle) {
    position_ = position;
    angle_ = angle;
    // The angle is in radians, as Box2D expects. position_ stays in pixels; only the transform is
    // in metres.
    transform_.Set(metres(position), angle);
    isPlaced_ = true;
}

bool PhysicsShapeObject::isColliding(const PhysicsShapeObject& other) const {
    if (!isPlaced_ || !other.isPlaced_) return false;
    b2Manifold contact;
    // b2Manifold does not set this itself, and the meet() for missing geometry leaves the contact
    // untouched.
    contact.pointCount = 0;
    std::visit([&](const auto& mine,
                   const auto& theirs) { meet(contact, mine, transform_, theirs, other.transform_); },
               geometry_, other.geometry_);
    return contact.pointCount > 0;
}
