#include "engine/drawing/Renderer.h"

#include "engine/drawing/Creep.h"
#include "engine/drawing/FramePlan.h"
#include "engine/drawing/GpuProgram.h"
#include "engine/drawing/GpuTextures.h"
#include "engine/drawing/ShownPhotos.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cstddef>
#include <optional>
#include <string_view>

namespace engine {
namespace {

using Kind = FramePlan::Call::Kind;

Texture ReadFramebuffer(unsigned framebuffer, glm::ivec2 size, glm::ivec2 corner = {0, 0}) {
  std::vector<std::uint8_t> bytes(std::size_t(size.x) * size.y * 4);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(corner.x, corner.y, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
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

/// The processor draws into plain memory, of which the window gets a copy. A graphics card swaps its pictures, and
/// draws all of one in no time.
bool WindowKeepsItsPicture() {
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name && std::string_view(name).starts_with("llvmpipe");
}

}  // namespace

struct Renderer::State {
  FramePlan plan;
  GpuTextures textures;
  ShownPhotos photos;
  Creep creep;
  std::array<std::optional<GpuProgram>, 4> programs;
  std::array<std::shared_ptr<const RenderTarget>, 2> pages;  // for what is masked
  std::array<int, 2> drawsWithoutPage{};
  unsigned vertexBuffer = 0, indexBuffer = 0, vertexArray = 0;

  std::optional<std::uint64_t> drawn;  // the hash of the last list
  const bool keepsPicture = WindowKeepsItsPicture();
  Footprints onScreen;
  glm::ivec2 screen{0};
  std::optional<glm::ivec2> inset;
  int drawsSinceRelease = 0;
  Costs costs;
  std::size_t inBatch = 0;  // indices
  GLsync lastBatch = nullptr;

  // What the graphics card was told last.
  std::optional<FramePlan::Call::Look> current;
  const GpuProgram* program = nullptr;
  glm::ivec2 corner{0};  // of the sheet, in what it is drawn into

  State();
  ~State();

  /// Returns the parts of the screen that it has planned.
  std::vector<PixelBox> Plan(const DrawList& list);
  void Draw(std::span<const PixelBox> parts);
  void DrawTriangles(std::size_t first, std::size_t count);
  void EndBatch();
  void PreparePages();
  void Begin(const FramePlan::Sheet& sheet);
  void Apply(const FramePlan::Call::Look& look);
  void UseProgram(GpuProgram::Kind kind);
  /// How far a layer's pixels are moved to lie on the page, or the screen's in the window.
  glm::ivec2 Shift(const FramePlan::Call::Look& look) const;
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
  glDeleteSync(lastBatch);
  glDeleteVertexArrays(1, &vertexArray);
}

std::vector<PixelBox> Renderer::State::Plan(const DrawList& list) {
  const std::vector<PixelBox> all{{{0, 0}, screen}};
  std::vector<PixelBox> parts = all;
  // What is drawn into a target may be seen anywhere.
  const bool intoTargets = std::ranges::any_of(list.Passes(), [](const DrawPass& pass) { return !!pass.target; });
  const Footprints before =
      std::exchange(onScreen, keepsPicture && !intoTargets ? plan.Survey(list, screen) : Footprints());
  if (drawn && onScreen.frame) parts = Damage(before, onScreen, screen);
  if (parts == all) {
    plan.Build(list, screen);
  } else {
    plan.Build(list, screen, parts);
  }
  return parts;
}

void Renderer::State::Draw(std::span<const PixelBox> parts) {
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  const auto upload = [](GLenum where, const auto& data) {
    glBufferData(where, static_cast<GLsizeiptr>(data.size_bytes()), data.data(), GL_STREAM_DRAW);
  };
  upload(GL_ARRAY_BUFFER, plan.Triangles().Vertices());
  upload(GL_ELEMENT_ARRAY_BUFFER, plan.Triangles().Indices());
  glEnable(GL_BLEND);

  PreparePages();
  costs = {};
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  if (inset && parts.front() == PixelBox{{0, 0}, screen}) {
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0.17f, 0.23f, 0.26f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  glEnable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  for (const PixelBox& part : parts) {
    costs.pixels += part.Area();
    const auto clearsIt = [&part](const FramePlan::Sheet& sheet) {
      if (sheet.target || sheet.page >= 0 || sheet.calls.empty()) return false;
      return sheet.calls[0].look.kind == Kind::Clear && sheet.calls[0].look.clip == part;
    };
    if (std::ranges::any_of(plan.Sheets(), clearsIt)) continue;
    const glm::ivec2 from = part.min + inset.value_or(glm::ivec2(0));
    glScissor(from.x, from.y, part.Size().x, part.Size().y);
    glClear(GL_COLOR_BUFFER_BIT);
  }

  for (const FramePlan::Sheet& sheet : plan.Sheets()) {
    Begin(sheet);
    for (const FramePlan::Call& call : sheet.calls) {
      Apply(call.look);
      if (call.look.kind == Kind::Clear) {
        const Color& c = call.color;
        glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
        glClear(GL_COLOR_BUFFER_BIT);
        current.reset();  // only its clip was told
        continue;
      }
      DrawTriangles(call.first, call.count);
      ++costs.calls;
      costs.triangles += static_cast<int>(call.count / 3);
    }
  }
}

// The processor keeps some 400 bytes for each triangle that it hasn't painted yet. So it gets them in batches, and
// paints one while it sorts the next.
void Renderer::State::DrawTriangles(std::size_t first, std::size_t count) {
  constexpr std::size_t kBatch = 3 * 8192;
  while (count > 0) {
    const std::size_t now = keepsPicture ? std::min(count, kBatch - inBatch) : count;
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(now), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first * sizeof(std::uint32_t)));
    first += now, count -= now;
    if (keepsPicture && (inBatch += now) == kBatch) EndBatch();
  }
}

void Renderer::State::EndBatch() {
  inBatch = 0;
  const GLsync before = std::exchange(lastBatch, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0));
  glFlush();
  if (!before) return;
  glClientWaitSync(before, 0, GL_TIMEOUT_IGNORED);
  glDeleteSync(before);
}

void Renderer::State::PreparePages() {
  for (int i = 0; i < 2; ++i) {
    const glm::ivec2 needed = plan.PageSize(i);
    drawsWithoutPage[i] = needed.x ? 0 : drawsWithoutPage[i] + 1;
    if (drawsWithoutPage[i] > 100) pages[i].reset();
    if (!needed.x) continue;
    const glm::ivec2 had = pages[i] ? pages[i]->Size() : glm::ivec2(0);
    if (had.x >= needed.x && had.y >= needed.y) continue;
    // Some room to grow, as what is masked often moves.
    const glm::ivec2 wanted = (glm::max(had, needed) + 255) / 256 * 256;
    pages[i] = std::make_shared<RenderTarget>(glm::min(wanted, Texture::kLargestSide));
  }
}

void Renderer::State::Begin(const FramePlan::Sheet& sheet) {
  const bool page = sheet.page >= 0;
  const std::shared_ptr<const RenderTarget>& target = page ? pages[sheet.page] : sheet.target;
  glBindFramebuffer(GL_FRAMEBUFFER, target ? textures.Framebuffer(target) : 0);
  corner = inset && !target ? *inset : glm::ivec2(0);
  if (page) {
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  glEnable(GL_SCISSOR_TEST);
  current.reset();
  program = nullptr;
}

glm::ivec2 Renderer::State::Shift(const FramePlan::Call::Look& look) const {
  if (look.layer == FramePlan::kNoLayer) return corner;
  const FramePlan::Layer& layer = plan.Layers()[look.layer];
  return (look.shape ? layer.shape : layer.content) - layer.box.min;
}

void Renderer::State::Apply(const FramePlan::Call::Look& look) {
  const bool moved = !current || current->layer != look.layer || current->shape != look.shape;
  if (moved || current->clip != look.clip) {
    PixelBox clip = look.clip;
    if (look.layer != FramePlan::kNoLayer) clip = clip.Cut(plan.Layers()[look.layer].box);
    clip = clip.Moved(Shift(look));
    const glm::ivec2 size = clip.Size();
    if (clip.Empty())
      glScissor(0, 0, 0, 0);
    else
      glScissor(clip.min.x, clip.min.y, size.x, size.y);
  }
  if (look.kind != Kind::Clear) {
    const FramePlan::View& view = plan.Views()[look.view];
    if (moved || current->view != look.view) {
      const PixelBox area = view.area.Moved(Shift(look));
      glViewport(area.min.x, area.min.y, area.Size().x, area.Size().y);
    }
    if (!current || current->multiply != look.multiply) {
      glBlendFunc(look.multiply ? GL_DST_COLOR : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
    const bool film = look.texture && look.texture->IsYuv();
    UseProgram(look.kind == Kind::Masked ? GpuProgram::Kind::Masked
               : film                    ? GpuProgram::Kind::Film
               : look.texture            ? GpuProgram::Kind::Textured
                                         : GpuProgram::Kind::Plain);
    program->SetView(view.matrix);
    if (film) program->SetFilm(Texture::ChromaWeights(look.texture->PixelFormat()), look.texture->Size());
    if (look.texture) textures.Upload(look.texture);
    if (look.kind == Kind::Masked) {
      const FramePlan::Layer& layer = plan.Layers()[look.masked];
      textures.Upload(pages[layer.page]);
      program->SetMask({layer.shape - layer.content, layer.outside, layer.outside ? -1 : 1});
    }
  }
  current = look;
}

void Renderer::State::UseProgram(GpuProgram::Kind kind) {
  std::optional<GpuProgram>& wanted = programs[static_cast<std::size_t>(kind)];
  if (!wanted) wanted.emplace(kind);
  if (program != &*wanted) wanted->Use();
  program = &*wanted;
}

Renderer::Renderer() : state(std::make_unique<State>()) {}
Renderer::~Renderer() = default;

bool Renderer::Draw(const DrawList& given, glm::ivec2 screen, Manner manner) {
  if (screen.x < 1 || screen.y < 1) return false;
  const bool live = manner == Manner::Live;
  const DrawList& developed = state->photos.Develop(given, screen, state->textures, !live);
  const DrawList& list = live && state->keepsPicture ? state->creep.Hold(developed, screen) : developed;
  const std::uint64_t hash = list.Hash();
  if (state->drawn == hash && state->screen == screen) return false;
  state->screen = screen;
  const std::vector<PixelBox> parts = state->Plan(list);
  state->drawn = hash;
  if (parts.empty()) return false;
  state->Draw(parts);
  glFlush();  // a window that nobody sees would gather work, and all the memory that it needs
  if (++state->drawsSinceRelease == 30) {
    state->textures.ReleaseDead();
    state->drawsSinceRelease = 0;
  }
  return true;
}

void Renderer::SetInset(std::optional<glm::ivec2> corner) {
  if (std::exchange(state->inset, corner) != corner) Invalidate();
}

bool Renderer::AwaitsPhotos() const { return state->photos.IsBusy(); }

void Renderer::Invalidate() { state->drawn.reset(); }

void Renderer::Reset() {
  // The old numbers mean nothing in the new context, so that letting go of them first does no harm.
  state.reset();
  state = std::make_unique<State>();
}

Texture Renderer::ReadScreen() const { return ReadFramebuffer(0, state->screen, state->inset.value_or(glm::ivec2(0))); }

Texture Renderer::Read(const std::shared_ptr<const RenderTarget>& target) const {
  return ReadFramebuffer(state->textures.Framebuffer(target), target->Size());
}

Renderer::Costs Renderer::LastCosts() const { return state->costs; }

}  // namespace engine
