#pragma once

#include "engine/base/Color.h"
#include "engine/drawing/DrawList.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <vector>

namespace engine {

/// What particles move with after they were emitted.
enum class ParticleSpace : std::uint8_t {
  Local,   // they move along with their source
  World,   // they stay behind: smoke, a trail of sparks
  Custom,  // they move along with another object
};
ENGINE_DESCRIBE_ENUM(ParticleSpace, Local, World, Custom)

/// Many particles at once, at one time in each round.
struct ParticleBurst {
  int count = 10;
  float time = 0;
};
ENGINE_DESCRIBE(ParticleBurst, (), (count, time))

/// How a particle effect looks and moves. Pairs are the least and the most: each particle takes a value between them.
/// Lengths are in units of the particles' space, angles in degrees: 0 is right, 90 is up.
struct ParticleSettings {
  // When particles are emitted.
  float duration = 1;  // of a round, in seconds
  bool loop = false;
  float delay = 0;  // before the first round
  float rate = 0;   // particles per second
  std::vector<ParticleBurst> bursts;
  int most = 200;  // the largest number of particles at the same time
  int seed = 0;    // the same seed gives the same effect again; 0: different each time

  // Where particles start, and in which direction they move.
  ParticleSpace space = ParticleSpace::Local;
  float radius = 0;  // of the circle in which they start
  float direction = 90;
  float spread = 360;  // the angle of the cone around the direction
  glm::vec2 speed{1, 1};
  glm::vec2 gravity{0, 0};
  float drag = 0;  // the part of its speed that a particle loses per second

  // How particles look.
  glm::vec2 life{1, 1};
  glm::vec2 size{0.2f, 0.2f};
  glm::vec2 angle{0, 0};
  glm::vec2 spin{0, 0};                  // degrees a second
  std::vector<Color> colors{{}};         // each particle takes one of them
  std::vector<float> sizeOverLife{1};    // evenly spaced, from birth to death
  std::vector<Color> colorOverLife{{}};  // the same, as a tint
  Blend blend = Blend::Normal;
};
ENGINE_DESCRIBE(ParticleSettings, (),
                (duration, loop, delay, rate, bursts, most, seed, space, radius, direction, spread, speed, gravity,
                 drag, life, size, angle, spin, colors, sizeOverLife, colorOverLife, blend))

}  // namespace engine
