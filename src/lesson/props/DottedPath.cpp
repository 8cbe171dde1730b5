/*
 * Shows a moving dotted line along a stretch of a path and switches it on as progress reaches
 * marks. PathTriggers compares progress with its marks, activates a mark's objects and gives any
 * DotTransit among them the stretch up to the next mark. DotTransit then creates its dots, and
 * each DotFollower fades and wraps its own dot in the late update. Marks are in percent, while the
 * followers work with parts from 0 to 1.
 */
#include "lesson/props/DottedPath.h"

#include <glm/common.hpp>

#include <cmath>

namespace ZM::LK::Core {

void DotFollower::InitializeInternal() {
  follower = &Object().Need<engine::SplineFollower>();
  renderer = &Object().Need<engine::Tinted>();
  // The dot stands still until Setup has given it a path.
  follower->follow = false;
}

void DotFollower::Setup(engine::Spline& path, int index, int dotCount, float start, float end) {
  startPercent = start;
  endPercent = end;
  follower->spline = &path;
  // For a section from 0.2 to 0.5 and 3 dots, they start at 0.2, 0.3 and 0.4. None starts at the
  // end, where it would jump back onto the first.
  follower->SetPart(start + (end - start) * static_cast<float>(index) / static_cast<float>(dotCount));
  follower->follow = true;
}

void DotFollower::DoLateUpdate() {
  if (!IsRunning() || !follower || !renderer) return;
  const float gap = endPercent - startPercent;
  // An empty section gives 0, which avoids a division by zero.
  const float t = gap > 0 ? glm::clamp((follower->Part() - startPercent) / gap, 0.f, 1.f) : 0;
  float alpha = 1;
  // With the default limits, t = 0.15 gives an alpha of 0.5, and so does t = 0.85 below. A limit
  // of 0 or 1 never divides by zero, as t is clamped and the comparison fails.
  if (t < opaqueNormalizedMin) alpha = t / opaqueNormalizedMin;
  if (t > opaqueNormalizedMax) alpha = 1 - (t - opaqueNormalizedMax) / (1 - opaqueNormalizedMax);
  renderer->SetTint(renderer->Tint().WithAlpha(alpha));
  if (follower->Part() >= endPercent) follower->SetPart(startPercent);
}

void DotTransit::Setup(double start, double end) {
  startPercent = static_cast<float>(start * 0.01);
  endPercent = static_cast<float>(end * 0.01);
  SpawnDots();
}

void DotTransit::SpawnDots() {
  // A later Setup stores its percentages, but the existing dots keep their first section.
  if (std::exchange(hasInit, true)) return;
  for (int i = 0; i < dotCount; ++i) {
    engine::SceneObject& dot = dotObject->Make(&Object());
    dot.SetName("Dot_" + std::to_string(i));
    auto& follower = dot.Need<DotFollower>();
    // Initialize has to come first: it fetches the spline follower that Setup uses.
    follower.Initialize();
    follower.Setup(*splineComputer, i, dotCount, startPercent, endPercent);
  }
}

void PathTriggers::SetPercent(double percent) {
  for (std::size_t i = 0; i < triggers.size(); ++i) {
    TriggerData& trigger = triggers[i];
    // Progress runs to 1 and marks to 100. A jump from 0.1 to 0.6 fires the marks at 20 and 50 in
    // the same call, in list order.
    if (trigger.IsTriggered || trigger.TriggerValue > percent * 100) continue;
    trigger.IsTriggered = true;
    // The last mark has no successor, so its dots run up to 99 percent.
    const double next = i + 1 < triggers.size() ? triggers[i + 1].TriggerValue : 99;
    for (const auto& object : trigger.ToEnable) {
      if (!object) continue;
      object->SetActive(true);
      if (auto* dots = object->Get<DotTransit>()) dots->Setup(trigger.TriggerValue, next);
    }
    for (const auto& object : trigger.ToDisable) {
      if (object) object->SetActive(false);
    }
  }
}

void PathTriggers::Restart() {
  // Only the flags are cleared; objects stay as active or inactive as the marks left them.
  for (TriggerData& trigger : triggers) trigger.IsTriggered = false;
}

void PathTriggers::SetEndValue(double value) {
  // Rounds down to a whole percent: 0.956 gives 95, so the last mark is reached slightly before
  // that progress.
  if (!triggers.empty()) triggers.back().TriggerValue = std::floor(value * 100);
}

}  // namespace ZM::LK::Core
