/*
 * Runs a Box2D world beside the scene and keeps each enabled body in agreement with its
 * counterpart there. In a fixed step, Take carries settings and outside moves into Box2D, the
 * world advances, Give carries velocities and poses back, and TellContacts raises the events.
 * Between steps, interpolated bodies are shown at blended poses, which the Input phase replaces
 * with the real ones. The transform's version ties this together: Place records it after its own
 * changes, so a different version means that other code has moved the object.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"

#include <box2d/box2d.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

b2Vec2 ToSolid(glm::vec2 v) { return {v.x, v.y}; }
glm::vec2 FromSolid(b2Vec2 v) { return {v.x, v.y}; }
// Add has stored this pointer, and Remove destroys the solid, so a fixture in the world leads to a
// registered body.
Body2D* BodyOf(b2Fixture* fixture) { return reinterpret_cast<Body2D*>(fixture->GetBody()->GetUserData().pointer); }

b2BodyType TypeOf(BodyKind kind) {
  switch (kind) {
    case BodyKind::Dynamic: return b2_dynamicBody;
    case BodyKind::Kinematic: return b2_kinematicBody;
    case BodyKind::Static: break;
  }
  return b2_staticBody;
}

}  // namespace

Physics::Physics() : solids(std::make_unique<b2World>(b2Vec2_zero)) {
  World::Get().AddToPhase(Phase::Input, this, [this] { ShowLastStep(); });
  World::Get().AddToPhase(Phase::Physics, this, [this] { Step(); });
  World::Get().AddToPhase(Phase::Tweens, this, [this] { ShowBetweenSteps(); });
}
// Stays in this file because the unique_ptr needs the complete b2World to delete it.
Physics::~Physics() = default;

// Once other code has moved the object, its version differs and blending stops until the next
// step, or the blended pose would overwrite that move.
bool Physics::Entry::IsInterpolated() const {
  return body->interpolate && solid->IsAwake() && version == body->GetTransform().Version();
}

// The solid starts as Box2D's default, a static body without fixtures. The next Take gives it type
// and shape: the entry's mass of 0 can't equal a real one, so Shape is sure to build.
void Physics::Add(Body2D& body) {
  b2BodyDef definition;
  definition.userData.pointer = reinterpret_cast<std::uintptr_t>(&body);
  entries.push_back({.body = &body, .solid = solids->CreateBody(&definition)});
}

// Does nothing for a body that isn't registered. Its pairs are dropped too, so the next step
// compares no pointer to it, and its partners get no Ended.
void Physics::Remove(Body2D& body) {
  const auto found = std::ranges::find(entries, &body, &Entry::body);
  if (found == entries.end()) return;
  solids->DestroyBody(found->solid);
  entries.erase(found);
  std::erase_if(touching, [&](const auto& pair) { return pair.first == &body || pair.second == &body; });
}

// The events come last because their handlers may enable or disable bodies, which changes the
// entries that the loops walk through.
void Physics::Step() {
  if (entries.empty()) return;
  solids->SetGravity(ToSolid(gravity));
  for (Entry& entry : entries) Take(entry);
  constexpr int kSpeedRounds = 8, kPlaceRounds = 3;
  solids->Step(Time::FixedDelta, kSpeedRounds, kPlaceRounds);
  for (Entry& entry : entries) Give(entry);
  TellContacts();
}

/// Copies the component's settings to Box2D, and the object's position if other code has changed it.
void Physics::Take(Entry& entry) {
  Body2D& body = *entry.body;
  b2Body& solid = *entry.solid;
  const Transform& transform = body.GetTransform();
  if (transform.Version() != entry.version) {
    // The direction of the right axis gives the angle: after a quarter turn it is (0, 1), and
    // atan2(1, 0) is about 1.57 radians.
    const glm::vec3 right = transform.Right();
    solid.SetTransform(ToSolid(transform.Position()), std::atan2(right.y, right.x));
    // SetTransform doesn't wake a sleeping body, which would then hang at its new place.
    solid.SetAwake(true);
  }
  if (solid.GetType() != TypeOf(body.kind)) {
    solid.SetType(TypeOf(body.kind));
    entry.mass = 0;  // Box2D has forgotten it
  }
  // Must follow the change of type, whose mass of 0 forces a rebuild, and precede the loop below,
  // which sets up the new fixtures.
  Shape(entry);
  // The exchange empties the force, so that it acts in one step only.
  if (body.force != glm::vec2(0)) solid.ApplyForceToCenter(ToSolid(std::exchange(body.force, {0, 0})), true);
  if (solid.GetGravityScale() != body.gravityScale) solid.SetAwake(true);
  solid.SetGravityScale(body.gravityScale);
  solid.SetLinearDamping(body.damping);
  solid.SetAngularDamping(body.damping);
  // A body that fell asleep has got zero velocity from Give, and writing zero back doesn't wake
  // it. Any other value does.
  solid.SetLinearVelocity(ToSolid(body.velocity));
  solid.SetAngularVelocity(glm::radians(body.angularVelocity));
  for (b2Fixture* fixture = solid.GetFixtureList(); fixture; fixture = fixture->GetNext()) {
    fixture->SetRestitution(body.bounce);
    if (fixture->IsSensor() != body.letsThrough) fixture->SetSensor(body.letsThrough);
  }
  // Read after a possible jump, so that a moved object isn't blended across the distance from its
  // old place.
  entry.before = {FromSolid(solid.GetPosition()), solid.GetAngle()};
}

void Physics::Give(Entry& entry) {
  const b2Body& solid = *entry.solid;
  entry.body->velocity = FromSolid(solid.GetLinearVelocity());
  entry.body->angularVelocity = glm::degrees(solid.GetAngularVelocity());
  if (entry.body->kind != BodyKind::Static && solid.IsAwake())
    Place(entry, {FromSolid(solid.GetPosition()), solid.GetAngle()});
  // Also needed where Place wasn't called: it marks the transform as taken over, or a resting body
  // would be moved and woken in each step.
  entry.version = entry.body->GetTransform().Version();
}

bool Physics::Outline::IsLike(const Outline& other) const {
  constexpr float kNoise = 1e-4f;  // rounding errors of rotating there and back
  // The two deviations are added: 0.00003 and 0.00004 still count as the same shape, while a shift
  // of 0.001 makes a new one.
  return round == other.round && glm::distance(middle, other.middle) + glm::distance(half, other.half) < kNoise;
}

/// Creates the body's shape again if colliders, scale or mass have changed.
void Physics::Shape(Entry& entry) {
  constexpr float kLeast = 0.01f;  // Box2D can't create smaller shapes
  const glm::vec2 scale = glm::abs(glm::vec2(entry.body->GetTransform().WorldScale()));
  // The lower limit also keeps the mass apart from 0, which marks an entry whose shape must be
  // built.
  const float mass = std::max(entry.body->mass, 1e-4f);
  float area = 0;
  outlines.clear();
  for (const Component* component : entry.body->Object().Components()) {
    const auto* collider = dynamic_cast<const Collider*>(component);
    const Box box = collider && collider->IsRunning() ? collider->LocalBounds() : Box();
    if (box.Empty()) continue;
    const bool round = dynamic_cast<const CircleCollider*>(collider);
    glm::vec2 half = glm::max(box.Size() * 0.5f * scale, glm::vec2(kLeast));
    // A circle under uneven scale takes the larger half: halves of 1 and 3 give a radius of 3.
    if (round) half = glm::vec2(std::max(half.x, half.y));
    outlines.push_back({box.Center() * scale, half, round});
    area += half.x * half.y * (round ? std::numbers::pi_v<float> : 4);
  }
  if (mass == entry.mass && std::ranges::equal(outlines, entry.outlines, &Outline::IsLike)) return;
  entry.mass = mass;
  entry.outlines = outlines;

  while (b2Fixture* old = entry.solid->GetFixtureList()) entry.solid->DestroyFixture(old);
  for (const Outline& outline : outlines) {
    b2CircleShape round;
    round.m_p = ToSolid(outline.middle);
    round.m_radius = outline.half.x;
    b2PolygonShape flat;
    flat.SetAsBox(outline.half.x, outline.half.y, ToSolid(outline.middle), 0);
    b2FixtureDef definition;
    definition.shape = outline.round ? static_cast<const b2Shape*>(&round) : &flat;
    // One density for all shapes makes their masses add up to the body's. With mass 6, a box of 2
    // x 1 and one of 1 x 1 have area 3 and density 2, so they weigh 4 and 2.
    definition.density = mass / area;
    definition.friction = 0.4f;
    entry.solid->CreateFixture(&definition);
  }
  // Without fixtures there is no area to derive a mass from, so it is set directly, as a point
  // without rotational inertia.
  const b2MassData point{mass, b2Vec2_zero, 0};
  if (outlines.empty()) entry.solid->SetMassData(&point);
  for (const Entry& other : entries) other.solid->SetAwake(true);  // bodies may rest on it, or now be inside it
}

void Physics::Place(Entry& entry, const Pose& pose) {
  Transform& transform = entry.body->GetTransform();
  // Box2D knows no depth, so z stays as it is.
  transform.SetPosition({pose.position, transform.Position().z});
  transform.SetRotation(glm::angleAxis(pose.angle, glm::vec3(0, 0, 1)));
  entry.version = transform.Version();
}

/// Frames and fixed steps have different times. So bodies are drawn up to one step late, and move smoothly.
void Physics::ShowBetweenSteps() {
  const float part = Time::StepPart();
  for (Entry& entry : entries) {
    if (!entry.IsInterpolated()) continue;
    // With x at 2 before the step and 3 after it, a part of 0.25 shows the body at 2.25.
    Place(entry, {glm::mix(entry.before.position, FromSolid(entry.solid->GetPosition()), part),
                  glm::mix(entry.before.angle, entry.solid->GetAngle(), part)});
  }
}

/// Restores the positions of the last step, so that other code gets the real ones.
void Physics::ShowLastStep() {
  for (Entry& entry : entries) {
    if (entry.IsInterpolated()) Place(entry, {FromSolid(entry.solid->GetPosition()), entry.solid->GetAngle()});
  }
}

// A pair that touches now is Stayed if it also touched in the last step, otherwise Began. What is
// left of the old pairs has Ended.
void Physics::TellContacts() {
  auto before = std::exchange(touching, {});
  news.clear();
  const auto tell = [this](ContactPhase phase, Body2D* a, Body2D* b, glm::vec2 point, glm::vec2 normal) {
    // The normal passed in points from a to b, and each side gets the one that points away from
    // its partner.
    news.push_back({a, {phase, b, point, -normal}});
    news.push_back({b, {phase, a, point, normal}});
  };
  for (b2Contact* contact = solids->GetContactList(); contact; contact = contact->GetNext()) {
    if (!contact->IsTouching()) continue;
    // Sorted by address, so that two bodies form the same pair whichever of them Box2D calls A.
    const std::pair<Body2D*, Body2D*> pair =
        std::minmax({BodyOf(contact->GetFixtureA()), BodyOf(contact->GetFixtureB())});
    if (std::ranges::find(touching, pair) != touching.end()) continue;  // other shapes of the same bodies touch, too
    touching.push_back(pair);
    // Zeroed because Box2D fills in nothing for a sensor's contact, which has no points.
    b2WorldManifold manifold{};
    contact->GetWorldManifold(&manifold);
    const bool isNew = std::erase(before, pair) == 0;
    // Box2D's normal points from A to B. If sorting has put B's body first, it must be turned
    // round.
    const float side = pair.first == BodyOf(contact->GetFixtureA()) ? 1.f : -1.f;
    tell(isNew ? ContactPhase::Began : ContactPhase::Stayed, pair.first, pair.second, FromSolid(manifold.points[0]),
         side * FromSolid(manifold.normal));
  }
  for (const auto& [a, b] : before) tell(ContactPhase::Ended, a, b, {0, 0}, {0, 0});
  for (std::size_t i = 0; i < news.size(); ++i) {
    // Copied and tested just before the call, since an earlier handler may have destroyed one of
    // the two bodies.
    const auto [body, contact] = news[i];
    if (body && contact.other) body->onContact(contact);
  }
}

}  // namespace engine
