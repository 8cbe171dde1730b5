#include "engine/stage/Particles.h"

#include "engine/base/Log.h"
#include "engine/scene/Time.h"

#include <glm/common.hpp>
#include <glm/matrix.hpp>

#include <algorithm>

namespace engine {
namespace {

/// Returns the picture's mesh, centred and one unit wide or high.
std::shared_ptr<const Mesh> OneUnit(const VectorPicture& picture) {
  auto mesh = std::make_shared<Mesh>(*picture.mesh);
  const glm::vec2 size = picture.Bounds().Size(), middle = picture.Bounds().Center();
  const float greater = std::max({size.x, size.y, 1e-6f});
  for (Vertex& vertex : mesh->vertices) vertex.position = (vertex.position - glm::vec3(middle, 0)) / greater;
  mesh->inset /= greater;
  mesh->UpdateBounds();
  return mesh;
}

}  // namespace

void Particles::OnCreated() {
  if (drag >= 1)
    log::Warning("{}: with a drag of {} its particles stand still; expected less than 1", Object().Path(), drag);
  for (Particles* other : SubEmitters()) other->led = true;
}
void Particles::OnEnabled() {
  if (begun && playOnStart && loop) Play();
}
void Particles::OnStarted() {
  begun = true;
  if (playOnStart) Play();
}

std::vector<Particles*> Particles::SubEmitters() const {
  std::vector<Particles*> all;
  for (const auto* list : {&atBirth, &atDeath}) {
    for (const Ref<Particles>& one : *list) {
      if (one) all.push_back(one.Get());
    }
  }
  return all;
}

void Particles::TakeSettings() {
  system.settings = *this;
  if (shaped == picture) return;
  shaped = picture;
  system.SetPicture(picture ? OneUnit(*picture) : nullptr, picture ? picture->texture : nullptr);
}

void Particles::Play() {
  if (led) return;
  TakeSettings();
  system.Play();
}

glm::mat4 Particles::FlightSpace() const {
  switch (space) {
    case ParticleSpace::World: return glm::mat4(1);
    case ParticleSpace::Custom: return followed ? followed->transform.Matrix() : lastFollowed;
    case ParticleSpace::Local: break;
  }
  return GetTransform().Matrix();
}

void Particles::OnFrame() {
  if (!IsPlaying()) return;
  TakeSettings();
  if (followed) lastFollowed = followed->transform.Matrix();
  system.Step(Time::Delta(),
              space == ParticleSpace::Local ? glm::mat4(1) : glm::inverse(FlightSpace()) * GetTransform().Matrix());
  LetOut(atBirth, system.Born());
  LetOut(atDeath, system.Died());
}

void Particles::LetOut(const std::vector<Ref<Particles>>& others, const std::vector<glm::vec2>& places) const {
  if (places.empty()) return;
  for (const Ref<Particles>& other : others) {
    if (!other || !other->IsRunning()) continue;
    other->TakeSettings();
    int count = 0;
    for (const ParticleBurst& burst : other->bursts) count += burst.count;
    const glm::mat4 way = glm::inverse(other->FlightSpace()) * FlightSpace();
    for (glm::vec2 place : places) other->system.Emit(count, glm::vec2(way * glm::vec4(place, 0, 1)));
  }
}

Box Particles::FlownBounds() const {
  Box box;
  if (system.Count() == 0) return box;
  const Box flown = system.Item().mesh->bounds;
  for (const glm::vec2 corner : flown.Corners()) {
    box.Add(glm::vec2(FlightSpace() * glm::vec4(corner, 0, 1)));
  }
  return box;
}

void Particles::Draw(DrawList& list, const Place& place) const {
  if (system.Count() == 0) return;
  // It may be drawn at another position than its object's: a pressed button moves everything on it.
  list.Draw(system.Item(space == ParticleSpace::Local
                            ? place.matrix
                            : place.matrix * glm::inverse(GetTransform().Matrix()) * FlightSpace(),
                        place.tint));
}

}  // namespace engine
