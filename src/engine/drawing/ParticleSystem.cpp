#include "engine/drawing/ParticleSystem.h"

#include "engine/base/Random.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <glm/vec4.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace engine {
namespace {

/// A round spot whose light falls off softly.
std::shared_ptr<const Mesh> SoftDot() {
  static const std::shared_ptr<const Mesh> dot = [] {
    constexpr int kCorners = 12;
    constexpr std::pair<float, std::uint32_t> kRings[] = {
        {0.2f, 0xD0FFFFFFu}, {0.35f, 0x50FFFFFFu}, {0.5f, 0x00FFFFFFu}};
    auto mesh = std::make_shared<Mesh>();
    mesh->vertices.push_back({});
    std::uint32_t inner = 0;
    for (const auto& [radius, color] : kRings) {
      const auto outer = static_cast<std::uint32_t>(mesh->vertices.size());
      for (std::uint32_t i = 0; i < kCorners; ++i) {
        const float angle = static_cast<float>(i) * 2 * std::numbers::pi_v<float> / kCorners;
        mesh->vertices.push_back({{std::cos(angle) * radius, std::sin(angle) * radius, 0}, {}, color});
        const std::uint32_t next = (i + 1) % kCorners;
        if (inner == 0) {
          mesh->indices.insert(mesh->indices.end(), {0, outer + i, outer + next});
        } else {
          mesh->indices.insert(mesh->indices.end(),
                               {inner + i, outer + i, outer + next, inner + i, outer + next, inner + next});
        }
      }
      inner = outer;
    }
    mesh->UpdateBounds();
    return mesh;
  }();
  return dot;
}

float Mix(float a, float b, float t) { return glm::mix(a, b, t); }

/// A value from an evenly spaced list, at a part of the whole.
template <class T>
T Along(const std::vector<T>& values, float part) {
  if (values.empty()) return T{};
  const float place = glm::clamp(part, 0.f, 1.f) * static_cast<float>(values.size() - 1);
  const auto before = static_cast<std::size_t>(place);
  if (before + 1 >= values.size()) return values.back();
  return Mix(values[before], values[before + 1], place - static_cast<float>(before));
}

std::uint32_t Tinted(std::uint32_t color, const Color& tint) {
  const auto part = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255.f; };
  return (Color{part(0), part(8), part(16), part(24)} * tint).Packed();
}

}  // namespace

void ParticleSystem::SetPicture(std::shared_ptr<const Mesh> newShape, std::shared_ptr<const Texture> newTexture) {
  shape = std::move(newShape);
  texture = std::move(newTexture);
}

void ParticleSystem::Seed() {
  random.seed(static_cast<unsigned>(settings.seed ? settings.seed : engine::Random::Int(1, 1 << 30)));
}

void ParticleSystem::Play() {
  if (!IsPlaying()) Seed();
  emitting = true;
  time = -settings.delay;
  owed = 0;
}

void ParticleSystem::Stop() { emitting = false; }

void ParticleSystem::Clear() {
  Stop();
  particles.clear();
  BuildMesh();
}

float ParticleSystem::Random(glm::vec2 range) {
  const float part = static_cast<float>(random() - random.min()) / static_cast<float>(random.max() - random.min());
  return glm::mix(range.x, range.y, part);
}

void ParticleSystem::Add(const glm::mat4& source) {
  if (Count() >= settings.most) return;
  const float around = glm::radians(Random({0, 360})), far = settings.radius * std::sqrt(Random({0, 1}));
  const float way = glm::radians(settings.direction + Random({-0.5f, 0.5f}) * settings.spread);
  const glm::vec4 place(std::cos(around) * far, std::sin(around) * far, 0, 1);
  const glm::vec4 velocity = glm::vec4(std::cos(way), std::sin(way), 0, 0) * Random(settings.speed);
  const std::vector<Color>& colors = settings.colors;
  const std::size_t color = colors.size() > 1 ? random() % colors.size() : 0;
  particles.push_back({.position = glm::vec2(source * place),
                       .velocity = glm::vec2(source * velocity),
                       .age = 0,
                       .life = Random(settings.life),
                       .size = Random(settings.size) * glm::length(glm::vec2(source[0])),
                       .angle = glm::radians(Random(settings.angle)),
                       .spin = glm::radians(Random(settings.spin)),
                       .color = colors.empty() ? Color{} : colors[color]});
  born.push_back(particles.back().position);
}

void ParticleSystem::Emit(int count, glm::vec2 at) {
  if (!IsPlaying()) Seed();
  glm::mat4 source(1);
  source[3] = glm::vec4(at, 0, 1);
  for (int i = 0; i < count; ++i) Add(source);
}

void ParticleSystem::Move(float seconds) {
  const float kept = std::pow(1 - glm::clamp(settings.drag, 0.f, 1.f), seconds);
  for (Particle& particle : particles) {
    particle.age += seconds;
    particle.velocity = particle.velocity * kept + settings.gravity * seconds;
    particle.position += particle.velocity * seconds;
    particle.angle += particle.spin * seconds;
  }
  std::erase_if(particles, [this](const Particle& particle) {
    const bool over = particle.age >= particle.life;
    if (over) died.push_back(particle.position);
    return over;
  });
}

void ParticleSystem::Step(float seconds, const glm::mat4& source) {
  born.clear();
  died.clear();
  if (!IsPlaying()) return;
  Move(seconds);
  while (emitting && seconds > 0) {
    // Up to the end of the round, then perhaps into the next one.
    const float left = std::max(settings.duration - time, 0.001f), step = std::min(seconds, left), end = time + step;
    for (const ParticleBurst& burst : settings.bursts) {
      if (burst.time < time || burst.time >= end) continue;
      for (int i = 0; i < burst.count; ++i) Add(source);
    }
    owed += std::max(end - std::max(time, 0.f), 0.f) * settings.rate;
    for (; owed >= 1; --owed) Add(source);
    seconds -= step;
    time = end;
    if (step < left) continue;
    time = 0;
    emitting = settings.loop;
  }
  BuildMesh();
}

void ParticleSystem::BuildMesh() {
  const Mesh& one = shape ? *shape : *SoftDot();
  mesh->vertices.clear();
  mesh->indices.clear();
  for (const Particle& particle : particles) {
    const float part = particle.life > 0 ? particle.age / particle.life : 1;
    const Color color = particle.color * Along(settings.colorOverLife, part);
    const float size = particle.size * Along(settings.sizeOverLife, part);
    const glm::vec2 x = glm::vec2(std::cos(particle.angle), std::sin(particle.angle)), y(-x.y, x.x);
    const auto first = static_cast<std::uint32_t>(mesh->vertices.size());
    for (const Vertex& vertex : one.vertices) {
      const glm::vec2 place = (x * vertex.position.x + y * vertex.position.y) * size + particle.position;
      // On plain colours this is the way outward of a soft rim, which turns along.
      const glm::vec2 uv = texture ? vertex.uv : x * vertex.uv.x + y * vertex.uv.y;
      mesh->vertices.push_back({{place, 0}, uv, Tinted(vertex.color, color)});
    }
    for (std::uint32_t index : one.indices) mesh->indices.push_back(first + index);
  }
  mesh->UpdateBounds();
}

DrawItem ParticleSystem::Item(const glm::mat4& space, const Color& tint) const {
  return {.mesh = mesh, .matrix = space, .tint = tint, .texture = texture, .blend = settings.blend};
}

}  // namespace engine
