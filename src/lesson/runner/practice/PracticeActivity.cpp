#include "lesson/runner/practice/PracticeActivity.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "common/tasks/WaitForCallback.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/input/Touches.h"
#include "engine/scene/World.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/practice/ExerciseRecord.h"
#include "lesson/runner/practice/FirstTimeFlag.h"
#include "lesson/runner/practice/HelpingHand.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/LessonUtilsHolder.h"
#include "lesson/stage/background/PracticeBackgroundUtils.h"
#include "lesson/stage/covers/Transition.h"

#include <cmath>

namespace Inkleaf {

using engine::Bind;
using engine::Callback;
using engine::Routine;
using engine::Tween;
using ::LK::Core::LKCourseExerciseData;
using ::LK::Core::LKDataManager;
using ::LK::Core::LKProgressDataManager;
using ZM::LK::Core::LessonUtils;
using ZM::LK::Core::PlayChain;
using ZM::LK::Core::Transition;

namespace {
constexpr double kFadeSeconds = 0.3;
}  // namespace

/// Sets the engine's multi-touch switch, and restores it when destroyed.
class PracticeActivity::MultiTouchHold {
 public:
  explicit MultiTouchHold(bool on) { engine::Touches::SetMultiTouch(on); }
  ~MultiTouchHold() {
    if (engine::World::IsRunning()) engine::Touches::SetMultiTouch(before);
  }

 private:
  bool before = engine::Touches::IsMultiTouch();
};

PracticeActivity::PracticeActivity() = default;
PracticeActivity::~PracticeActivity() = default;

// Before the task begins.

void PracticeActivity::Initialize() {
  LKAnalytics::ActionExerciseStart(CurrentExerciseId());
  ToggleVisual(false);
  dataInjecter = Object().Get<DataInjecter>();
  if (dataInjecter) dataInjecter->Inject(*this);
  CreateExtraSceneObject();
  help = &HelpingHand::For(*this);
  AddExtralChildCompnent(Object());
  if (onEndPractice) onEndPractice->DoInitialize();
  if (onStartPractice) onStartPractice->DoInitialize();
}

void PracticeActivity::AddExtralChildCompnent(engine::SceneObject& extra) {
  for (ActivityChildComponent* child : extra.GetAllBelow<ActivityChildComponent>(engine::Include::Inactive)) {
    if (std::find(childComponentList.begin(), childComponentList.end(), child) != childComponentList.end()) continue;
    childComponentList.emplace_back(child);
    // Initialising the content mover hides the content, and only sliding in shows it again.
    if (playContentIn || child != contentInOut.Get()) child->Initialize(Bind(this, &PracticeActivity::SendCompEvent));
  }
}

void PracticeActivity::SendCompEvent(CompEvent event) {
  for (const auto& child : std::vector(childComponentList)) {
    if (child) child->HandleCompEvent(event);
  }
}

void PracticeActivity::DoToggleEnable(bool enable) {
  allowInteract = enable;
  for (const auto& child : std::vector(childComponentList)) {
    if (child) child->ToggleEnable(enable);
  }
}

void PracticeActivity::ToggleVisual(bool enable) {
  if (visual) visual->SetActive(enable);
}

const LessonModule* PracticeActivity::Module() const {
  for (const auto* reader : Object().GetAll<ILessonModuleReader>()) {
    if (reader->GetLessonModule()) return reader->GetLessonModule();
  }
  return nullptr;
}

// Coming onto the stage.

void PracticeActivity::DoStart() {
  if (skipActivity) return DoFinish();
  step = Step::Before;
  firstQuestionIndex = LKDataManager::Instance().CurrentQuestionIndex();
  Run(Enter());
}

void PracticeActivity::PassOver() {
  if (doReward || uploadData) PassOverQuestion();
  PracticeActivity::DoFinish();  // not an override, which may need what Initialize hasn't made
}

void PracticeActivity::Run(Routine part) {
  flow.Stop();
  const int number = ++flowsBegun;
  engine::RoutineHandle started = Start(LeaveOnError(std::move(part)));
  if (number == flowsBegun) flow = started;  // otherwise the part has already started the next one
}

Routine PracticeActivity::LeaveOnError(Routine part) {
  try {
    co_await std::move(part);
  } catch (...) {
    engine::ReportError(this);
    GiveUp();
  }
}

/// Called for routines started by the game; the parts of the flow catch their own errors.
void PracticeActivity::OnRoutineFailed() {
  CallAfter(0, Bind(this, [this] {  // later, since it may have failed within StartPractice
              if (step != Step::Practice) return;
              StopRoutines();
              GiveUp();
            }));
}

void PracticeActivity::GiveUp() {
  if (step == Step::Gone) return;
  RewardSystem::Instance().HideRewardBar();
  if (LKDataManager& data = LKDataManager::Instance(); doReward || uploadData) {  // the next exercises keep their ids
    data.SetCurrentQuestionIndex(std::max(data.CurrentQuestionIndex(), firstQuestionIndex + 1));
  }
  End();
}

Routine PracticeActivity::Enter() {
  multiTouch.reset();
  multiTouch = std::make_unique<MultiTouchHold>(allowMultiTouch);
  ToggleVisual(true);
  if (fadesInAndOut && visual) {
    visual->GetOrAdd<engine::Fade>().alpha = 0;
    Tween::Fade(*visual, 1, kFadeSeconds);
  }
  if (auto* background = Object().Get<ZM::LK::Core::PracticeBackgroundUtils>()) background->ChangeBackground();
  if (doReward) {
    RewardSystem::Instance().ShowRewardBar();
  } else {
    RewardSystem::Instance().HideRewardBar();
  }

  if (Transition* cover = Transition::GetCurrentInstance(); cover && cover->IsTransitionIn()) {
    co_await WaitForCallback([cover](Callback<> done) { cover->PlayTransitionOut(done); });
  }
  if (playContentIn) co_await PlayContentIn();
  co_await PlayChain(onStartPractice);
  StartPractice();
}

Routine PracticeActivity::PlayContentIn() {
  if (contentInOut) co_await contentInOut->PlayMoveIn();
}

void PracticeActivity::StartPractice() {
  step = Step::Practice;
  practiceStartTime = engine::Time::UnscaledNow();
  LKLogger::Log(fmt::format("practice start time: {}", *practiceStartTime));
  RefreshLessonModuleName();
  SkipStack::Instance().Register(*this);
  BeginQuestion();
  SendCompEvent(CompEvent::PracticeStart);
  if (dataInjecter) dataInjecter->OnStartPractice();
}

void PracticeActivity::RefreshLessonModuleName() const {
  std::string& label = SkipStack::Instance().currentLessonModuleName;
  const LKDataManager& data = LKDataManager::Instance();
  label.clear();
  if (!Module() || !data.currentCourseTaskInfo) return;
  label = fmt::format("Day{}_{}-{}", data.currentCourseInfo ? std::to_string(data.currentCourseInfo->index + 1) : "",
                      data.currentCourseTaskInfo->taskName, Module()->ActivityName());
}

// Help for the child.

void PracticeActivity::BeginQuestion() {
  if (help) help->Begin();
  if (teachesAfter >= 0) TeachAfter(teachesAfter);
}

float PracticeActivity::AskAgain() {
  for (const auto& child : std::vector(childComponentList)) {
    if (const float length = child && child->IsRunning() ? child->AskAgain() : 0; length > 0) return length;
  }
  return 0;
}

void PracticeActivity::TeachAfter(float seconds) {
  if (help) help->TeachAfter(seconds);
}

void PracticeActivity::AskAfterMistake() {
  if (help) help->AskAfterMistake();
}

// The end of the practice.

void PracticeActivity::FinishLogicThenReward() {
  if (!dataInjecter) return CheckRewardAndFinish();
  dataInjecter->OnFinishLogic(Bind(this, &PracticeActivity::CheckRewardAndFinish));
}

void PracticeActivity::Skip(SkippableType) { step == Step::Offer ? ChooseFinish() : CheckRewardAndFinish(); }

void PracticeActivity::CheckRewardAndFinish() {
  if (step != Step::Before && step != Step::Practice) return;
  step = Step::Reward;
  Run(EndPractice());
}

Routine PracticeActivity::EndPractice() {
  SendCompEvent(CompEvent::PracticeEnd);
  if (doReward || uploadData) UploadActivityData();
  if (dataInjecter) co_await WaitForCallback([this](Callback<> done) { dataInjecter->OnEndPractice(done); });
  co_await PlayChain(onEndPractice);
  if (doReward) co_return co_await RewardWithStars();

  MarkDone();
  if (uploadData) LKDataManager::Instance().QuestionIndexMoveNext();
  if (LessonUtils* stage = LessonUtils::Instance()) co_await stage->PlayReward({}, 2);
  FinishWithTransition();
}

int PracticeActivity::GetStarNum() {
  float three = 1, two = 0.5f;
  if (rewardJudgeType == RewardJudge::Custom) three = scoreJudgeValueA, two = scoreJudgeValueB;
  if (rewardJudgeType == RewardJudge::Jigsaw) three = 0.25f, two = 0;
  if (rewardJudgeType == RewardJudge::Voice) two = 0.6f;
  const float score = GetScore();
  LKLogger::Log(fmt::format("score: {} three stars: {} two stars: {}", score, three, two));
  return score >= three ? 3 : score >= two ? 2 : 1;
}

void PracticeActivity::UploadActivityData() {
  const LKDataManager& data = LKDataManager::Instance();
  if (!data.currentCourseInfo || !data.currentCourseTaskInfo) return;  // played outside of any course
  const LKCourseExerciseData record = GetUpLoadData(data.CurrentQuestionIndex());
  LKLogger::Log(fmt::format("practice finish time:{} time spent:{}", engine::Time::UnscaledNow(), record.totalTime));
  const bool wantsVoice = Module() ? Module()->GetFlags().uploadVoiceData : IsVoiceActivity();
  std::vector<std::uint8_t> voice = wantsVoice ? GetVoiceData() : std::vector<std::uint8_t>();
  // Where a tester has skipped the step, a missing recording is no fault.
  if (wantsVoice && !(voice.empty() && SkipStack::Instance().WasSkipped(*this))) {
    LKProgressDataManager::UploadVoiceExerciseData(record, std::move(voice));
  } else {
    LKProgressDataManager::UploadCourseExerciseData(record);
  }
}

LKCourseExerciseData PracticeActivity::GetUpLoadData(int questionIndex) {
  const auto withoutStars = [](const auto& flags) { return !flags.doReward && flags.uploadData; };
  LKCourseExerciseData record = MakeExerciseRecord(questionIndex, practiceStartTime);
  record.numOfStars = withoutStars(*this) || (Module() && withoutStars(Module()->GetFlags())) ? 0 : GetStarNum();
  record.voiceTime = static_cast<int>(std::ceil(voiceTime));
  record.question = SpokenQuestion();
  return record;
}

// Stars, and the offer to play again.

Routine PracticeActivity::RewardWithStars() {
  using State = RewardSystem::StopAnimState;
  RewardSystem& rewards = RewardSystem::Instance();
  const int stars = GetStarNum();
  co_await rewards.StartRewardAnimation(stars, rewardShowZumo, version);

  if (retryOffer != RetryOffer::None) {
    co_await rewards.PlayZumoJumpOut(rewardShowZumo);
    step = Step::Offer;
    ShowRetryUI();
    co_await engine::Until([this] { return step != Step::Offer; });
  }
  if (step == Step::Restart) {
    if (auto* stage = LessonUtils::Instance()) stage->darkMask->Show();  // or the stage is bright until the clock comes
    co_await rewards.FinishRewardAnimation(State::Retry);
    rewards.RevertCorrectNum(stars);
    co_return co_await RestartGame();
  }
  co_await rewards.FinishRewardAnimation(step == Step::Finish ? State::Finish : State::Normal);
  rewards.SetRewardData();
  FinishWithTransition();
}

void PracticeActivity::ShowRetryUI() {
  LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return ChooseFinish();
  stage->onFinishButtonTap = Bind(this, &PracticeActivity::ChooseFinish);
  stage->onRestartButtonTap = Bind(this, &PracticeActivity::ChooseRestart);
  if (retryOffer == RetryOffer::FinishOrRestart) {
    stage->ShowFinishAndRestartUI();
  } else {
    stage->ShowFinishUI();
  }
}

void PracticeActivity::ChooseFinish() {
  if (step != Step::Offer) return;
  LKLogger::Log("on finish button tap");
  EndOffer(Step::Finish);
  MarkDone();
}

void PracticeActivity::ChooseRestart() {
  if (step == Step::Offer) EndOffer(Step::Restart);
}

void PracticeActivity::EndOffer(Step chosen) {
  step = chosen;
  if (LessonUtils* stage = LessonUtils::Instance()) stage->HideFinishUI();
}

Routine PracticeActivity::RestartGame() {
  constexpr double untilClockStands = 0.7;
  const engine::RoutineHandle clock = RewardSystem::PlayRestartGameClockAnim();
  co_await engine::Seconds(untilClockStands);
  ResetGame();
  if (contentInOut) contentInOut->Hide();  // it slides in again
  co_await clock;
  co_await CorDoRestart();
}

Routine PracticeActivity::CorDoRestart() {
  step = Step::Before;
  co_await PlayContentIn();
  co_await PlayChain(onStartPractice);
  StartPractice();
}

// The flag for the first time.

FirstTimeFlag PracticeActivity::FirstTime() const {
  return {Module() ? std::string_view(Module()->activityType) : "", Class().ShortName()};
}

bool PracticeActivity::IsFirstTimeDoActivity() { return keepsFirstTimeFlag && FirstTime().IsFirstTime(); }

void PracticeActivity::SetAlreadyDoActivity() {
  if (keepsFirstTimeFlag) FirstTime().SetDone();
}

void PracticeActivity::MarkDone() { dataInjecter ? dataInjecter->SetAlreadyDoActivity() : SetAlreadyDoActivity(); }

// Leaving the stage.

void PracticeActivity::FinishWithTransition() {
  if (step == Step::Leaving || step == Step::Gone) return;
  step = Step::Leaving;
  SkipStack::Instance().Unregister(*this);
  Run(Leave());
}

Routine PracticeActivity::Leave() {
  if (playContentOut && contentInOut) co_await contentInOut->PlayMoveOut();
  if (fadesInAndOut && visual) co_await Tween::Fade(*visual, 0, kFadeSeconds);
  const Callback<> covered = Bind(this, &PracticeActivity::End);
  Transition* cover = Transition::GetCurrentInstance();
  if (FinishWithTransitionIn && FinishWithZumoHead && utilsHolder) {
    utilsHolder->ChangeBackground(covered, ZM::LK::Core::CameraTransitionType::ZumoHead);
  } else if (FinishWithTransitionIn && cover) {
    cover->PlayTransitionIn(covered);
  } else {
    covered();
  }
}

void PracticeActivity::End() {
  try {
    OnTransitionIn();
  } catch (...) {
    engine::ReportError(this);
    if (step != Step::Gone) PracticeActivity::OnTransitionIn();
  }
}

void PracticeActivity::OnTransitionIn() {
  ToggleVisual(false);
  DoFinish();
}

void PracticeActivity::DoFinish() {
  step = Step::Gone;
  SkipStack::Instance().Unregister(*this);
  multiTouch.reset();
  UtilsHolderActivity::DoFinish();
}

void TriggerPracticeActivity::Initialize() {
  doReward = uploadData = false;
  PracticeActivity::Initialize();
}

void TriggerPracticeActivity::StartPractice() {
  PracticeActivity::StartPractice();
  DoFinish();
}

}  // namespace Inkleaf
