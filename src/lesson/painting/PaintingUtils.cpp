/*
 * Hands out stroke handles and copies texture contents, either into a pixel vector or into a
 * second texture. The handle counter belongs to the World, so drawers in the same world share one
 * sequence.
 */
#include "lesson/painting/PaintingUtils.h"

#include "engine/scene/World.h"

#include <cstring>
#include <stdexcept>

namespace ZM::Painting::Utils {
namespace {

struct Handles {
  int last = std::numeric_limits<int>::min();
};

}  // namespace

// Incremented before use: the first handle is the smallest int plus 1, and later ones count
// upwards.
int GetPaintingHandle() { return ++engine::World::Get().Part<Handles>().last; }

std::vector<Pixel> GetPixels(const engine::Texture& texture) {
  std::vector<Pixel> pixels(std::size_t(texture.Size().x) * texture.Size().y);
  const auto bytes = texture.Bytes();
  // The memcpy below relies on this check: a 4 x 4 texture must have exactly 64 bytes.
  if (bytes.size() != pixels.size() * sizeof(Pixel)) {
    throw std::invalid_argument("Painting: expected a texture with four bytes a pixel");
  }
  std::memcpy(pixels.data(), bytes.data(), bytes.size());
  return pixels;
}

std::shared_ptr<engine::Texture> CopyTexture(const engine::Texture& texture) {
  auto copy = std::make_shared<engine::Texture>(texture.Size());
  copy->SetBytes(texture.Bytes());
  return copy;
}

}  // namespace ZM::Painting::Utils
