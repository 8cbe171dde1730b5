#include "activities/general/tap/GeneralTapActivity.h"

#include "analytics/LKAnalytics.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/base/Log.h"
#include "sound/SoundPlayer.h"

namespace ZM::LK::Lesson {

using Core::LessonUtils;
using engine::Bind;
namespace LKAnalytics = Inkleaf::LKAnalytics;

namespace {

void PlayOnStage(const std::string& sound) {
  if (const LessonUtils* stage = LessonUtils::Instance()) stage->soundPlayer->Play(sound);
}

}  // namespace

TapCounts TapCounts::Report(const TapMarks& marks) {
  TapCounts counts;
  for (const auto& [index, right] : marks) ++(right ? counts.right : counts.wrong);
  LKAnalytics::ActivitySetRight(counts.right);
  LKAnalytics::ActivitySetWrong(counts.wrong);
  return counts;
}

void GeneralTapActivity::Initialize() {
  GeneralInteractActivity::Initialize();
  std::erase_if(tapObjects, [](const auto& thing) { return !thing; });
  remainingCorrectTapCount = 0;
  for (const auto& thing : tapObjects) {
    thing->Setup(Bind(this, &GeneralTapActivity::OnObjectTap));
    if (thing->correct && thing->tapChecker) ++remainingCorrectTapCount;
  }
  if (overrideCorrectTapCount > 0)
    remainingCorrectTapCount = std::min(remainingCorrectTapCount, overrideCorrectTapCount);
  correctMarkDic.clear();
}

void GeneralTapActivity::StartPractice() {
  GeneralInteractActivity::StartPractice();
  for (const auto& thing : tapObjects) thing->ToggleTapCount(true);
  if (!IsFinished() || !correctMarkDic.empty()) return;
  engine::log::Error("{} has no right thing that can be tapped", Object().Path());
  CheckRewardAndFinish();
}

void GeneralTapActivity::DoToggleEnable(bool enable) {
  GeneralInteractActivity::DoToggleEnable(enable);
  ToggleInteracts(enable);
  for (const auto& object : objectsToActive) object->SetActive(enable);
}

void GeneralTapActivity::ToggleInteracts(bool on) {
  for (const auto& thing : tapObjects) thing->ToggleEnable(on);
}

// A tap.

std::size_t GeneralTapActivity::IndexOf(const GeneralTapObject& tapObject) const {
  return static_cast<std::size_t>(std::find(tapObjects.begin(), tapObjects.end(), &tapObject) - tapObjects.begin());
}

void GeneralTapActivity::OnObjectTap(GeneralTapObject& tapObject) {
  if (!allowTap) return tapObject.ForgetTap();
  DoAnyInteract();
  if (tapObject.IsTriggered()) return DoWrongInteract();

  tapObject.ToggleEnable(false);
  tapObject.ToggleHint(false);
  tapObject.ToggleUIHint(false);
  correctMarkDic[IndexOf(tapObject)] = tapObject.correct;
  float speaks = 0;
  if (tapObject.correct) {
    CountCorrectTap(tapObject);
  } else {
    DoWrongInteract();
    speaks = OnWrongObjectTapped(tapObject);
    AskAfterMistake();
  }
  if (disableTapWhileInteracting) ToggleAllowInteract(false);
  ++waitForInteractFinishCount;
  tapObject.StartInteract(Bind(this, [this, speaks](Core::FinishListener& thing) {
    OnInteractFinished(static_cast<GeneralTapObject&>(thing), speaks);
  }));
}

void GeneralTapActivity::CountCorrectTap(GeneralTapObject& tapObject) {
  DoCorrectInteract();
  remainingCorrectTapCount = tapOneFinish ? 0 : remainingCorrectTapCount - 1;
  DoOnCorrectTapSpecialLogic(static_cast<int>(IndexOf(tapObject)));
  if (!IsFinished()) return;
  SendActivityFinish();
  ToggleBasicHint(false);
  for (const auto& thing : tapObjects) thing->ToggleTapCount(false);
}

float GeneralTapActivity::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  AnswersTaps* answerer = Answerer();
  return answerer ? answerer->OnWrongObjectTapped(tapObject) : 0;
}

void GeneralTapActivity::OnInteractFinished(GeneralTapObject& tapObject, float speaks) {
  if (disableTapWhileInteracting && !IsFinished()) ToggleAllowInteract(true);
  if (tapObject.correct) return OnCorrectObjectTapped(tapObject);
  if (puffWrongObject) Start(PuffAfter(&tapObject, speaks));
  OnTapAnswered();
}

void GeneralTapActivity::OnCorrectObjectTapped(GeneralTapObject& tapObject) {
  if (IsFinished()) SendCompEvent(Core::CompEvent::PracticeEnd);
  AnswersTaps* answerer = Answerer();
  if (!answerer) return OnTapAnswered();
  answerer->OnCorrectObjectTapped(tapObject, IsFinished(), Bind(this, &GeneralTapActivity::OnTapAnswered));
}

void GeneralTapActivity::OnTapAnswered() {
  if (--waitForInteractFinishCount == 0 && IsFinished()) FinishLogicThenReward();
}

engine::Routine GeneralTapActivity::PuffAfter(engine::Ref<GeneralTapObject> tapObject, float seconds) {
  if (seconds > 0) {
    tapObject->PlayWrongEffect(false);
    co_await engine::Seconds(seconds);
    if (IsFinished() || !tapObject->IsTriggered()) co_return;  // solved meanwhile, or the next question has started
  }
  PlayPuffObject(*tapObject);
}

void GeneralTapActivity::PlayPuffObject(GeneralTapObject& tapObject) {
  LessonUtils* stage = LessonUtils::Instance();
  if (stage && tapObject.Object().IsActiveInScene()) {
    stage->PlaySmokeEffectAt(tapObject.GetTransform().Position() - glm::vec3(0, 0, 1), 0.3f);
  }
  tapObject.PlayWrongEffect(true);
}

void GeneralTapActivity::DoCorrectInteract() {
  LKAnalytics::ActivityMarkRight();
  GeneralInteractActivity::DoCorrectInteract();
  const std::string own =
      isTeachingBoardActivity ? "IG_SFX_TapRightBoard" : Core::SoundNameConst::MultipleChoiceCorrect;
  if (own != correctSound) PlayOnStage(own);
}

void GeneralTapActivity::DoWrongInteract() {
  LKAnalytics::ActivityMarkWrong();
  GeneralInteractActivity::DoWrongInteract();
  PlayOnStage(isTeachingBoardActivity ? "IG_SFX_TapWrongBoard" : Core::SoundNameConst::MultipleChoiceWrong);
}

// The result.

float GeneralTapActivity::GetScore() {
  const auto [right, wrong] = TapCounts::Report(correctMarkDic);
  return static_cast<float>(right) / static_cast<float>(std::max(right + wrong, 1));
}

int GeneralTapActivity::GetStarNum() {
  const std::optional<int> stars = Answerer() ? Answerer()->GetStarNum(correctMarkDic) : std::nullopt;
  return stars ? *stars : GeneralInteractActivity::GetStarNum();
}

// Hints.

std::optional<Core::NextMove> GeneralTapActivity::FindNextMove() const {
  return IsFinished() ? std::nullopt : GeneralTapObject::NextOf(tapObjects);
}

int GeneralTapActivity::AsksBeforeShowing() const { return GeneralTapObject::AnyWrong(tapObjects); }

void GeneralTapActivity::ToggleAllowInteract(bool allow) {
  allowTap = allow;
  ToggleBasicHint(allow);
}

void GeneralTapActivity::ToggleBasicHint(bool on) {
  for (const auto& thing : tapObjects) {
    thing->ToggleHint(on);
    if (showUIHint) thing->ToggleUIHint(on);
  }
}

void GeneralTapActivity::ShowInteractHint() {
  for (int turn = 0; const auto& thing : tapObjects) {
    if (!thing->IsTriggered()) thing->ShowBounce(0.1 * turn++);
  }
}

engine::Routine GeneralTapActivity::AutoFinishFlow() {
  co_await engine::NextFrame();
  for (const auto& thing : std::vector(tapObjects)) {
    if (!thing->correct || thing->IsTriggered()) continue;
    co_await Inkleaf::WaitForCallback([this, &thing](engine::Callback<> done) {
      thing->StartInteract(Bind(this, [done](Core::FinishListener&) { done(); }));
    });
  }
  FinishWithTransition();
}

}  // namespace ZM::LK::Lesson
