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
constexpr int kMostAlike = 4;                // times in a row that the same may be shown
constexpr double kTap = 1.5;                 // seconds in one place, after which it is understood as a tap

std::optional<glm::vec2> FingerTip() {
  for (const Picture* one : World::Get().FindAll<Picture>()) {
    if (one->IsRunning() && one->picture.Path() == "stage/finger" && ObjectSearch::Seen(one->Object().Path()))
      return ScreenPlace::Of(one->Object(), one->GetTransform().ToWorld(kTip));
  }
  return {};
}

}  // namespace

bool Eye::Gesture::IsTap() const { return reach < kKnock; }

bool Eye::Gesture::IsLike(const Gesture& other) const {
  return glm::distance(from, other.from) < kKnock && glm::distance(to, other.to) < kKnock;
}

void Eye::Look() {
  const auto tip = FingerTip();
  if (pass && (!tip || glm::distance(*tip, pass->to) > kLeap)) EndPass();
  if (!tip) return;
  const bool isNew = !pass;
  if (isNew) passBegan = Time::Real();
  const auto pointed = ZM::LK::Core::PointedAt::Now();
  const bool follows = pointed && ZM::LK::Core::IsTap(pointed->gesture);  // a balloon, say
  if (isNew || follows) pass = {*tip, *tip};
  pass->reach = std::max(pass->reach, glm::distance(*tip, pass->from));
  pass->to = *tip;
  if (pass->IsTap() && Time::Real() > passBegan + kTap) shown = pass;
}

void Eye::EndPass() {
  if (!pass->IsTap()) shown = pass;
  pass.reset();
}

std::string Eye::Follow(const std::string& move) {
  const std::string command = Brief(move);
  const bool isPlain = command.starts_with("tap") || command.starts_with("drag");
  if (!shown || !isPlain || command.find(',') != std::string::npos) return move;
  timesFollowed = followed && followed->IsLike(*shown) ? timesFollowed + 1 : 1;
  followed = shown;
  const std::string place = fmt::format("{:.0f} {:.0f}", shown->from.x, shown->from.y);
  const std::string asShown =
      shown->IsTap() ? "tap " + place : fmt::format("drag {} {:.0f} {:.0f}", place, shown->to.x, shown->to.y);
  if (timesFollowed > kMostAlike) {
    log::Error("{} shows again and again what brings nothing: {}", step, asShown);
    return move;
  }
  return asShown + move.substr(move.find(command) + command.size());
}

}  // namespace Inkleaf
