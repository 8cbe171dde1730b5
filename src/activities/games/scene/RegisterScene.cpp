#include "activities/games/scene/SceneActivities.h"
#include "activities/games/scene/SeekActivities.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/TeachHintBehavior.h"

void RegisterScene() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  engine::RegisterClasses<SceneSelectActivity, SceneMultiSelectActivity, SceneMatchActivity, ScenePickActivity,
                          SceneSeekActivity, VideoSeekActivity>();
}
