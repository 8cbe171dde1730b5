#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/painting/Pixel.h"

#include <optional>
#include <vector>

namespace ZM::Painting {

enum class DrawingType {
  DrawOver,
  CutOut,   // makes the painting transparent
  Restore,  // brings back what was there at first
  Stamp,    // like DrawOver, but only once in a stroke
  Rainbow,
  Fill,  // colours the whole painting, once in a stroke
};
ENGINE_DESCRIBE_ENUM(DrawingType, DrawOver, CutOut, Restore, Stamp, Rainbow, Fill)

enum ChannelMask : int { R = 1, G = 2, B = 4, A = 8 };

/// A brush: { "PaintProperties": { "stampTexture": "stamps/round", "useCustomColor": true, "customColor": "coral" } }.
class PaintProperties : public engine::Component {
 public:
  DrawingType drawingType = DrawingType::DrawOver;
  engine::Asset<engine::Texture> stampTexture;  // the brush's shape, and its colours unless useCustomColor is set
  bool drawLine = true;                         // also stamps between two points of a stroke
  bool alphaBlend = true;   // blends by the stamp's alpha; otherwise replaces what the stamp touches
  bool drawOnEmpty = true;  // also draws where the painting is transparent
  bool useCustomColor = false;
  engine::Color customColor;
  int channelMask = R | G | B | A;  // the channels that DrawOver may change

  void Initialize();
  void Initialize(engine::Asset<engine::Texture> stamp);
  bool Initialized() const { return initialized; }

  void SetUpStamp(const engine::Texture& stamp);
  void ApplyStampTexture();
  void SetCustomColor(bool use, std::optional<engine::Color> color = {});
  void SetChannelMask(int mask) { channelMask = mask; }

  const std::vector<Pixel>& StampPixels() const { return stampPixels; }
  glm::ivec2 StampSize() const { return stampSize; }
  Pixel CustomPixel() const { return ToPaint(customColor); }

 private:
  std::vector<Pixel> stampPixels;
  glm::ivec2 stampSize{0};
  bool initialized = false;
};
ENGINE_DESCRIBE(PaintProperties, (engine::Component),
                (drawingType, stampTexture, drawLine, alphaBlend, drawOnEmpty, useCustomColor, customColor, channelMask,
                 ApplyStampTexture))

}  // namespace ZM::Painting
