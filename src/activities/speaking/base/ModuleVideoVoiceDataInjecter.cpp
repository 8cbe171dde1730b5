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
  questionPic->SetPicture(module.questionData.pic);
  feedbackData.feedbackSound = module.feedbackData.feedbackSound;
  feedbackData.feedbackText->SetText(TextOrWords(module.feedbackData.feedbackText, feedbackData.feedbackSound));
  feedbackData.pic->SetPicture(module.feedbackData.pic);
  promptSound = module.promptSound;
  const auto keywords = RegularExpressionHelper::SpliteStringBySymbol(module.keyword, U',');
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
