#include "activities/general/hints/HintSystem.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "input/single/TouchValidators.h"

namespace ZM::LK::Lesson {

using engine::SceneObject;

namespace {

struct Current {
  engine::Ref<HintSystem> system;
};

}  // namespace

HintSystem* HintSystem::Instance() { return engine::World::Get().Part<Current>().system.Get(); }

HintSystem& HintSystemHelper::InstantiateHint(SceneObject& root, const HintSystem::Hint& hintData) {
  if (const HintSystem* before = HintSystem::Instance()) before->Object().Destroy();
  auto& system = SceneObject::Make("HintSystem", &root).Add<HintSystem>();
  system.InitHint(hintData);
  return system;
}

void HintSystem::InitHint(const Hint& hint) {
  engine::World::Get().Part<Current>().system = this;
  hintConfig = hint;
  if (hint.hintDragVisual) {
    SceneObject& copy = engine::Duplicate(*hint.hintDragVisual, &Object());
    copy.transform.SetLocalPosition({0, 0, 0});
    copy.transform.SetLocalScale({1, 1, 1});
    visual = &copy.Need<HintDragVisual>();
    visual->Show(false);
    copy.SetActive(true);
  }
  if (!routineLoopCheck) InvokeAction();
}

void HintSystem::InvokeAction() {
  if (!hintConfig.toggle) return;
  routineLoopCheck.Stop();
  routineLoopCheck = Start(LoopCheck());
  if (input) return;
  input = std::make_unique<Education::UserInput>(nullptr, std::make_unique<Education::StandartTouchValidator>(0));
  input->SetListener(this);
}

engine::Routine HintSystem::LoopCheck() {
  co_await engine::Seconds(InitialDelay);
  ResetTouchTime();
  for (;; co_await engine::NextFrame()) {
    waitTimeHint += static_cast<float>(engine::Time::Delta());
    if (waitTimeHint <= hintConfig.waitTime) continue;
    onHintDue();
    PlayHints();
    ResetTouchTime();
    co_await engine::Seconds(3);
  }
}

void HintSystem::AddHintDrag(SceneObject& slotTransform, engine::Collider& objectCollider, float zOffset) {
  if (visual) AddEntry(MakeEntryObject(), slotTransform, objectCollider, zOffset);
}

void HintSystem::AddHintDrag(glm::vec3 slotPos, engine::Collider& objectCollider, float zOffset) {
  if (!visual) return;
  SceneObject& slot = MakeEntryObject();
  slot.transform.SetPosition(slotPos);
  AddEntry(slot, slot, objectCollider, zOffset);
}

SceneObject& HintSystem::MakeEntryObject() {
  return SceneObject::Make(fmt::format("_hint{}", hintEntries.size()), &Object());
}

void HintSystem::AddEntry(SceneObject& on, SceneObject& slot, engine::Collider& objectCollider, float zOffset) {
  auto& entry = on.Add<HintDrag>();
  entry.SetHint(slot, objectCollider, *visual, zOffset);
  hintEntries.emplace_back(&entry);
}

void HintSystem::ClearHints() {
  HideHints();
  for (HintEntry* entry : Object().GetAllBelow<HintEntry>(engine::Include::Inactive)) entry->Object().Destroy();
  hintEntries.clear();
  waitTimeHint = std::max(hintConfig.waitTime - 4, 0.f);
}

void HintSystem::PlayHints() {
  HideHints();
  std::erase_if(hintEntries, [](const auto& entry) { return !entry || !entry->IsValid(); });
  if (!hintEntries.empty()) hintEntries.front()->PlayHint();
}

void HintSystem::HideHints() {
  if (!hintEntries.empty() && hintEntries.front()) hintEntries.front()->HideHint();
}

void HintSystem::InstantlyDisplayHint() {
  PlayHints();
  InvokeAction();
}

void HintSystem::DoTouchUp() {
  HideHints();
  ResetTouchTime();
}

}  // namespace ZM::LK::Lesson
