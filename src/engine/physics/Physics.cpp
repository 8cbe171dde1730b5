#include "engine/physics/Physics.h"

#include "engine/physics/Body2D.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"

#include <box2d/box2d.h>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

b2Vec2 ToSolid(glm::vec2 v) { return {v.x, v.y}; }
glm::vec2 FromSolid(b2Vec2 v) { return {v.x, v.y}; }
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
Physics::~Physics() = default;

bool Physics::Entry::IsInterpolated() const {
  return body->interpolate && solid->IsAwake() && version == body->GetTransform().Version();
}

void Physics::Add(Body2D& body) {
  b2BodyDef definition;
  definition.userData.pointer = reinterpret_cast<std::uintptr_t>(&body);
  entries.push_back({.body = &body, .solid = solids->CreateBody(&definition)});
}

void Physics::Remove(Body2D& body) {
  const auto found = std::ranges::find(entries, &body, &Entry::body);
  if (found == entries.end()) return;
  solids->DestroyBody(found->solid);
  entries.erase(found);
  std::erase_if(touching, [&](const auto& pair) { return pair.first == &body || pair.second == &body; });
}

void Physics::Step() {
  if (entries.empty()) return;
  solids->SetGravity(ToSolid(gravity));
  for (Entry& entry : entries) Take(entry);
  constexpr int kSpeedRounds = 8, kPlaceRounds = 3;
  solids->Step(Time::FixedDelta, kSpeedRounds, kPlaceRounds);
  for (Entry& entry : entries) Give(entry);
  TellContacts();
}

/// What the component says, and where somebody else has put the object.
void Physics::Take(Entry& entry) {
  const Body2D& body = *entry.body;
  b2Body& solid = *entry.solid;
  const Transform& transform = body.GetTransform();
  if (transform.Version() != entry.version) {
    const glm::vec3 right = transform.Right();
    solid.SetTransform(ToSolid(transform.Position()), std::atan2(right.y, right.x));
    solid.SetAwake(true);
    const glm::vec2 scale = glm::abs(glm::vec2(transform.WorldScale()));
    if (scale != entry.scale) Shape(entry, scale);
  }
  if (solid.GetType() != TypeOf(body.kind)) solid.SetType(TypeOf(body.kind));
  if (solid.GetGravityScale() != body.gravityScale) solid.SetAwake(true);
  solid.SetGravityScale(body.gravityScale);
  solid.SetLinearDamping(body.damping);
  solid.SetAngularDamping(body.damping);
  solid.SetLinearVelocity(ToSolid(body.velocity));
  solid.SetAngularVelocity(glm::radians(body.angularVelocity));
  for (b2Fixture* fixture = solid.GetFixtureList(); fixture; fixture = fixture->GetNext()) {
    fixture->SetRestitution(body.bounce);
    if (fixture->IsSensor() != body.letsThrough) fixture->SetSensor(body.letsThrough);
  }
  entry.before = {FromSolid(solid.GetPosition()), solid.GetAngle()};
}

void Physics::Give(Entry& entry) {
  const b2Body& solid = *entry.solid;
  entry.body->velocity = FromSolid(solid.GetLinearVelocity());
  entry.body->angularVelocity = glm::degrees(solid.GetAngularVelocity());
  if (entry.body->kind != BodyKind::Static && solid.IsAwake())
    Place(entry, {FromSolid(solid.GetPosition()), solid.GetAngle()});
  entry.version = entry.body->GetTransform().Version();
}

void Physics::Shape(Entry& entry, glm::vec2 scale) {
  entry.scale = scale;
  while (b2Fixture* old = entry.solid->GetFixtureList()) entry.solid->DestroyFixture(old);
  constexpr float kLeast = 0.01f;  // Box2D makes nothing smaller
  for (const Collider* collider : entry.body->Object().GetAll<Collider>()) {
    const Box box = collider->LocalBounds();
    const glm::vec2 half = glm::max(box.Size() * 0.5f * scale, glm::vec2(kLeast));
    const b2Vec2 middle = ToSolid(box.Center() * scale);
    b2PolygonShape flat;
    b2CircleShape round;
    const bool isRound = dynamic_cast<const CircleCollider*>(collider);
    if (isRound) {
      round.m_p = middle;
      round.m_radius = std::max(half.x, half.y);
    } else {
      flat.SetAsBox(half.x, half.y, middle, 0);
    }
    b2FixtureDef definition;
    definition.shape = isRound ? static_cast<const b2Shape*>(&round) : &flat;
    definition.density = 1;
    definition.friction = 0.4f;
    entry.solid->CreateFixture(&definition);
  }
}

void Physics::Place(Entry& entry, const Pose& pose) {
  Transform& transform = entry.body->GetTransform();
  transform.SetPosition({pose.position, transform.Position().z});
  transform.SetRotation(glm::angleAxis(pose.angle, glm::vec3(0, 0, 1)));
  entry.version = transform.Version();
}

/// Frames don't come with the steps. So what is drawn lags a step behind, and is even.
void Physics::ShowBetweenSteps() {
  const float part = Time::StepPart();
  for (Entry& entry : entries) {
    if (!entry.IsInterpolated()) continue;
    Place(entry, {glm::mix(entry.before.position, FromSolid(entry.solid->GetPosition()), part),
                  glm::mix(entry.before.angle, entry.solid->GetAngle(), part)});
  }
}

/// Whoever asks during steps and frames finds bodies where they really are.
void Physics::ShowLastStep() {
  for (Entry& entry : entries) {
    if (entry.IsInterpolated()) Place(entry, {FromSolid(entry.solid->GetPosition()), entry.solid->GetAngle()});
  }
}

void Physics::TellContacts() {
  auto before = std::exchange(touching, {});
  news.clear();
  const auto tell = [this](ContactPhase phase, Body2D* a, Body2D* b, glm::vec2 point, glm::vec2 normal) {
    news.push_back({a, {phase, b, point, -normal}});
    news.push_back({b, {phase, a, point, normal}});
  };
  for (b2Contact* contact = solids->GetContactList(); contact; contact = contact->GetNext()) {
    if (!contact->IsTouching()) continue;
    const std::pair<Body2D*, Body2D*> pair =
        std::minmax({BodyOf(contact->GetFixtureA()), BodyOf(contact->GetFixtureB())});
    if (std::ranges::find(touching, pair) != touching.end()) continue;  // with another of their shapes
    touching.push_back(pair);
    b2WorldManifold manifold{};
    contact->GetWorldManifold(&manifold);
    const bool isNew = std::erase(before, pair) == 0;
    const float side = pair.first == BodyOf(contact->GetFixtureA()) ? 1.f : -1.f;
    tell(isNew ? ContactPhase::Began : ContactPhase::Stayed, pair.first, pair.second, FromSolid(manifold.points[0]),
         side * FromSolid(manifold.normal));
  }
  for (const auto& [a, b] : before) tell(ContactPhase::Ended, a, b, {0, 0}, {0, 0});
  for (std::size_t i = 0; i < news.size(); ++i) {
    const auto [body, contact] = news[i];
    if (body && contact.other) body->onContact(contact);
  }
}

}  // namespace engine
