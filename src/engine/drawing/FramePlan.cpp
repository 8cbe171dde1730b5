#include "engine/drawing/FramePlan.h"

#include "engine/base/Hasher.h"
#include "engine/drawing/MeshBuilder.h"

#include <glm/ext/vector_common.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/vec4.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {
namespace {

constexpr int kRim = 4;  // the largest extent of a soft rim, at a sharp corner

/// For a camera that looks straight at the plane: removes the depth, so that nothing is cut off for being too near or
/// far.
glm::mat4 WithoutDepth(glm::mat4 m) {
  const bool flat = m[0][3] == 0 && m[1][3] == 0 && m[2][3] == 0 && m[3][3] == 1;
  if (flat) m[0][2] = m[1][2] = m[2][2] = m[3][2] = 0;
  return m;
}

/// Whether a point's depth doesn't change its position on the screen.
bool IsFlat(const glm::mat4& m) { return m[0][3] == 0 && m[1][3] == 0 && m[2][3] == 0 && m[2][0] == 0 && m[2][1] == 0; }

/// Whether boxes stay boxes: quarter turns are allowed.
bool IsUpright(const glm::mat4& m) {
  const float largest = std::max({std::abs(m[0].x), std::abs(m[0].y), std::abs(m[1].x), std::abs(m[1].y)});
  const auto none = [largest](float part) { return std::abs(part) <= largest * 1e-4f; };
  return (none(m[0].y) && none(m[1].x)) || (none(m[0].x) && none(m[1].y));
}

const std::shared_ptr<const Mesh>& UnitSquare() {
  static const auto square = std::make_shared<const Mesh>(MeshBuilder::RoundedBox(Box::At({0, 0}, {1, 1}), 0));
  return square;
}

}  // namespace

void FramePlan::Build(const DrawList& list, glm::ivec2 screen, std::uint32_t front) {
  Clear();
  firstInFront = front, copiesBackdrop = false;
  Walk(list, screen);
}

void FramePlan::Build(const DrawList& list, glm::ivec2 screen, std::span<const PixelBox> parts, std::uint32_t front,
                      bool ready) {
  Clear();
  firstInFront = front, copiesBackdrop = ready;
  for (const PixelBox& one : parts) {
    part = one;
    Walk(list, screen);
  }
  part.reset();
  cutter.ForgetUnused();
}

Footprints FramePlan::Survey(const DrawList& list, glm::ivec2 screen, std::uint32_t front) {
  Clear();
  firstInFront = front, copiesBackdrop = false;
  survey.emplace();
  survey->frame = Hasher().Add(screen).Value();
  Walk(list, screen);
  return *std::exchange(survey, std::nullopt);
}

glm::ivec2 FramePlan::Shift(const Call::Look& look) const {
  if (look.layer == kNoLayer || layers[look.layer].box.Empty()) return {0, 0};
  const Layer& layer = layers[look.layer];
  return (look.shape ? layer.shape : layer.content) - layer.box.min;
}

PixelBox FramePlan::Clip(const Call::Look& look) const {
  return look.layer == kNoLayer ? look.clip : look.clip.Cut(layers[look.layer].box).Moved(Shift(look));
}

bool FramePlan::Clears(const PixelBox& box) const {
  return std::ranges::any_of(sheets, [&box](const Sheet& sheet) {
    if (sheet.target || sheet.page >= 0 || sheet.calls.empty()) return false;
    const Call::Look& first = sheet.calls[0].look;
    return (first.kind == Call::Kind::Clear || first.kind == Call::Kind::Backdrop) && first.clip == box;
  });
}

void FramePlan::Clear() {
  sheets.clear();
  layers.clear();
  views.clear();
  triangles.Clear();
  pageSizes = {};
}

void FramePlan::Walk(const DrawList& list, glm::ivec2 screen) {
  bool begun = false;
  next = 0;
  using Kind = DrawList::Step::Kind;
  for (const DrawList::Step& step : list.Steps()) {
    if (step.kind == Kind::Pass) {
      const DrawPass& pass = list.Passes()[step.index];
      if (!begun || pass.target != target) {
        if (begun) EndTarget();
        begun = true;
        BeginTarget(pass.target, pass.target ? pass.target->Size() : screen);
      }
      BeginPass(pass);
    } else if (begun) {
      switch (step.kind) {
        case Kind::Pass: break;
        case Kind::Item:
          next = step.index;
          if (next > 0 && next == firstInFront) AddBackdrop();
          if (!copiesBackdrop || next >= firstInFront) AddItem(list.Items()[next]);
          ++next;
          break;
        case Kind::BeginMask: BeginMask(false); break;
        case Kind::BeginMaskOutside: BeginMask(true); break;
        case Kind::BeginMasked: BeginMasked(); break;
        case Kind::EndMask: EndMask(); break;
        case Kind::PushClip: PushClip(list.Clips()[step.index]); break;
        case Kind::PopClip: PopClip(); break;
      }
    }
  }
  if (begun) EndTarget();
}

void FramePlan::BeginTarget(const std::shared_ptr<const RenderTarget>& next, glm::ivec2 extent) {
  target = next;
  size = extent;
  depths.assign(1, {});
  shelves.clear();
  pixelView = static_cast<std::uint32_t>(views.size());
  views.push_back({glm::ortho(0.f, static_cast<float>(size.x), 0.f, static_cast<float>(size.y)), {{0, 0}, size}});
}

void FramePlan::BeginPass(const DrawPass& pass) {
  while (!masks.empty()) EndMask();
  clips.clear();
  const Box viewport = pass.viewport.Empty() ? Box::At({0, 0}, size) : pass.viewport;
  const PixelBox area{glm::round(viewport.min), glm::round(viewport.max)};
  views.push_back({WithoutDepth(pass.viewProjection), area});
  const glm::mat4& m = views.back().matrix;
  const glm::vec2 half = glm::vec2(area.Size()) / 2.f;
  const float scale = std::sqrt(std::abs(m[0].x * m[1].y - m[0].y * m[1].x) * half.x * half.y);
  pixel = scale > 0 ? 1 / scale : 0;
  clip = area.Cut(part.value_or(PixelBox{{0, 0}, size}));
  if (pass.clear) {
    if (survey) survey->AddStep(pass.Hash());
    Call::Look look;
    look.kind = Call::Kind::Clear;
    look.clip = clip;
    Calls().push_back({.look = std::move(look), .color = *pass.clear});
  }
}

void FramePlan::EndTarget() {
  while (!masks.empty()) EndMask();
  for (std::size_t depth = depths.size(); depth-- > 1;) {
    const int page = static_cast<int>(depth % 2);
    if (!depths[depth].empty()) sheets.push_back({.target = {}, .page = page, .calls = std::move(depths[depth])});
  }
  sheets.push_back({.target = target, .calls = std::move(depths[0])});
}

PixelBox FramePlan::Pixels(glm::vec2 least, glm::vec2 most) const {
  // Limits the values before the conversion to integers, which can represent neither very large values nor NaN.
  const PixelBox& area = views.back().area;
  const auto pixels = [&](glm::vec2 p) {
    return glm::vec2(area.min) + glm::fclamp(p * 0.5f + 0.5f, -2.f, 3.f) * glm::vec2(area.Size());
  };
  return {glm::round(pixels(least)), glm::round(pixels(most))};
}

PixelBox FramePlan::Reach(const Box& bounds, const glm::mat4& matrix) const {
  const glm::mat4 m = views.back().matrix * matrix;
  if (!IsFlat(m) || bounds.Empty()) return clip;
  Box reach;
  for (glm::vec2 corner : bounds.Corners()) {
    reach.Add(glm::vec2(m * glm::vec4(corner, 0, 1)));
  }
  const PixelBox pixels = Pixels(reach.min, reach.max);
  return PixelBox{pixels.min - kRim, pixels.max + kRim}.Cut(clip);
}

void FramePlan::AddBackdrop() {
  if (survey) {
    if (!masks.empty() && masks.front().start < firstInFront) return;  // it can't be divided
    survey->front = firstInFront;
    survey->frame = Hasher().Add(survey->frame, survey->front).Value();
    return;
  }
  Call::Look look;
  look.kind = copiesBackdrop ? Call::Kind::Backdrop : Call::Kind::KeepBackdrop;
  look.clip = part.value_or(PixelBox{{0, 0}, size});
  if (copiesBackdrop) depths[0].clear();  // it covers everything
  depths[0].push_back({.look = std::move(look)});
}

void FramePlan::AddItem(const DrawItem& item) {
  if (!item.mesh || item.mesh->indices.empty() || item.tint.a <= 0) return;
  const PixelBox reach = Reach(item.mesh->bounds, item.matrix);
  if (reach.Empty()) return;
  if (survey) {
    // An item that moves to another pass or mask, or to the backdrop, counts as changed.
    const std::uint64_t look = Hasher().Add(item.Hash(), clip, views.back(), survey->steps, survey->front).Value();
    survey->items.push_back({look, reach, masks.empty() ? next : masks.front().start});
    if (!survey->front) survey->backdrop = Hasher().Add(survey->backdrop, look).Value();
    return Reached(reach);
  }
  const bool photo = item.texture && item.texture->PixelFormat() != Texture::Format::Coverage;
  const std::size_t first = triangles.Indices().size();
  if (item.blend == Blend::Add && !masks.empty() && masks.back().shaping) {
    // Blend::Add has no alpha, but a mask's shape consists of alpha.
    DrawItem solid = item;
    solid.blend = Blend::Normal;
    return AddItem(solid);
  }
  triangles.Add(part ? Needed(item) : *item.mesh, item, pixel);
  if (triangles.Indices().size() == first) return;
  if (photo && !IsUpright(views.back().matrix * item.matrix)) triangles.SoftenLast(*item.mesh, pixel);

  Call::Look look;
  look.multiply = item.blend == Blend::Multiply;
  look.texture = item.texture;
  AddCall(std::move(look), reach, first);
}

const Mesh& FramePlan::Needed(const DrawItem& item) {
  const glm::mat4 m = views.back().matrix * item.matrix;
  const glm::mat2 turn(m);
  if (!IsFlat(m) || glm::determinant(turn) == 0) return *item.mesh;
  const PixelBox& area = views.back().area;
  const glm::mat2 back = glm::inverse(turn);
  Box inMesh;
  for (const glm::vec2 corner : Box{clip.min - kRim - area.min, clip.max + kRim - area.min}.Corners()) {
    inMesh.Add(back * (corner / glm::vec2(area.Size()) * 2.f - 1.f - glm::vec2(m[3])));
  }
  return cutter.Near(*item.mesh, inMesh);
}

void FramePlan::Reached(const PixelBox& reach) {
  if (!masks.empty()) (masks.back().shaping ? masks.back().shape : masks.back().content).Add(reach);
}

void FramePlan::AddCall(Call::Look look, const PixelBox& reach, std::size_t firstIndex) {
  look.view = look.kind == Call::Kind::Masked ? pixelView : static_cast<std::uint32_t>(views.size() - 1);
  look.clip = clip;
  Reached(reach);
  if (!masks.empty()) {
    const Mask& mask = masks.back();
    look.layer = mask.layer;
    look.shape = mask.shaping;
  }
  std::vector<Call>& calls = Calls();
  const std::size_t count = triangles.Indices().size() - firstIndex;
  if (!calls.empty() && calls.back().first + calls.back().count == firstIndex && calls.back().look == look) {
    calls.back().count += count;
  } else {
    calls.push_back({.look = std::move(look), .first = firstIndex, .count = count});
  }
}

void FramePlan::BeginMask(bool outside) {
  masks.push_back({.layer = static_cast<std::uint32_t>(layers.size()), .start = next});
  layers.push_back({.outside = outside});
  if (survey) masks.back().firstPrint = masks.back().endPrint = survey->AddStep(outside ? 'o' : 'i');
  if (depths.size() <= masks.size()) depths.emplace_back();
  if (shelves.size() < masks.size()) shelves.emplace_back();
}

void FramePlan::BeginMasked() {
  if (masks.empty()) return;
  masks.back().shaping = false;
  if (survey) masks.back().endPrint = survey->AddStep('m');
}

void FramePlan::EndMask() {
  if (masks.empty()) return;
  const Mask mask = masks.back();
  Layer& layer = layers[mask.layer];
  layer.box = layer.outside ? mask.content : mask.content.Cut(mask.shape);
  if (survey) {
    survey->AddStep('e');
    // A mask's shape has no effect outside its content. (The shape of a fade is as large as the screen.)
    for (std::size_t i = mask.firstPrint; i < mask.endPrint; ++i) {
      survey->items[i].reach = survey->items[i].reach.Cut(mask.content);
    }
    masks.pop_back();
    return Reached(layer.box);
  }
  if (!layer.box.Empty()) {
    layer.content = PlaceOnPage(layer.box.Size());
    layer.shape = PlaceOnPage(layer.box.Size());
    layer.page = static_cast<int>(masks.size() % 2);
  }
  masks.pop_back();
  if (layer.box.Empty()) return;

  const std::size_t first = triangles.Indices().size();
  triangles.AddBox(Box::At(layer.box.min, layer.box.Size()), layer.content);
  Call::Look look;
  look.kind = Call::Kind::Masked;
  look.masked = mask.layer;
  AddCall(std::move(look), layer.box, first);
}

glm::ivec2 FramePlan::PlaceOnPage(glm::ivec2 extent) {
  Shelf& shelf = shelves[masks.size() - 1];
  if (shelf.next.x + extent.x > std::max(size.x, 1024)) shelf.next = {0, shelf.next.y + std::exchange(shelf.height, 0)};
  const glm::ivec2 place = shelf.next;
  shelf.next.x += extent.x;
  shelf.height = std::max(shelf.height, extent.y);
  glm::ivec2& page = pageSizes[masks.size() % 2];
  page = glm::max(page, place + extent);
  return place;
}

void FramePlan::PushClip(const DrawList::Clip& next) {
  const glm::mat4 m = views.back().matrix * next.matrix;
  const bool upright = IsUpright(m);
  clips.push_back({.outer = clip, .masked = !upright});
  if (upright) {
    const glm::vec2 a(m * glm::vec4(next.box.min, 0, 1)), b(m * glm::vec4(next.box.max, 0, 1));
    clip = clip.Cut(Pixels(glm::min(a, b), glm::max(a, b)));
  } else {
    BeginMask(false);
    const glm::mat4 place = glm::translate(next.matrix, {next.box.min, 0});
    AddItem({.mesh = UnitSquare(), .matrix = glm::scale(place, {next.box.Size(), 1})});
    BeginMasked();
  }
}

void FramePlan::PopClip() {
  if (clips.empty()) return;
  if (clips.back().masked) EndMask();
  clip = clips.back().outer;
  clips.pop_back();
}

}  // namespace engine
