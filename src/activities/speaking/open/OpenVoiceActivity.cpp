#include "activities/speaking/open/OpenVoiceActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/open/ModulizeOpenVoiceDataInjecter.h"
#include "analytics/LKAnalytics.h"
#include "engine/scene/Time.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "speech/stars/VoiceStar.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;

void OpenVoiceActivity::Setup(const OpenVoiceQuestion& given) {
  ExtraUI extra = *this;
  extra.TakeExtraUI(given);
  static_cast<OpenVoiceQuestion&>(*this) = given;
  static_cast<ExtraUI&>(*this) = extra;
}

void OpenVoiceActivity::Setup(const StickAndTalkLessonModule& module) {
  question = module.questionText;
  questionSound = module.questionSound;
  rewardSound = module.feedbackSound;
  background = module.backgroundPic;
}

void OpenVoiceActivity::SetupForOpenVoicePart(const StickAndTalkLessonModule& module) {
  Setup(module);
  question = module.openVoiceQuestionText;
  questionSound = module.openVoiceQuestionSound;
  ShowQuestion();
}

std::string OpenVoiceActivity::SpokenQuestion() const { return TextOrWords(question, questionSound); }

void OpenVoiceActivity::ShowQuestion() {
  const std::string words = SpokenQuestion();
  if (questionText) questionText->SetText(words);
  if (questionSceneObject) questionSceneObject->SetActive(!words.empty());
  if (voiceButton) voiceButton->SetSoundInfo(questionSound);
}

void OpenVoiceActivity::Initialize() {
  RecordComponentActivity::Initialize();
  using Self = OpenVoiceActivity;
  for (const auto& [key, tapped] : {std::pair(recordButton, &Self::OnRecordButtonTap),
                                    {stopButton, &Self::OnStopButtonTap},
                                    {finishButton, &Self::OnFinishButtonTap},
                                    {retryButton, &Self::OnRetryButtonTap},
                                    {playRecordButton, &Self::OnPlayRecordButtonTap}}) {
    if (!key) continue;
    key->Setup();
    key->OnTap.Add(this, [this, tapped](const TapInfo&) {
      if (IsPractising()) (this->*tapped)();
    });
  }
  if (picture && background) picture->SetPicture(background);
  ShowQuestion();
  Show(Screen::Question);
}

void OpenVoiceActivity::Show(Screen next) {
  screen = next;
  const bool recording = screen == Screen::Recording;
  if (recordView) recordView->SetActive(screen == Screen::Question || recording);
  if (recordButton) recordButton->Object().SetActive(screen == Screen::Question);
  if (stopButton) stopButton->Object().SetActive(recording);
  if (soundWave) soundWave->SetActive(recording);
  if (finishView) finishView->SetActive(screen == Screen::Recorded);
  painting.Stop();
  if (recording) painting = Start(PaintVoice());
}

ModulizeOpenVoiceDataInjecter* OpenVoiceActivity::Cards() const {
  return dynamic_cast<ModulizeOpenVoiceDataInjecter*>(dataInjecter.Get());
}

// The question.

void OpenVoiceActivity::DoStart() {
  if (picture) PlaceExtraUI(*this, picture->Object());
  RecordComponentActivity::DoStart();
}

void OpenVoiceActivity::StartPractice() {
  RecordComponentActivity::StartPractice();
  voiceTime = 0;
  Show(Screen::Question);
  asking = Start(StartCountDownTime(PlayQuestionSound()));
}

Routine OpenVoiceActivity::StartCountDownTime(float questionLength) {
  co_await Seconds(questionLength);
  if (Cards()) {
    co_await Seconds(5);
    PlayQuestionSound();
  }
  co_await Seconds(10);
  ActivitySoundManager::Play(promptSound);
}

// The answer.

void OpenVoiceActivity::OnRecordButtonTap() {
  if (screen == Screen::Recording) return;
  asking.Stop();
  if (promptSound) ActivitySoundManager::StopSound(promptSound->name);
  StartRecord();
}

void OpenVoiceActivity::StartRecord() {
  Show(Screen::Recording);
  startRecordTime = Time::Now();
  voiceStartTime = Time::UnscaledNow();
  RecordComponent::Reading reading{.keywords = scoreStandard.keywords,
                                   .onFinish = Bind(this, &OpenVoiceActivity::OnFinish),
                                   .onTimeOut = Bind(this, &OpenVoiceActivity::StopRecord),
                                   .timeOut = defaultRecordTime};
  if (Cards()) reading.scoreCallback = Bind(Cards(), &ModulizeOpenVoiceDataInjecter::OnScoreCallback);
  recordComponent->StartRead(std::move(reading));
}

Routine OpenVoiceActivity::PaintVoice() {
  for (bool loud = false;; loud = !loud) {
    for (const auto& animator : soundWaveAnim) animator->Play(loud ? "Shaking" : "Idle", -1);
    if (loud) co_await Seconds(0.5);
    co_await Until([&] { return recordComponent->IsVolumeHigh() != loud; });
  }
}

void OpenVoiceActivity::OnStopButtonTap() {
  if (Time::Now() >= startRecordTime + 1) StopRecord();
}

void OpenVoiceActivity::StopRecord() {
  if (screen != Screen::Recording) return;
  voiceTime = Time::UnscaledNow() - voiceStartTime;
  if (recordTimeText) recordTimeText->SetText(fmt::format("{:.0f}″", Time::Now() - startRecordTime));
  Show(Screen::Recorded);
  recordComponent->EndRead();
  TeachAfter(3);
}

// Hear it, say it again, or go on.

void OpenVoiceActivity::OnPlayRecordButtonTap() {
  if (Cards()) Cards()->OnPlayRecordButtonTap();
  PlayRecording();
}

void OpenVoiceActivity::PlayRecording(bool whole) {
  LKAnalytics::LogPlayRecord(Object().Name());
  ChangeRecordView(true);
  recordComponent->PlayRecording(Bind(this, [this] { ChangeRecordView(false); }), whole);
}

void OpenVoiceActivity::StopPlayRecording() {
  recordComponent->StopPlayRecording();
  ChangeRecordView(false);
}

void OpenVoiceActivity::ChangeRecordView(bool on) {
  auto* recordSound = playRecordButton ? playRecordButton->Object().GetBelow<SVGAnimator>(Include::Inactive) : nullptr;
  if (!recordSound) return;
  recordSound->ResetToStart();
  if (on) {
    recordSound->Play();
  } else {
    recordSound->Stop();
  }
}

void OpenVoiceActivity::OnRetryButtonTap() {
  StopPlayRecording();
  StartRecord();
}

void OpenVoiceActivity::OnFinishButtonTap() {
  StopPlayRecording();
  Show(Screen::Over);
  asking = Start(CorFinishLogic());
}

Routine OpenVoiceActivity::CorFinishLogic() {
  SendCompEvent(CompEvent::PracticeEnd);
  if (!dataInjecter) co_await Seconds(ActivitySoundManager::Play(rewardSound));
  FinishLogicThenReward();
}

void OpenVoiceActivity::CheckRewardAndFinish() {
  StopPlayRecording();
  Show(Screen::Over);
  RecordComponentActivity::CheckRewardAndFinish();
}

int OpenVoiceActivity::GetStarNum() {
  if (Cards()) return Cards()->GetStarNum();
  const RecordComponent& heard = *recordComponent;
  return std::max(VoiceStar::GetStarNum(scoreCallback, scoreCallback2, heard.keywordHitDict, heard.readingTime), 1);
}

}  // namespace Inkleaf
