#include "activities/general/base/QuestionDataInjecter.h"
#include "activities/general/parts/CheckPoint.h"
#include "activities/general/seek/FindThemOutDataInjecter.h"
#include "activities/general/seek/NameTag.h"
#include "activities/general/seek/SeekGame.h"
#include "activities/general/tap/VideoMCQInjecter.h"
#include "common/effects/EffectPlayer.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/practice/TeachHintBehavior.h"

void RegisterTap() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson;
  using namespace DataInjecterNS;
  engine::RegisterClasses<GeneralTapObject, GeneralTapActivity, MCQInjecter, CenterShowMcqInjecter, VideoMCQInjecter,
                          QuestionDataInjecter, LessonModulize::FindThemOutDataInjecter, TapGame::SeekGame, NameTag>();
}
