#include "activities/games/sort/AreaItemAttachActivity.h"
#include "activities/games/sort/MatchingActivities.h"
#include "activities/games/sort/StampMarkActivity.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/fields/RegisterClass.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/TeachHintBehavior.h"

void RegisterSort() {
  using namespace Inkleaf;
  using namespace ZM::LK::LessonModulize;
  using namespace ZM::LK::Lesson;
  using namespace Activity::StampMark;
  engine::RegisterClasses<AreaItemAttachActivity, RewardMatchingActivity, MatchingActivity, MatchingActivityCustomized,
                          TangramMatchingActivity, AttachDragItemBehaviour, StampDragItem, StampArea,
                          StampMarkActivity>();
}
