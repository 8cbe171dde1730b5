#include "activities/speaking/base/VideoVoiceActivity.h"

#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/scene/Time.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "speech/stars/VoiceStar.h"

namespace Inkleaf {

using engine::Routine;
using engine::Seconds;
using ZM::LK::Core::ActivitySoundManager;

void VideoVoiceActivity::SetUp(const KeyWordTalkLessonModule& module, const std::vector<std::string>& keywords) {
  data.QuestionText = module.questionData.questionText;
  data.QuestionSound = module.questionData.questionSound;
  data.PromptSound = module.promptSound;
  data.RewardSound = module.feedbackData.feedbackSound;
  if (!scoreStandard.keywords.empty()) return;
  scoreStandard.keywords = keywords;
  std::erase(scoreStandard.keywords, "");
}

void VideoVoiceActivity::Initialize() {
  RecordComponentActivity::Initialize();
  data.ShowOn(text.Get(), voiceButton.Get(), picture.Get());
  if (Trigger) Trigger->DoInitialize();
}

void VideoVoiceActivity::StartPractice() {
  RecordComponentActivity::StartPractice();
  RewardSystem::Instance().ShowRewardBar();
  asking = Start(Ask());
}

Routine VideoVoiceActivity::Ask() {
  co_await Seconds(voiceButton ? voiceButton->PlaySound() : ActivitySoundManager::Play(data.QuestionSound));
  KeywordHits heard;  // what was said in the first try still counts in the second
  for (const bool first : {true, false}) {
    co_await Listen({.keywords = scoreStandard.keywords, .timeOut = microphoneTimeOut});
    for (const auto& [word, hits] : recordComponent->keywordHitDict) heard[word] += hits;
    starVoiceStar =
        std::max(VoiceStar::GetStarNum(StarCallback, starCallback2, heard, recordComponent->readingTime), 1);
    if (starVoiceStar > 1 || !first) break;
    co_await Seconds(data.PromptSound ? ActivitySoundManager::Play(data.PromptSound)
                                      : ActivitySoundManager::PlaySound("Fenno_Nagetive"));
  }
  if (recordComponent->microphone) recordComponent->microphone->Hide();
  co_await CorFinishLogic();
}

Routine VideoVoiceActivity::CorFinishLogic() {
  SendCompEvent(CompEvent::PracticeEnd);
  if (!dataInjecter) {
    const double end = engine::Time::Now() + std::min(ActivitySoundManager::Play(data.RewardSound), 20.f);
    if (data.RewardSound) co_await Seconds(0.5);
    co_await ZM::LK::Core::PlayChain(Trigger);
    co_await Seconds(end - engine::Time::Now());
  }
  FinishLogicThenReward();
}

}  // namespace Inkleaf
