#include "devtools/autoplay/Eye.h"

#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/ScreenPlace.h"

namespace Inkleaf {
namespace {

using namespace engine;

constexpr glm::vec3 kTip{-0.62f, 0.95f, 0};  // the fingertip in the finger's picture
constexpr float kKnock = 70;                 // pixels that the finger may move during a tap
constexpr float kLeap = 100;                 // a longer jump in one frame starts a new gesture
constexpr int kMostAlike = 4;                // how often the same gesture may be followed in a row
constexpr double kTap = 1.5;                 // seconds in one place that count as a tap

std::optional<glm::vec2> FingerTip() {
  for (const Picture* one : World::Get().FindAll<Picture>()) {
    if (one->IsRunning() && one->picture.Path() == "stage/finger" && ObjectSearch::Seen(one->Object().Path()))
      return ScreenPlace::Of(one->Object(), one->GetTransform().ToWorld(kTip));
  }
  return {};
}

}  // namespace

bool Eye::Gesture::IsLike(const Gesture& other) const {
  return glm::distance(from, other.from) < kKnock && glm::distance(to, other.to) < kKnock;
}

void Eye::Look() {
  const auto tip = FingerTip();
  if (pass && (!tip || glm::distance(*tip, pass->to) > kLeap)) EndPass();
  if (!tip) return;
  if (!pass) {
    pass = {*tip, *tip};
    passBegan = Time::Real();
  }
  pass->to = *tip;
  if (glm::distance(pass->from, pass->to) < kKnock && Time::Real() > passBegan + kTap) shown = {pass->from, pass->from};
}

void Eye::EndPass() {
  if (glm::distance(pass->from, pass->to) >= kKnock) shown = pass;
  pass.reset();
}

std::string Eye::Follow(const std::string& move) {
  const std::size_t start = shown ? move.find(shown->IsTap() ? "tap " : "drag ") : std::string::npos;
  if (start == std::string::npos || move.find("scribble") != std::string::npos) return move;
  timesFollowed = followed && followed->IsLike(*shown) ? timesFollowed + 1 : 1;
  followed = shown;
  const std::string place = fmt::format("{:.0f} {:.0f}", shown->from.x, shown->from.y);
  const std::string asShown =
      shown->IsTap() ? "tap " + place : fmt::format("drag {} {:.0f} {:.0f}", place, shown->to.x, shown->to.y);
  if (timesFollowed > kMostAlike) {
    log::Error("{} shows again and again what brings nothing: {}", step, asShown);
    return move;
  }
  return std::string(move).replace(start, move.find('\n', start) - start, asShown);
}

}  // namespace Inkleaf
