#pragma once

#include "engine/drawing/DrawList.h"
#include "engine/drawing/ParticleSettings.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>

#include <memory>
#include <random>
#include <vector>

namespace engine {

/// Many small pictures that are born, fly and fade: sparks, confetti, smoke. Data alone, moved by Step.
class ParticleSystem {
 public:
  ParticleSettings settings;

  /// What each particle shows, one unit wide: soft dots when nothing is set. A texture fills the mesh.
  void SetPicture(std::shared_ptr<const Mesh> shape, std::shared_ptr<const Texture> texture = {});

  /// Begins a new round. Particles that are still there live on.
  void Play();
  /// No more are born; those that are there live on.
  void Stop();
  void Clear();
  /// True from Play on, during the delay too, until the last particle is gone.
  bool IsPlaying() const { return emitting || !particles.empty(); }

  /// `source` is where they are born, seen from the space in which they fly.
  void Step(float seconds, const glm::mat4& source = glm::mat4(1));
  /// Some more at once, at a place in the particles' space: what another system's particles leave behind.
  void Emit(int count, glm::vec2 at);

  /// Where particles began and ended in the last step, for those that follow them.
  const std::vector<glm::vec2>& Born() const { return born; }
  const std::vector<glm::vec2>& Died() const { return died; }

  int Count() const { return static_cast<int>(particles.size()); }
  /// All particles in one, to be drawn with the matrix of the space in which they fly.
  DrawItem Item(const glm::mat4& space = glm::mat4(1), const Color& tint = {}) const;

 private:
  struct Particle {
    glm::vec2 position, velocity;
    float age, life, size, angle, spin;
    Color color;
  };

  void Seed();
  float Random(glm::vec2 range);
  void Add(const glm::mat4& source);
  void Move(float seconds);
  void BuildMesh();

  std::vector<Particle> particles;
  std::vector<glm::vec2> born, died;
  std::shared_ptr<const Mesh> shape;
  std::shared_ptr<const Texture> texture;
  std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();

  std::minstd_rand random;
  bool emitting = false;
  float time = 0;  // since the round began; below zero during the delay
  float owed = 0;  // the part of the next particle that the rate has already brought
};

}  // namespace engine
