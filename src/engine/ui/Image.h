#pragma once

#include "engine/drawing/MeshBuilder.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/ui/Surface.h"

#include <memory>
#include <optional>

namespace engine {

/// How a picture fills a rectangle of another shape. With OwnSize it isn't scaled, and is cut off where it is larger
/// than the rectangle.
enum class ImageFit { Inside, Cover, Stretch, OwnSize };
ENGINE_DESCRIBE_ENUM(ImageFit, Inside, Cover, Stretch, OwnSize)
ENGINE_DESCRIBE_ENUM(FillAmount::Way, Right, Left, Up, Down, Clockwise, CounterClockwise)

/// A picture in the interface, drawn or made of pixels: { "Image": "ui/star" }. Without a size it is as large
/// as the picture.
class Image : public Surface, public Measured, public ShowsPicture {
 public:
  Asset<VectorPicture> picture;
  Asset<Texture> texture;  // shown instead of `picture` if it is set
  ImageFit fit = ImageFit::Inside;

  /// The left, lower, right and upper border of the picture, in its own units. They keep their size times
  /// `sliceScale`, and only what lies between them is stretched.
  std::optional<glm::vec4> slice;
  float sliceScale = 1;

  float fill = 1;  // how much of the picture is shown, from 0 to 1
  FillAmount::Way fillWay = FillAmount::Way::Right;
  float fillStart = 90;  // where a clockwise or counter-clockwise fill begins, in degrees: 90 is up

  Asset<VectorPicture> ShownPicture() const override { return picture; }
  void SetPicture(Asset<VectorPicture> value) override;
  void SetTexture(std::shared_ptr<Texture> value);
  void SetFill(float amount) { fill = amount; }

  float WantedWidth() const override { return OwnSize().x; }
  float WantedHeight(float width) const override;
  void Draw(DrawList& list, const Place& place) const override;

 private:
  /// The picture's own size, in units of the interface.
  glm::vec2 OwnSize() const;
  Box FittedBox() const;

  /// What the last changed mesh was made from.
  struct Recipe {
    const void* source = nullptr;
    Box box;
    std::optional<glm::vec4> slice;
    float sliceScale = 1, fill = 1, fillStart = 0;
    FillAmount::Way way{};
    friend bool operator==(const Recipe&, const Recipe&) = default;
  };
  mutable Recipe madeFrom;
  mutable std::shared_ptr<const Mesh> made;
};
ENGINE_DESCRIBE(Image, (Surface, ShowsPicture),
                (picture, texture, fit, slice, sliceScale, fill, fillWay, fillStart, SetFill))

}  // namespace engine
