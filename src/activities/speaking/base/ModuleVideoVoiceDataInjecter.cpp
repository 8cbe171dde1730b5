#include "activities/speaking/base/ModuleVideoVoiceDataInjecter.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf {

using namespace ZM::LK::Core;

void ModuleVideoVoiceDataInjecter::Read(const KeyWordTalkLessonModule& module) {
  const PictureFeedback& answer = module.feedbackData;
  questionPic->SetPicture(module.questionData.pic);
  promptSound = module.promptSound;
  feedbackData.feedbackSound = answer.feedbackSound ? answer.feedbackSound : promptSound;
  feedbackData.feedbackText->SetText(TextOrWords(answer.feedbackText, feedbackData.feedbackSound));
  feedbackData.pic->SetPicture(answer.pic ? answer.pic : module.questionData.pic);
  const auto keywords = RegularExpressionHelper::SpliteStringBySymbol(TextOrWords(module.keyword, promptSound), U',');
  Object().Need<IVideoVoiceActivity>().SetUp(module, keywords);
}

engine::Routine ModuleVideoVoiceDataInjecter::ShowAnswer(engine::Callback<> callback) {
  GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  finishEffectPlayer->Play(0);
  co_await engine::Seconds(1);
  engine::Tween::MoveLocal(*originVisual, engine::Axis::X, -24, 0.3);
  engine::Tween::MoveLocal(*feedbackVisual, engine::Axis::X, 0, 0.3);
  co_await engine::Seconds(0.5);
  co_await engine::Seconds(ActivitySoundManager::Play(feedbackData.feedbackSound));
  callback();
}

}  // namespace Inkleaf
