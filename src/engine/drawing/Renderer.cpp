#include "engine/drawing/Renderer.h"

#include "engine/drawing/Backdrop.h"
#include "engine/drawing/CpuDrawer.h"
#include "engine/drawing/Creep.h"
#include "engine/drawing/FramePlan.h"
#include "engine/drawing/GpuDrawer.h"
#include "engine/drawing/ShownPhotos.h"
#include "engine/window/Window.h"

#include <algorithm>
#include <array>
#include <optional>

namespace engine {
namespace {

Texture WithStraightAlpha(std::vector<std::uint8_t> bytes, glm::ivec2 size) {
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

bool ShowsNothing(const DrawList& list) {
  return std::ranges::none_of(list.Items(), [](const DrawItem& item) { return item.tint.a > 0; }) &&
         std::ranges::none_of(list.Passes(), [](const DrawPass& pass) { return pass.clear.has_value(); });
}

std::unique_ptr<Drawer> DrawerFor(Window& window) {
  if (window.HasCard()) return std::make_unique<GpuDrawer>();
  return std::make_unique<CpuDrawer>(window);
}

}  // namespace

struct Renderer::State {
  explicit State(Window& window) : drawer(DrawerFor(window)), keepsPicture(!window.HasCard()) {}

  std::unique_ptr<Drawer> drawer;
  const bool keepsPicture;  // false for a graphics card, which is fast enough to redraw everything
  FramePlan plan;
  ShownPhotos photos;
  Creep creep;
  std::array<std::shared_ptr<const RenderTarget>, 2> pages;  // for what is masked
  std::array<int, 2> drawsWithoutPage{};

  std::optional<std::uint64_t> drawn;  // the hash of the last list
  bool hasPicture = false;
  Footprints onScreen;
  Backdrop backdrop;
  Drawer::Screen screen;
  Costs costs;

  /// Returns the parts of the screen that it has planned.
  std::vector<PixelBox> Plan(const DrawList& list);
  void PreparePages();
  void Count(std::span<const PixelBox> parts);
};

std::vector<PixelBox> Renderer::State::Plan(const DrawList& list) {
  const std::vector<PixelBox> all{{{0, 0}, screen.size}};
  std::vector<PixelBox> parts = all;
  // The content of a render target may be visible anywhere on the screen.
  const bool intoTargets = std::ranges::any_of(list.Passes(), [](const DrawPass& pass) { return !!pass.target; });
  const Footprints before = std::exchange(
      onScreen, keepsPicture && !intoTargets ? plan.Survey(list, screen.size, backdrop.Front()) : Footprints());
  if (drawn && onScreen.frame) parts = Damage(before, onScreen, screen.size);
  if (parts == all) {
    plan.Build(list, screen.size, onScreen.front);
  } else {
    plan.Build(list, screen.size, parts, onScreen.front, before.backdrop == onScreen.backdrop);
  }
  backdrop.Follow(before, onScreen);
  return parts;
}

void Renderer::State::PreparePages() {
  for (int i = 0; i < 2; ++i) {
    const glm::ivec2 needed = plan.PageSize(i);
    drawsWithoutPage[i] = needed.x ? 0 : drawsWithoutPage[i] + 1;
    if (drawsWithoutPage[i] > 100) pages[i].reset();
    if (!needed.x) continue;
    const glm::ivec2 had = pages[i] ? pages[i]->Size() : glm::ivec2(0);
    if (had.x >= needed.x && had.y >= needed.y) continue;
    // Slightly larger than needed, because masked content often moves.
    const glm::ivec2 wanted = (glm::max(had, needed) + 255) / 256 * 256;
    pages[i] = std::make_shared<RenderTarget>(glm::min(wanted, Texture::kLargestSide));
  }
}

void Renderer::State::Count(std::span<const PixelBox> parts) {
  costs = {};
  for (const PixelBox& part : parts) costs.pixels += part.Area();
  for (const FramePlan::Sheet& sheet : plan.Sheets()) {
    for (const FramePlan::Call& call : sheet.calls) {
      costs.calls += call.count > 0;
      costs.triangles += static_cast<int>(call.count / 3);
    }
  }
}

Renderer::Renderer(Window& window) : window(window), state(std::make_unique<State>(window)) {}
Renderer::~Renderer() = default;

bool Renderer::Draw(const DrawList& given, glm::ivec2 screen, Manner manner) {
  if (screen.x < 1 || screen.y < 1) return false;
  if (ShowsNothing(given) && state->hasPicture && state->screen.size == screen) return false;  // between two scenes
  const bool live = manner == Manner::Live;
  const DrawList& developed = state->photos.Develop(given, screen, *state->drawer, !live);
  const DrawList& list = live && state->keepsPicture ? state->creep.Hold(developed, screen) : developed;
  const std::uint64_t hash = list.Hash();
  if (state->drawn == hash && state->screen.size == screen) return false;
  state->screen.size = screen;
  const std::vector<PixelBox> parts = state->Plan(list);
  state->drawn = hash;
  state->hasPicture = true;
  if (parts.empty()) return false;
  state->PreparePages();
  state->Count(parts);
  state->drawer->ReleaseDead();
  state->drawer->Draw(state->plan, state->pages, state->screen, parts);
  return true;
}

void Renderer::SetInset(std::optional<glm::ivec2> corner) {
  if (std::exchange(state->screen.inset, corner) != corner) Invalidate();
}

bool Renderer::AwaitsPhotos() const { return state->photos.IsBusy(); }

void Renderer::Invalidate() { state->drawn.reset(); }

void Renderer::Reset() {
  // The old OpenGL names are invalid in the new context, so they can be deleted first without harm.
  state.reset();
  state = std::make_unique<State>(window);
}

Texture Renderer::ReadScreen() const {
  return WithStraightAlpha(state->drawer->Read(state->screen), state->screen.size);
}

Texture Renderer::Read(const std::shared_ptr<const RenderTarget>& target) const {
  return WithStraightAlpha(state->drawer->Read(target), target->Size());
}

Renderer::Costs Renderer::LastCosts() const { return state->costs; }

}  // namespace engine
