#include "lesson/stage/background/BackgroundTrasition.h"

namespace ZM::LK::Core {
namespace {

/// Divides the blend by weight among all steps but the first, and tells each of them how much of its share is done.
template <class Step, class Call>
void Walk(const std::vector<Step>& steps, float blend, Call call) {
  float ahead = 0;
  for (std::size_t i = 1; i < steps.size(); ++i) ahead += steps[i].Weight * blend;
  for (std::size_t i = 1; i < steps.size(); ahead -= steps[i++].Weight)
    call(steps[i], steps[i].Weight > 0 ? glm::clamp(ahead / steps[i].Weight, 0.f, 1.f) : float(ahead > 0));
}

}  // namespace

void BackgroundTrasition::SetBlend(float value) {
  blend = value;
  Walk(svgGroups, blend, [](const SVGGroup& group, float done) {
    for (const auto& render : group.Renders) {
      if (render) render->SetTint(render->Tint().WithAlpha(1 - done));
    }
  });
  for (const auto& [render, colors] : renders) {
    if (!render || colors.size() < 2) continue;
    engine::Color color = colors.front().Key;
    Walk(colors, blend, [&](const KeyColor& key, float done) { color = Mix(color, key.Key, done); });
    render->SetTint(color);
  }
  const float part = glm::clamp(blend, 0.f, 1.f);
  for (const auto& [moved, start, end] : movingObjects) {
    if (!moved || !start || !end) continue;
    const engine::Transform &from = start->transform, &to = end->transform;
    moved->transform.SetLocalPosition(glm::mix(from.LocalPosition(), to.LocalPosition(), part));
    moved->transform.SetLocalAngles(glm::mix(from.LocalAngles(), to.LocalAngles(), part));
    moved->transform.SetLocalScale(glm::mix(from.LocalScale(), to.LocalScale(), part));
  }
}

void BackgroundTrasition::OnStart(const std::string&, const std::string& eventParam) {
  KillTween();
  blendTweener =
      engine::Tween::Value(this, blend, eventParam == "Night" ? 0 : 1, duration, &BackgroundTrasition::SetBlend);
}

void BackgroundTrasition::OnEvaluate(const std::string& eventName, const std::string&, float lerp) {
  if (eventName.empty()) SetBlend(lerp);
}

}  // namespace ZM::LK::Core
