#include "activities/speaking/base/GeneralVoiceActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "speech/stars/SpokenAnswer.h"
#include "speech/stars/VoiceStar.h"

#include <ranges>

namespace Inkleaf {

using ZM::LK::Core::PlayChain;

void GeneralVoiceActivity::Initialize() {
  RecordComponentActivity::Initialize();
  // The later ones first: a light that fades in and out with a recording has to be dark at the start.
  for (const VoiceTask& task : taskList | std::views::reverse) {
    for (const auto& chain : {task.OnEndRecord, task.OnStartRecord}) {
      if (chain) chain->DoInitialize();
    }
  }
  if (customBehavior) customBehavior->DoInitialize();
}

void GeneralVoiceActivity::StartPractice() {
  RecordComponentActivity::StartPractice();
  asking = Start(Ask());
}

engine::Routine GeneralVoiceActivity::Ask() {
  co_await engine::Seconds(ZM::LK::Core::ActivitySoundManager::Play(questionSound));
  co_await PlayChain(customBehavior);
  for (VoiceTask& task : taskList) {
    co_await PlayChain(task.OnStartRecord);
    co_await Listen({.keywords = task.scoreStandard.keywords,
                     .scoreCallback = engine::Bind(this, &GeneralVoiceActivity::OnScoreCallback),
                     .checkCanPassCallback = [this, &task] { return StarsFor(task) > 1; },
                     .retryTime = 1,
                     .timeOut = defaultRecordTime});
    task.starNum = StarsFor(task);
    co_await PlayChain(task.OnEndRecord);
  }
  CheckRewardAndFinish();
}

int GeneralVoiceActivity::StarsFor(const VoiceTask& task) const {
  return VoiceStar::GetStarNum(task.ScoreCallback, task.scoreCallback2, recordComponent->keywordHitDict,
                               recordComponent->readingTime);
}

void GeneralVoiceActivity::OnScoreCallback(const KeywordHits&, float) {
  if (GetScore() >= 0.99f) EndListening();
}

std::string GeneralVoiceActivity::SpokenQuestion() const { return TextOrWords("", questionSound); }

float GeneralVoiceActivity::GetScore() {
  const KeywordHits& hits = recordComponent->keywordHitDict;
  if (hits.empty()) return 0;
  return static_cast<float>(VoiceStar::SpokenAnswer(hits, 0).Said()) / static_cast<float>(hits.size());
}

}  // namespace Inkleaf
