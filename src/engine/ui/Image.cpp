#include "engine/ui/Image.h"

#include "engine/drawing/DrawList.h"
#include "engine/ui/Layouts.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

/// A drawing's unit is a unit of the interface, and a hundred make one of the world.
constexpr float kUnits = static_cast<float>(VectorPicture::kUnitsPerWorldUnit);

}  // namespace

void Image::SetPicture(Asset<VectorPicture> value) {
  if (picture == value) return;
  picture = std::move(value);
  Layouts::Changed(Object());
}

void Image::SetTexture(std::shared_ptr<Texture> value) {
  texture = Asset<Texture>(std::move(value));
  Layouts::Changed(Object());
}

glm::vec2 Image::OwnSize() const {
  if (texture) return texture->Size();
  return picture ? picture->size * kUnits : glm::vec2(0);
}

float Image::WantedHeight(float width) const {
  const glm::vec2 own = OwnSize();
  return own.x > 0 && !slice ? own.y * width / own.x : own.y;
}

Box Image::FittedBox() const {
  const Box box = Rect().LocalBox();
  const glm::vec2 own = OwnSize();
  if (fit == ImageFit::Stretch || slice || own.x <= 0 || own.y <= 0) return box;
  if (fit == ImageFit::OwnSize) return Box::At(box.Center() - own * 0.5f, own);
  const glm::vec2 ratio = box.Size() / own;
  const glm::vec2 size = own * (fit == ImageFit::Inside ? std::min(ratio.x, ratio.y) : std::max(ratio.x, ratio.y));
  return Box::At(box.Center() - size * 0.5f, size);
}

void Image::Draw(DrawList& list, const Place& place) const {
  if (!texture && (!picture || picture->mesh->indices.empty())) return;
  const Box box = FittedBox();
  const glm::vec2 size = box.max - box.min;
  if (size.x <= 0 || size.y <= 0 || fill <= 0) return;
  const bool crops = fit == ImageFit::Cover || fit == ImageFit::OwnSize;
  if (crops) list.PushClip(Rect().LocalBox(), place.matrix);
  DrawItem item{.matrix = place.matrix, .tint = place.tint, .texture = texture ? texture.Share() : picture->texture};
  if (!texture && !slice && fill >= 1) {
    item.mesh = picture->mesh;
    item.matrix = glm::scale(glm::translate(place.matrix, {box.Center(), 0}), {size / picture->size, 1});
  } else {
    const Recipe recipe{texture ? static_cast<const void*>(texture.Get()) : picture.Get(),
                        box,
                        slice,
                        sliceScale,
                        fill,
                        fillStart,
                        fillWay};
    if (!made || recipe != madeFrom) {
      madeFrom = recipe;
      const glm::vec4 edge = slice.value_or(glm::vec4(0)) / (texture ? 1 : kUnits);
      const SliceBorders borders{edge.x, edge.y, edge.z, edge.w};
      const glm::vec2 page = texture ? glm::vec2(texture->Size()) : picture->size;
      const Box whole = texture ? Box::At({0, 0}, page) : Box::At(-page * 0.5f, page);
      const Mesh source = texture ? MeshBuilder::Quad(whole, {}, borders) : *picture->mesh;
      Mesh mesh = MeshBuilder::Slice(source, whole, box, borders, sliceScale * (texture ? 1 : kUnits));
      if (fill < 1) mesh = MeshBuilder::Fill(mesh, box, {fillWay, fill, fillStart});
      made = std::make_shared<const Mesh>(std::move(mesh));
    }
    item.mesh = made;
  }
  list.Draw(std::move(item));
  if (crops) list.PopClip();
}

}  // namespace engine
