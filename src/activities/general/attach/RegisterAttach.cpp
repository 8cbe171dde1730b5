#include "activities/general/attach/AttachInjecters.h"
#include "activities/general/attach/Carried.h"
#include "activities/general/attach/ExchangeDragItemBehaviour.h"
#include "activities/general/attach/TrashAttachActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterAttach() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson;
  using namespace ZM::LK::Lesson::DataInjecterNS;
  engine::RegisterClasses<Carried, LessonAttachArea, LessonAttachArea2, GeneralAttachActivity, TrashDragItem,
                          TrashAttachArea, TrashAttachActivity, AttachDataInjecter, CustomAttachInjecter,
                          CustomAttachPlayCombineInjecter, MagicHatInjecter, ExchangeDragItemBehaviour>();
}
