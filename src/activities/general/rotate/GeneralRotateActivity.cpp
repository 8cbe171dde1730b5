#include "activities/general/rotate/GeneralRotateActivity.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace ZM::LK::Lesson {

void GeneralRotateActivity::Initialize() {
  GeneralInteractActivity::Initialize();
  for (const auto& object : rotateObjects) object->Initialize();
}

void GeneralRotateActivity::DoStart() {
  GeneralInteractActivity::DoStart();
  if (currentState == State::InActice) return;
  remainingActiveRotateObjectCount =
      std::ranges::count_if(rotateObjects, [](const auto& one) { return one->isCorrect; });
  for (const auto& object : rotateObjects)
    object->Setup(engine::Bind(this, &GeneralRotateActivity::HandleOnRotateObjectFinish));
}

void GeneralRotateActivity::StartPractice() {
  GeneralInteractActivity::StartPractice();
  // A child may already have turned it while the question was asked.
  const auto turns = [](const auto& one) {
    return one->isCorrect && (!one->IsFinished() || one->CurrentDegree() != 0);
  };
  if (std::ranges::any_of(rotateObjects, turns)) return;
  engine::log::Error("{} has nothing to turn", Object().Path());
  CheckRewardAndFinish();
}

void GeneralRotateActivity::DoToggleEnable(bool enable) {
  GeneralInteractActivity::DoToggleEnable(enable);
  ToggleInteracts(enable);
}

void GeneralRotateActivity::ToggleInteracts(bool on) {
  for (const auto& object : rotateObjects) object->ToggleFunction(on);
}

void GeneralRotateActivity::ToggleBasicHint(bool on) {
  for (const auto& object : rotateObjects) {
    object->ToggleHint(on);
    object->ToggleUIHint(on && showUIHint);
  }
}

std::optional<Core::NextMove> GeneralRotateActivity::FindNextMove() const {
  for (const auto& object : rotateObjects) {
    if (object->isCorrect && !object->IsFinished())
      return object->NextTurn(-static_cast<int>(remainingActiveRotateObjectCount));
  }
  return {};
}

void GeneralRotateActivity::HandleOnRotateObjectFinish(GeneralRotateObject& object) {
  if (object.isCorrect && --remainingActiveRotateObjectCount == 0) FinishWithTransition();
}

}  // namespace ZM::LK::Lesson
