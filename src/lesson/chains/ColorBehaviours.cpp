#include "lesson/chains/ColorBehaviours.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace ZM::LK::Lesson {

void CurveColorBehaviour::ForAll(const std::function<void(engine::Tinted&)>& call) const {
  for (const auto* list : {&svgs, &sprites, &texts, &textsPro}) {
    for (const auto& graphic : *list) {
      if (graphic) call(*graphic);
    }
  }
}

void CurveColorBehaviour::DoMyInteractLogic() {
  BeginChange();
  FinishAfter(Change());
}

engine::Routine CurveColorBehaviour::Change() {
  const bool seen = Object().IsActiveInScene();  // a hidden object jumps to the curve's end
  for (float time = 0; seen && (curve.IsEndless() || time < curve.Length());) {
    Show(curve.At(time));
    co_await engine::NextFrame();
    time += engine::Time::Delta();
  }
  Show(curve.At(curve.Length()));
  DoFinishSpecialLogic();
}

void ChangeAlphaBehaviour::DoInitialize() {
  if (initialized) return;
  CurveColorBehaviour::DoInitialize();
  if (resetWhenInit) ResetAlpha();
}

void ChangeAlphaBehaviour::Show(float value) {
  ForAll([value](engine::Tinted& graphic) { graphic.SetTint(graphic.Tint().WithAlpha(value)); });
}

void ChangeColorBehaviour::BeginChange() {
  currentStartColor = startColor;
  if (setStartColor) return;
  const auto& first = !svgs.empty() ? svgs : sprites;
  currentStartColor = !first.empty() && first.front() ? first.front()->Tint() : engine::Color();
}

void ChangeColorBehaviour::Show(float value) {
  const glm::vec4 mixed = glm::mix(currentStartColor.Vector(), endColor.Vector(), glm::clamp(value, 0.f, 1.f));
  ForAll([&](engine::Tinted& graphic) { graphic.SetTint({mixed.r, mixed.g, mixed.b, mixed.a}); });
}

void ChangeColorBehaviour::ResetColor() {
  ForAll([this](engine::Tinted& graphic) { graphic.SetTint(startColor); });
}

void ChangeSceneNodeColorBehavior::DoMyInteractLogic() {
  engine::SceneObject* found = nullptr;
  Required(tarSceneNode, "tarSceneNode").ForEach([&](engine::SceneObject& object) {
    if (!found && object.Name() == objectName) found = &object;
  });
  if (auto* graphic = found ? found->Get<engine::Tinted>() : nullptr) AddSVGs(*graphic);
  ChangeColorBehaviour::DoMyInteractLogic();
}

}  // namespace ZM::LK::Lesson
