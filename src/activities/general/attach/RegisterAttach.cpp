#include "activities/general/RegisterGeneralActivities.h"
#include "activities/general/attach/AttachInjecters.h"
#include "activities/general/attach/Carried.h"
#include "activities/general/attach/TrashAttachActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterAttachActivities() {
  using namespace ZM::LK::Lesson;
  using namespace ZM::LK::Lesson::DataInjecterNS;
  engine::RegisterClasses<Carried, LessonAttachArea, LessonAttachArea2, GeneralAttachActivity, TrashDragItem,
                          TrashAttachArea, TrashAttachActivity, AttachDataInjecter, CustomAttachInjecter,
                          CustomAttachPlayCombineInjecter, MagicHatInjecter>();
}
