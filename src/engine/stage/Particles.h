#pragma once

#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/stage/Graphic.h"

#include <vector>

namespace engine {

/// A particle effect. Its settings are fields of its own:
///
///     "Particles": { "bursts": 20, "speed": [1, 3], "colors": ["sun", "coral"], "picture": "ui/star" }
class Particles : public Graphic, public ParticleSettings {
 public:
  Asset<VectorPicture> picture;  // the picture of each particle, `size` wide or high; without one, soft dots
  bool playOnStart = false;      // a looping effect also restarts each time that it is shown again
  Ref<SceneObject> followed;     // the object with which particles move if the space is Custom

  // These emit their bursts where one of this effect's particles begins or ends, and not by themselves.
  std::vector<Ref<Particles>> atBirth, atDeath;

  /// Starts a new round. Existing particles continue.
  void Play();
  /// Stops emitting; existing particles continue.
  void Stop() { system.Stop(); }
  void Clear() { system.Clear(); }
  /// True from Play on, including the delay, until the last particle has disappeared.
  bool IsPlaying() const { return system.IsPlaying(); }
  int Count() const { return system.Count(); }
  /// The effects in atBirth and then those in atDeath, without destroyed ones.
  std::vector<Particles*> SubEmitters() const;

  /// The box around all current particles, in the world.
  Box FlownBounds() const;
  /// Empty: an effect changes neither the size of its object nor the area that can be touched.
  Box LocalBounds() const override { return {}; }
  void Draw(DrawList& list, const Place& place) const override;

  void OnCreated() override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override { Clear(); }

 private:
  glm::mat4 FlightSpace() const;  // in the world
  void LetOut(const std::vector<Ref<Particles>>& others, const std::vector<glm::vec2>& places) const;
  void TakeSettings();

  ParticleSystem system;
  Asset<VectorPicture> shaped;  // the picture that the system has
  glm::mat4 lastFollowed{1};
  bool begun = false;
  bool led = false;  // emits where another effect's particles begin or end
};
ENGINE_DESCRIBE(Particles, (Graphic, ParticleSettings),
                (picture, playOnStart, followed, atBirth, atDeath, Play, Stop, Clear))

}  // namespace engine
