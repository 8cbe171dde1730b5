#include "activities/general/tap/GeneralTapObject.h"

#include "common/log/LKLogger.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/props/tweens/TweenerDestroyHelper.h"
#include "lesson/stage/hints/HintHelper.h"
#include "lesson/stage/hosts/LessonAnimal.h"

#include <algorithm>

namespace ZM::LK::Lesson {

namespace InteractTweener = Utils::InteractTweener;

GeneralTapObject& GeneralTapObject::CopyTo(engine::SceneObject& parent,
                                           const engine::Asset<engine::VectorPicture>& picture, bool isCorrect) const {
  engine::SceneObject& copy = engine::Duplicate(Object(), &parent);
  if (picture) copy.SetName(picture.Path().substr(picture.Path().find_last_of("/#") + 1));
  copy.SetActive(true);
  auto& thing = copy.Need<GeneralTapObject>();
  thing.SetPicture(picture);
  thing.correct = isCorrect;
  return thing;
}

std::optional<Core::NextMove> GeneralTapObject::NextOf(const std::vector<engine::Ref<GeneralTapObject>>& things) {
  const auto found =
      std::ranges::count_if(things, [](const auto& one) { return one->correct && one->ReachTapCount(); });
  for (const auto& thing : things) {
    if (!thing->correct || thing->ReachTapCount()) continue;
    if (auto move = Core::NextMove::Tap(*thing, static_cast<int>(found))) return move;
  }
  return {};
}

bool GeneralTapObject::AnyWrong(const std::vector<engine::Ref<GeneralTapObject>>& things) {
  return std::ranges::any_of(things, [](const auto& one) { return !one->correct && !one->IsTriggered(); });
}

void GeneralTapObject::SetPicture(const engine::Asset<engine::VectorPicture>& picture) {
  const engine::SceneObject* icon = Object().Find("Visual/Icon");
  if (auto* shown = icon ? icon->Get<engine::Picture>() : nullptr) shown->SetPicture(picture);
}

void GeneralTapObject::Setup(engine::Callback<GeneralTapObject&> tapCallback) {
  OnTap = std::move(tapCallback);
  ResetDefaults();
  DoInitialize();
}

void GeneralTapObject::ResetDefaults() {
  triggered = false;
  currentCount = 0;
  if (!tapChecker) tapChecker = Object().GetBelow<Core::TapChecker>(engine::Include::Inactive);
  if (!tapChecker) {
    return Inkleaf::LKLogger::LogError("GeneralTapObject: there is no TapChecker assigned to " + Object().Name() + ".");
  }
  tapChecker->OnTap.Remove(this, &GeneralTapObject::HandleOnTap);
  tapChecker->OnTap.Add(this, &GeneralTapObject::HandleOnTap);
  tapChecker->Setup();
}

void GeneralTapObject::ToggleEnable(bool enable) {
  if (tapChecker) tapChecker->ToggleEnable(enable);
}

void GeneralTapObject::HandleOnTap(const Core::TapInfo&) {
  if (!checkTapCount) return;
  DoEachTapBehaviour();
  ++currentCount;
  if (ReachTapCount()) OnTap(*this);
}

void GeneralTapObject::DoMyInteractLogic() {
  triggered = true;
  DoMyInteractFinish();
  if (playType == PlayType::Once) SendAllInteractFinishCallback();
}

void GeneralTapObject::PlayWrongEffect(bool disappear) {
  if (!hintVisual) return;
  InteractTweener::Shake(*hintVisual, engine::Bind(this, [this, disappear] {
    if (disappear) ShrinkDisappear();
  }));
}

void GeneralTapObject::ShrinkDisappear() {
  if (hintVisual) InteractTweener::ShrinkDisappear(*hintVisual);
}

Core::LessonAnimal* GeneralTapObject::Animal() const {
  return hintVisual ? hintVisual->GetBelow<Core::LessonAnimal>() : nullptr;
}

void GeneralTapObject::ShowBounce(double delay) {
  if (Core::LessonAnimal* animal = Animal()) return animal->ShowInteractHint();
  if (hintVisual) InteractTweener::Jump(*hintVisual, delay);
}

void GeneralTapObject::ToggleHint(bool on) {
  on = on && !ReachTapCount();
  if (!hintVisual || std::exchange(inHint, on) == on) return;
  if (Core::LessonAnimal* animal = Animal()) {
    animal->ToggleBasicHint(on);
  } else if (on) {
    hintVisualOriginalScale = hintVisual->transform.LocalScale();
  } else {
    Utils::TweenerDestroyHelper::KillTween(*hintVisual, true);
    hintVisual->transform.SetLocalScale(hintVisualOriginalScale);
  }
}

void GeneralTapObject::ToggleUIHint(bool on) {
  if (!on && uiHintID) Core::HintHelper::StopTapHint(*std::exchange(uiHintID, {}));
  if (!on || uiHintID || triggered || !tapChecker) return;
  int id = 0;
  if (Core::HintHelper::ShowTapHintAt(tapChecker->GetTransform().Position(), &tapChecker->Object(), id)) uiHintID = id;
}

void GeneralTapObject::OnDestroyed() {
  if (engine::World::IsRunning()) ToggleUIHint(false);
  InteractBehaviourTrigger::OnDestroyed();
}

}  // namespace ZM::LK::Lesson
