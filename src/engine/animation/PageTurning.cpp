#include "engine/animation/PageTurning.h"

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine::PageTurning {
namespace {
constexpr float kRounding = 1e-5f;  // relative to the length: three steps of a third must reach the end
}

bool Advance(float& place, bool& forward, float step, float length, Wrap wrap) {
  place += forward ? step : -step;
  const float beyond = forward ? place - length : -place;
  if (beyond < -kRounding * length) return false;
  const float rest = wrap == Wrap::Clamp || length <= 0 ? 0 : std::fmod(std::max(beyond, 0.f), length);
  if (wrap == Wrap::PingPong) forward = !forward;
  const bool fromStart = wrap == Wrap::Clamp ? !forward : forward;
  place = fromStart ? rest : length - rest;
  return true;
}

float Beats(std::span<const FlipPage> pages) {
  float sum = 0;
  for (const FlipPage& page : pages) sum += page.beats;
  return sum;
}

int PageAt(std::span<const FlipPage> pages, float part) {
  if (pages.empty()) return -1;
  float rest = (part + kRounding) * Beats(pages);
  std::size_t page = 0;
  while (page + 1 < pages.size() && rest >= pages[page].beats) rest -= pages[page++].beats;
  return static_cast<int>(page);
}

int PageAt(std::size_t count, float part) {
  const auto page = static_cast<int>(std::max(part + kRounding, 0.f) * static_cast<float>(count));
  return std::min(page, static_cast<int>(count) - 1);
}

void Show(SceneObject& object, const Asset<VectorPicture>& picture) {
  auto* shows = object.Get<ShowsPicture>();
  if (shows && shows->ShownPicture() != picture) shows->SetPicture(picture);
}

}  // namespace engine::PageTurning
