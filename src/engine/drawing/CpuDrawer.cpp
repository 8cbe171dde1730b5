#include "engine/drawing/CpuDrawer.h"

#include "engine/drawing/Raster.h"
#include "engine/window/Window.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

using Kind = FramePlan::Call::Kind;

std::vector<std::uint8_t> BytesOf(const Pixmap& pixmap) {
  const auto* first = reinterpret_cast<const std::uint8_t*>(pixmap.Row(0));
  return {first, first + std::size_t(pixmap.Whole().Area()) * 4};
}

glm::mat4 ToPixels(const FramePlan::View& view, glm::ivec2 shift) {
  const glm::vec2 half = glm::vec2(view.area.Size()) / 2.f, centre = glm::vec2(view.area.min + shift) + half;
  return glm::scale(glm::translate(glm::mat4(1), {centre, 0}), {half, 1}) * view.matrix;
}

}  // namespace

void CpuDrawer::Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages,
                     const Screen& screen, std::span<const PixelBox> parts) {
  if (picture.Size() != screen.size) picture = Pixmap(screen.size);
  for (const PixelBox& part : parts) {
    if (!plan.Clears(part)) Raster{picture, part}.Clear(Color{0, 0, 0, 1}.Packed());
  }

  for (const FramePlan::Sheet& sheet : plan.Sheets()) {
    const bool page = sheet.page >= 0;
    if (page && !pages[sheet.page]) continue;  // nothing in its masks is visible
    const std::shared_ptr<const RenderTarget>& into = page ? pages[sheet.page] : sheet.target;
    Pixmap& target = into ? textures.Upload(into).front() : picture;
    if (page) Raster{target, target.Whole().Cut({{0, 0}, plan.PageSize(sheet.page)})}.Clear(0);

    for (const auto& [look, color, first, count] : sheet.calls) {
      const glm::ivec2 shift = plan.Shift(look);
      Raster raster{target, plan.Clip(look).Cut(target.Whole()), look.multiply};
      if (look.kind == Kind::Clear) {
        raster.Clear(Color{color.r * color.a, color.g * color.a, color.b * color.a, color.a}.Packed());
      } else if (look.kind == Kind::KeepBackdrop) {
        if (backdrop.Size() != picture.Size()) backdrop = Pixmap(picture.Size());
        Raster{backdrop, raster.clip}.Copy(picture);
      } else if (look.kind == Kind::Backdrop) {
        raster.Copy(backdrop);
      } else if (look.kind == Kind::Masked) {
        const FramePlan::Layer& layer = plan.Layers()[look.masked];
        const PixelBox box = layer.box.Moved(shift);
        raster.clip = raster.clip.Cut(box);
        const Pixmap& drawn = textures.Upload(pages[layer.page]).front();
        raster.clip = raster.clip.Cut(drawn.Whole().Moved(box.min - layer.content));
        raster.clip = raster.clip.Cut(drawn.Whole().Moved(box.min - layer.shape));
        raster.Masked(drawn, layer.content - box.min, layer.shape - box.min, layer.outside);
      } else {
        Raster::Filling filling;
        if (look.texture) filling = {look.texture.get(), textures.Upload(look.texture)};
        raster.Triangles(plan.Triangles().Vertices(), plan.Triangles().Indices().subspan(first, count),
                         ToPixels(plan.Views()[look.view], shift), filling);
      }
    }
  }

  if (screen.inset && parts.front() == picture.Whole()) window.Fill(kMargin);
  for (const PixelBox& part : parts) {
    window.Put(picture.Row(part.min.y) + part.min.x, screen.size.x, part.min + screen.inset.value_or(glm::ivec2(0)),
               part.Size());
  }
}

std::vector<std::uint8_t> CpuDrawer::Read(const Screen&) {
  std::vector<std::uint8_t> bytes = BytesOf(picture);
  for (std::size_t alpha = 3; alpha < bytes.size(); alpha += 4) bytes[alpha] = 255;  // a window is opaque
  return bytes;
}

std::vector<std::uint8_t> CpuDrawer::Read(const std::shared_ptr<const RenderTarget>& target) {
  return BytesOf(textures.Upload(target).front());
}

}  // namespace engine
