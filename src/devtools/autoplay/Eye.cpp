#include "devtools/autoplay/Eye.h"

#include "devtools/autoplay/Solvers.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/ScreenPlace.h"
#include "lesson/stage/hints/PointedAt.h"

namespace Inkleaf {
namespace {

using namespace engine;

constexpr glm::vec3 kTip{-0.62f, 0.95f, 0};  // the position of the fingertip in its picture
constexpr float kKnock = 70;                 // pixels that a finger may move while it shows a tap
constexpr float kLeap = 100;                 // pixels in one frame; after such a leap a new gesture begins
constexpr double kTap = 1.5;                 // seconds in one place, after which it is understood as a tap

std::optional<glm::vec2> FingerTip() {
  for (const Picture* one : World::Get().FindAll<Picture>()) {
    if (one->IsRunning() && one->picture.Path() == "stage/finger" && ObjectSearch::Seen(one->Object().Path()))
      return ScreenPlace::Of(one->Object(), one->GetTransform().ToWorld(kTip));
  }
  return {};
}

}  // namespace

bool Eye::Gesture::IsTap() const {
  return std::ranges::all_of(way, [&](glm::vec2 place) { return glm::distance(place, way.front()) < kKnock; });
}

void Eye::Look() {
  const auto tip = FingerTip();
  if (pass && (!tip || glm::distance(*tip, pass->way.back()) > kLeap)) EndPass();
  if (!tip) return;
  const bool isNew = !pass;
  if (isNew) passBegan = Time::Real();
  const auto pointed = ZM::LK::Core::PointedAt::Now();
  const bool follows = pointed && ZM::LK::Core::IsTap(pointed->gesture);  // a balloon, say
  if (isNew || follows) pass.emplace();
  pass->way.push_back(*tip);
  if (pass->IsTap() && Time::Real() > passBegan + kTap) shown = pass;
}

void Eye::EndPass() {
  if (!pass->IsTap()) shown = pass;
  pass.reset();
}

std::string Eye::Follow(const std::string& move) const {
  const bool isTap = shown && shown->IsTap();
  if (!shown || (isTap && !Brief(move).starts_with("tap"))) return move;  // the dot of a character is no tap
  std::string asShown = isTap ? "tap" : "slide";
  for (const glm::vec2 place : isTap ? std::vector{shown->way.front()} : shown->way)
    asShown += fmt::format(" {:.0f} {:.0f}", place.x, place.y);
  return asShown;
}

}  // namespace Inkleaf
