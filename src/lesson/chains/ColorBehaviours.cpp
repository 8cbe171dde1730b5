#include "lesson/chains/ColorBehaviours.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Text.h"

namespace ZM::LK::Lesson {
namespace {

// A text has a colour of its own, which a tint would only darken. Its tint keeps the alpha, as in other fades.

engine::Color ColorOf(const engine::Tinted& graphic) {
  const auto* text = dynamic_cast<const engine::Text*>(&graphic);
  return text ? text->color.WithAlpha(text->color.a * text->tint.a) : graphic.Tint();
}

void SetColor(engine::Tinted& graphic, engine::Color color) {
  if (auto* text = dynamic_cast<engine::Text*>(&graphic)) {
    text->color = color.WithAlpha(1);
    text->tint = text->tint.WithAlpha(color.a);
  } else {
    graphic.SetTint(color);
  }
}

}  // namespace

std::vector<engine::Tinted*> CurveColorBehaviour::Targets() const {
  std::vector<engine::Tinted*> targets;
  bool isListed = false;
  for (const auto* list : {&svgs, &sprites, &texts, &textsPro}) {
    isListed = isListed || !list->empty();
    for (const auto& graphic : *list) {
      if (graphic) targets.push_back(graphic.Get());
    }
  }
  auto* own = isListed ? nullptr : Object().Get<engine::Tinted>();
  if (own) targets.push_back(own);
  return targets;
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
  for (engine::Tinted* graphic : Targets()) graphic->SetTint(graphic->Tint().WithAlpha(value));
}

void ChangeColorBehaviour::BeginChange() {
  const auto targets = Targets();
  currentStartColor = setStartColor || targets.empty() ? startColor : ColorOf(*targets.front());
}

void ChangeColorBehaviour::Show(float value) {
  const glm::vec4 mixed = glm::mix(currentStartColor.Vector(), endColor.Vector(), glm::clamp(value, 0.f, 1.f));
  for (engine::Tinted* graphic : Targets()) SetColor(*graphic, {mixed.r, mixed.g, mixed.b, mixed.a});
}

void ChangeColorBehaviour::ResetColor() {
  for (engine::Tinted* graphic : Targets()) SetColor(*graphic, startColor);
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
