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

  /// Sets the mesh of each particle, one unit wide, and the texture that fills it. Default: soft dots.
  void SetPicture(std::shared_ptr<const Mesh> shape, std::shared_ptr<const Texture> texture = {});

  /// Starts a new round. Existing particles continue.
  void Play();
  /// Stops emitting particles. Existing ones continue.
  void Stop();
  void Clear();
  /// True from Play on, during the delay too, until the last particle is gone.
  bool IsPlaying() const { return emitting || !particles.empty(); }

  /// `source` is the transform of the emitter in the space in which the particles move.
  void Step(float seconds, const glm::mat4& source = glm::mat4(1));
  /// Emits some particles at once, at a position in the particles' space: for effects that start where another effect's
  /// particles begin or end.
  void Emit(int count, glm::vec2 at);

  /// The positions at which particles began and ended in the last step.
  const std::vector<glm::vec2>& Born() const { return born; }
  const std::vector<glm::vec2>& Died() const { return died; }

  int Count() const { return static_cast<int>(particles.size()); }
  /// Returns all particles as one item. `space` is the matrix of the space in which they move.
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
  float owed = 0;  // the fraction of the next particle that is already due by the rate
};

}  // namespace engine
