#pragma once

#include "engine/base/Ref.h"
#include "lesson/painting/IModifyTextureStatistic.h"
#include "lesson/painting/PaintingModificationData.h"

#include <glm/vec2.hpp>

#include <span>
#include <vector>

namespace engine {
class Texture;
}

namespace ZM::Painting {

class PaintProperties;

/// Goes through the colours of the rainbow again and again.
class RainbowColorProvider {
 public:
  /// Moves on by this part of the rainbow, and returns the colour there.
  engine::Color GetRainbowColors(float timeAdd);

 private:
  float rainbowPercentage = 0;
};

/// The pixels of a painting, and what each kind of brush does to them. Activities count the colours that come out, so
/// every rounding here matters.
class TextureUpdater {
 public:
  /// If the texture is empty, restoring makes it transparent.
  TextureUpdater(const engine::Texture& texture, bool textureIsEmpty);

  /// Applies one stamp around a pixel. Returns the area that may have changed.
  PaintingModificationData Draw(glm::ivec2 center, const PaintProperties& brush);

  std::span<Pixel> TexturePixels() { return pixels; }
  glm::ivec2 Size() const { return size; }

  /// Replaces the previous observer.
  void RegisterStatistic(IModifyTextureStatistic& watcher) { statistic = &watcher; }
  void UnregisterStatistic(IModifyTextureStatistic& watcher);

 private:
  struct Stamp;
  void DrawOver(const Stamp& stamp, const PaintProperties& brush);
  void CutOut(const Stamp& stamp, const PaintProperties& brush);
  void Restore(const Stamp& stamp, const PaintProperties& brush);
  void DrawRainbow(const Stamp& stamp, const PaintProperties& brush);
  void Fill(const PaintProperties& brush);
  template <class Rule>
  void Apply(const Stamp& stamp, IModifyTextureStatistic* watcher, Rule rule);

  glm::ivec2 size;
  std::vector<Pixel> pixels, originalPixels;
  bool textureIsEmpty;
  RainbowColorProvider rainbowColorProvider;
  engine::Ref<IModifyTextureStatistic> statistic;
};

}  // namespace ZM::Painting
