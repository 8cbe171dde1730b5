#include "engine/drawing/Renderer.h"

#include "engine/base/Log.h"
#include "engine/drawing/GpuProgram.h"
#include "engine/drawing/GpuTextures.h"
#include "engine/drawing/TriangleStream.h"

#include <GLES3/gl3.h>
#include <glm/common.hpp>
#include <glm/vec4.hpp>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <limits>
#include <optional>
#include <utility>

namespace engine {
namespace {

/// Whole pixels of a target, from its lower left corner.
struct PixelBox {
  glm::ivec2 min{0}, max{0};

  bool Empty() const { return min.x >= max.x || min.y >= max.y; }
  PixelBox Cut(const PixelBox& o) const { return {glm::max(min, o.min), glm::min(max, o.max)}; }
  friend bool operator==(const PixelBox&, const PixelBox&) = default;
};

/// Masks live in the stencil, a bit for each level: a shape sets the bit where all outer masks let it,
/// and what is masked is drawn where the bits are just those of the masks around it.
struct Stencil {
  enum class Use : std::uint8_t { Off, Test, Shape };
  Use use = Use::Off;
  std::uint8_t expected = 0;
  std::uint8_t bit = 0;  // of the shape that is being written
  friend bool operator==(const Stencil&, const Stencil&) = default;
};

/// What has to be the same for triangles to be drawn by one call.
struct Look {
  unsigned texture = 0;
  bool multiply = false;
  Stencil stencil{};
  PixelBox clip{};
  friend bool operator==(const Look&, const Look&) = default;
};

struct Call {
  enum class Kind : std::uint8_t { Triangles, BeginPass, ClearStencil };
  Kind kind = Kind::Triangles;
  Look look{};
  std::size_t first = 0, count = 0;  // indices; the pass for BeginPass
};

struct Mask {
  std::uint8_t bit = 0;  // 0: one too many, it masks nothing
  std::uint8_t outer = 0;
  bool outside = false;
  PixelBox touched{glm::ivec2(std::numeric_limits<int>::max()), glm::ivec2(0)};
};

struct Clip {
  PixelBox outer;
  bool masked;
};

/// A camera that looks straight at the plane shows everything, however near or far.
glm::mat4 WithoutDepth(glm::mat4 m) {
  const bool flat = m[0][3] == 0 && m[1][3] == 0 && m[2][3] == 0 && m[3][3] == 1;
  if (flat) m[0][2] = m[1][2] = m[2][2] = m[3][2] = 0;
  return m;
}

/// Whether boxes stay boxes: quarter turns are allowed.
bool IsUpright(const glm::mat4& m) {
  const float largest = std::max({std::abs(m[0].x), std::abs(m[0].y), std::abs(m[1].x), std::abs(m[1].y)});
  const auto none = [largest](float part) { return std::abs(part) <= largest * 1e-4f; };
  return (none(m[0].y) && none(m[1].x)) || (none(m[0].x) && none(m[1].y));
}

/// From the bound framebuffer to read to the one to draw.
void CopyFrame(glm::ivec2 size) {
  glDisable(GL_SCISSOR_TEST);
  glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glEnable(GL_SCISSOR_TEST);
}

const std::shared_ptr<const Mesh>& UnitSquare() {
  static const std::shared_ptr<const Mesh> square = [] {
    auto mesh = std::make_shared<Mesh>();
    mesh->vertices = {{.position = {0, 0, 0}}, {.position = {1, 0, 0}}, {.position = {1, 1, 0}}, {.position = {0, 1, 0}}};
    mesh->indices = {0, 1, 2, 0, 2, 3};
    mesh->UpdateBounds();
    return mesh;
  }();
  return square;
}

}  // namespace

struct Renderer::State {
  GpuTextures textures;
  std::array<std::optional<GpuProgram>, 4> programs;
  unsigned vertexBuffer = 0, indexBuffer = 0, vertexArray = 0;

  std::optional<std::uint64_t> drawn;  // the hash of the last list
  int framesSinceRelease = 0;
  Costs costs;

  // While a list is being planned.
  TriangleStream triangles;
  std::vector<Call> calls;
  glm::ivec2 screen{0};
  const DrawPass* pass = nullptr;
  glm::mat4 view{1};
  glm::vec2 viewCorner{0}, viewSize{0};
  float pixel = 1;  // its width in the world
  PixelBox clip;
  std::vector<Clip> clips;
  std::vector<Mask> masks;
  std::uint8_t expected = 0;  // the bits of the masks around what comes next
  bool shaping = false;       // between BeginMask and BeginMasked

  State();
  ~State();

  void Plan(const DrawList& list);
  void PlanPass(const DrawPass& next, std::size_t index);
  void PlanItem(const DrawItem& item);
  void BeginMask(bool outside);
  void BeginMasked();
  void EndMask();
  void PushClip(const DrawList::Clip& next);
  void PopClip();
  /// The pixels that a mesh may touch.
  PixelBox Reach(const Box& bounds, const glm::mat4& matrix) const;

  // Masks and tilted photos have no soft rims of their own. Only for them the screen is drawn with several samples
  // for each pixel, which takes four times the memory and, without a graphics card, twice the time.
  bool needsSamples = false;
  std::shared_ptr<const RenderTarget> smoothScreen, screenTarget;  // the second is the first, or none
  int drawsWithoutSamples = 0;

  // While the plan is drawn.
  std::optional<Look> current;
  std::array<bool, 4> viewKnown{};  // by the programs
  bool smooth = false;              // the target has several samples for each pixel

  void Execute(const DrawList& list);
  void PrepareScreen();
  /// Where a pass goes; none is the window itself.
  const std::shared_ptr<const RenderTarget>& TargetOf(const DrawPass& pass) const {
    return pass.target ? pass.target : screenTarget;
  }
  void BeginTarget(const std::shared_ptr<const RenderTarget>& target);
  void FinishTarget(const std::shared_ptr<const RenderTarget>& target);
  void BeginPass(const DrawPass& next, const PixelBox& area);
  void SetClip(const PixelBox& box);
  void Apply(const Look& look);
};

Renderer::State::State() {
  unsigned buffers[2];
  glGenBuffers(2, buffers);
  vertexBuffer = buffers[0], indexBuffer = buffers[1];
  glGenVertexArrays(1, &vertexArray);
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
  const auto attribute = [](unsigned place, int size, GLenum type, bool unit, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, type, unit, sizeof(Vertex), reinterpret_cast<const void*>(offset));
  };
  attribute(GpuProgram::kPosition, 3, GL_FLOAT, false, offsetof(Vertex, position));
  attribute(GpuProgram::kUv, 2, GL_FLOAT, false, offsetof(Vertex, uv));
  attribute(GpuProgram::kColor, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
}

Renderer::State::~State() {
  const unsigned buffers[] = {vertexBuffer, indexBuffer};
  glDeleteBuffers(2, buffers);
  glDeleteVertexArrays(1, &vertexArray);
}

// ---- planning: from the list to few calls ----

void Renderer::State::Plan(const DrawList& list) {
  calls.clear();
  triangles.Clear();
  needsSamples = false;
  pass = nullptr;
  using Kind = DrawList::Step::Kind;
  for (const DrawList::Step& step : list.Steps()) {
    if (step.kind == Kind::Pass) {
      PlanPass(list.Passes()[step.index], step.index);
    } else if (pass) {
      switch (step.kind) {
        case Kind::Pass: break;
        case Kind::Item: PlanItem(list.Items()[step.index]); break;
        case Kind::BeginMask: BeginMask(false); break;
        case Kind::BeginMaskOutside: BeginMask(true); break;
        case Kind::BeginMasked: BeginMasked(); break;
        case Kind::EndMask: EndMask(); break;
        case Kind::PushClip: PushClip(list.Clips()[step.index]); break;
        case Kind::PopClip: PopClip(); break;
      }
    }
  }
}

void Renderer::State::PlanPass(const DrawPass& next, std::size_t index) {
  while (!masks.empty()) EndMask();
  clips.clear();
  pass = &next;
  const glm::ivec2 size = next.target ? next.target->Size() : screen;
  const Box viewport = next.viewport.Empty() ? Box::At({0, 0}, size) : next.viewport;
  view = WithoutDepth(next.viewProjection);
  viewCorner = glm::round(viewport.min);
  viewSize = glm::round(viewport.max) - viewCorner;
  const float area = std::abs(view[0].x * view[1].y - view[0].y * view[1].x) * viewSize.x * viewSize.y / 4;
  pixel = area > 0 ? 1 / std::sqrt(area) : 0;
  clip = PixelBox{viewCorner, viewCorner + viewSize}.Cut({{0, 0}, size});
  calls.push_back({.kind = Call::Kind::BeginPass, .look = {.clip = clip}, .first = index});
}

PixelBox Renderer::State::Reach(const Box& bounds, const glm::mat4& matrix) const {
  const glm::mat4 m = view * matrix;
  const bool flat = m[0][3] == 0 && m[1][3] == 0 && m[2][3] == 0 && m[2][0] == 0 && m[2][1] == 0;
  if (!flat || bounds.Empty()) return clip;
  Box reach;
  for (glm::vec2 corner : {bounds.min, bounds.max, glm::vec2(bounds.min.x, bounds.max.y), glm::vec2(bounds.max.x, bounds.min.y)}) {
    reach.Add(glm::vec2(m * glm::vec4(corner, 0, 1)));
  }
  // Far outside, whole numbers would overflow.
  const auto pixels = [this](glm::vec2 p) { return viewCorner + glm::clamp(p * 0.5f + 0.5f, -2.f, 3.f) * viewSize; };
  constexpr float kRim = 3;  // soft rims stand out so far at a sharp corner
  return PixelBox{glm::floor(pixels(reach.min) - kRim), glm::ceil(pixels(reach.max) + kRim)}.Cut(clip);
}

void Renderer::State::PlanItem(const DrawItem& item) {
  if (!item.mesh || item.mesh->indices.empty() || item.tint.a <= 0) return;
  const PixelBox reach = Reach(item.mesh->bounds, item.matrix);
  if (reach.Empty()) return;

  Look look{.multiply = item.blend == Blend::Multiply, .clip = clip};
  if (shaping) {
    Mask& mask = masks.back();
    if (!mask.bit) return;
    mask.touched = {glm::min(mask.touched.min, reach.min), glm::max(mask.touched.max, reach.max)};
    look.stencil = {Stencil::Use::Shape, expected, mask.bit};
  } else if (!masks.empty()) {
    look.stencil = {Stencil::Use::Test, expected, 0};
  }
  if (item.texture) {
    look.texture = textures.Upload(item.texture);
    const bool photo = item.texture->PixelFormat() == Texture::Format::Rgba;
    needsSamples |= photo && !pass->target && !IsUpright(view * item.matrix);
  }

  const std::size_t first = triangles.Indices().size();
  triangles.Add(item, pixel);
  const std::size_t count = triangles.Indices().size() - first;
  if (!calls.empty() && calls.back().kind == Call::Kind::Triangles && calls.back().look == look) {
    calls.back().count += count;
  } else {
    calls.push_back({.look = look, .first = first, .count = count});
  }
}

void Renderer::State::BeginMask(bool outside) {
  const std::size_t level = masks.size();
  if (level == 8) log::Warning("Renderer: more than eight masks inside each other; the innermost do nothing");
  needsSamples |= !pass->target;
  masks.push_back({.bit = static_cast<std::uint8_t>(level < 8 ? 1u << level : 0), .outer = expected, .outside = outside});
  shaping = true;
}

void Renderer::State::BeginMasked() {
  if (!std::exchange(shaping, false)) return;
  if (!masks.back().outside) expected |= masks.back().bit;
}

void Renderer::State::EndMask() {
  shaping = false;
  if (masks.empty()) return;
  const Mask mask = masks.back();
  masks.pop_back();
  expected = mask.outer;
  if (mask.touched.Empty()) return;
  calls.push_back({.kind = Call::Kind::ClearStencil, .look = {.stencil = {.bit = mask.bit}, .clip = mask.touched}});
}

void Renderer::State::PushClip(const DrawList::Clip& next) {
  const glm::mat4 m = view * next.matrix;
  const bool upright = IsUpright(m);
  clips.push_back({.outer = clip, .masked = !upright});
  if (upright) {
    const glm::vec2 a(m * glm::vec4(next.box.min, 0, 1)), b(m * glm::vec4(next.box.max, 0, 1));
    const auto pixels = [this](glm::vec2 p) { return viewCorner + glm::clamp(p * 0.5f + 0.5f, -2.f, 3.f) * viewSize; };
    clip = clip.Cut({glm::round(pixels(glm::min(a, b))), glm::round(pixels(glm::max(a, b)))});
  } else {
    BeginMask(false);
    glm::mat4 place = next.matrix;
    const glm::vec2 size = next.box.Size();
    place[3] = next.matrix * glm::vec4(next.box.min, 0, 1);
    place[0] *= size.x, place[1] *= size.y;
    PlanItem({.mesh = UnitSquare(), .matrix = place});
    BeginMasked();
  }
}

void Renderer::State::PopClip() {
  if (clips.empty()) return;
  if (clips.back().masked) EndMask();
  clip = clips.back().outer;
  clips.pop_back();
}

// ---- drawing the plan ----

void Renderer::State::Execute(const DrawList& list) {
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  const auto upload = [](GLenum where, const auto& data) {
    glBufferData(where, static_cast<GLsizeiptr>(data.size_bytes()), data.data(), GL_STREAM_DRAW);
  };
  upload(GL_ARRAY_BUFFER, triangles.Vertices());
  upload(GL_ELEMENT_ARRAY_BUFFER, triangles.Indices());
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  glEnable(GL_SCISSOR_TEST);

  PrepareScreen();
  costs = {};
  current.reset();
  const std::shared_ptr<const RenderTarget>* target = nullptr;
  for (const Call& call : calls) {
    switch (call.kind) {
      case Call::Kind::BeginPass: {
        const DrawPass& next = list.Passes()[call.first];
        if (!target || *target != TargetOf(next)) {
          if (target) FinishTarget(*target);
          target = &TargetOf(next);
          BeginTarget(*target);
        }
        BeginPass(next, call.look.clip);
        break;
      }
      case Call::Kind::ClearStencil:
        SetClip(call.look.clip);
        glStencilMask(call.look.stencil.bit);
        glClear(GL_STENCIL_BUFFER_BIT);
        current.reset();
        break;
      case Call::Kind::Triangles:
        Apply(call.look);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.count), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(call.first * sizeof(std::uint32_t)));
        ++costs.calls;
        costs.triangles += static_cast<int>(call.count / 3);
        break;
    }
  }
  if (target) FinishTarget(*target);
  if (screenTarget) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, textures.Prepare(screenTarget).resolved);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    CopyFrame(screen);
  }
}

void Renderer::State::PrepareScreen() {
  if (needsSamples && (!smoothScreen || smoothScreen->Size() != screen)) {
    smoothScreen = std::make_shared<RenderTarget>(screen);
  }
  screenTarget = needsSamples ? smoothScreen : nullptr;
  drawsWithoutSamples = needsSamples ? 0 : drawsWithoutSamples + 1;
  if (drawsWithoutSamples > 100) smoothScreen.reset();
  // What the window held is gone after it was presented.
  BeginTarget(screenTarget);
  glDisable(GL_SCISSOR_TEST);
  glColorMask(true, true, true, true);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::State::BeginTarget(const std::shared_ptr<const RenderTarget>& target) {
  smooth = false;
  if (target) {
    const GpuTextures::Target prepared = textures.Prepare(target);
    glBindFramebuffer(GL_FRAMEBUFFER, prepared.framebuffer);
    smooth = prepared.samples > 1;
    glDisable(GL_SCISSOR_TEST);
    glStencilMask(0xFF);
    glClear(GL_STENCIL_BUFFER_BIT);
  } else {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
  }
  glEnable(GL_SCISSOR_TEST);
}

void Renderer::State::FinishTarget(const std::shared_ptr<const RenderTarget>& target) {
  if (!target) return;
  const GpuTextures::Target prepared = textures.Prepare(target);
  if (prepared.resolved == prepared.framebuffer) return;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, prepared.framebuffer);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, prepared.resolved);
  CopyFrame(target->Size());
}

void Renderer::State::BeginPass(const DrawPass& next, const PixelBox& area) {
  const glm::ivec2 all = next.target ? next.target->Size() : screen;
  const Box viewport = next.viewport.Empty() ? Box::At({0, 0}, all) : next.viewport;
  const glm::ivec2 corner = glm::round(viewport.min), end = glm::round(viewport.max);
  glViewport(corner.x, corner.y, end.x - corner.x, end.y - corner.y);
  view = WithoutDepth(next.viewProjection);
  viewKnown.fill(false);
  current.reset();
  if (next.clear && !area.Empty()) {
    const Color& c = *next.clear;
    SetClip(area);
    glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
    glClear(GL_COLOR_BUFFER_BIT);
  }
}

void Renderer::State::SetClip(const PixelBox& box) {
  glScissor(box.min.x, box.min.y, std::max(0, box.max.x - box.min.x), std::max(0, box.max.y - box.min.y));
}

void Renderer::State::Apply(const Look& look) {
  if (current == look) return;
  const bool shape = look.stencil.use == Stencil::Use::Shape;
  if (!current || current->clip != look.clip) SetClip(look.clip);
  if (!current || current->stencil != look.stencil) {
    const Stencil& stencil = look.stencil;
    (stencil.use == Stencil::Use::Off ? glDisable : glEnable)(GL_STENCIL_TEST);
    glStencilMask(shape ? stencil.bit : 0);
    glStencilOp(GL_KEEP, GL_KEEP, shape ? GL_REPLACE : GL_KEEP);
    glStencilFunc(GL_EQUAL, stencil.expected | stencil.bit, 0xFFu & ~stencil.bit);
    glColorMask(!shape, !shape, !shape, !shape);
    // Soft edges of a shape cover some samples of a pixel.
    (shape && smooth ? glEnable : glDisable)(GL_SAMPLE_ALPHA_TO_COVERAGE);
  }
  if (!current || current->multiply != look.multiply) {
    glBlendFunc(look.multiply ? GL_DST_COLOR : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
  if (look.texture && (!current || current->texture != look.texture)) glBindTexture(GL_TEXTURE_2D, look.texture);
  const GpuProgram::Kind kind{.textured = look.texture != 0, .cut = shape && !smooth};
  const int number = kind.textured + 2 * kind.cut;
  if (!programs[number]) programs[number].emplace(kind);
  programs[number]->Use(view, std::exchange(viewKnown[number], true));
  current = look;
}

// ---- the renderer ----

Renderer::Renderer() : state(std::make_unique<State>()) {}
Renderer::~Renderer() = default;

bool Renderer::Draw(const DrawList& list, glm::ivec2 screen) {
  const std::uint64_t hash = list.Hash();
  if (state->drawn == hash && state->screen == screen) return false;
  state->screen = screen;
  state->Plan(list);
  state->Execute(list);
  state->drawn = hash;
  if (++state->framesSinceRelease == 30) {
    state->textures.ReleaseDead();
    state->framesSinceRelease = 0;
  }
  return true;
}

void Renderer::Invalidate() { state->drawn.reset(); }

void Renderer::Reset() {
  // The old numbers mean nothing in the new context, so that letting go of them first does no harm.
  state.reset();
  state = std::make_unique<State>();
}

namespace {

Texture ReadFramebuffer(unsigned framebuffer, glm::ivec2 size) {
  std::vector<std::uint8_t> bytes(std::size_t(size.x) * size.y * 4);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
  for (std::size_t i = 0; i < bytes.size(); i += 4) {
    const unsigned alpha = bytes[i + 3];
    if (alpha == 0 || alpha == 255) continue;
    for (std::size_t part = i; part < i + 3; ++part) {
      bytes[part] = static_cast<std::uint8_t>(std::min(255u, (bytes[part] * 255u + alpha / 2) / alpha));
    }
  }
  Texture texture(size);
  texture.SetBytes(bytes);
  return texture;
}

}  // namespace

Texture Renderer::ReadScreen() const { return ReadFramebuffer(0, state->screen); }

Texture Renderer::Read(const std::shared_ptr<const RenderTarget>& target) const {
  return ReadFramebuffer(state->textures.Prepare(target).resolved, target->Size());
}

Renderer::Costs Renderer::LastCosts() const { return state->costs; }

}  // namespace engine
