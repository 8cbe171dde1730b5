#include "activities/games/choice/DragChoiceActivity.h"
#include "activities/games/choice/LKInteractionUIMCQ.h"
#include "activities/games/choice/MCQActivities.h"
#include "activities/games/choice/VideoAttachGameActivity.h"
#include "activities/games/choice/VideoChoiceActivity.h"
#include "activities/general/parts/CheckPoint.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/parts/QuestionTargetView.h"
#include "common/effects/EffectPlayer.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/TeachHintBehavior.h"
#include "lesson/strokes/SVGCharacterCreator.h"

void RegisterChoice() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  using namespace Activity::MCQ;
  engine::RegisterClasses<DragChoiceActivity, CombineCharacterActivity, VideoChoiceActivity, VideoAttachGameActivity,
                          MCQActivity, VideoMCQActivity, PracticeMCQActivity, LKInteractionUIMCQ,
                          LKInteractionUIMCQFullScreen, LKInteractionUIMCQPartialScreen, QuizActivity>();
}
