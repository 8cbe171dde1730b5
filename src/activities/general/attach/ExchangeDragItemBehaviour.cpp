#include "activities/general/attach/ExchangeDragItemBehaviour.h"

#include "engine/base/Log.h"

namespace ZM::LK::Lesson {

void ExchangeDragItemBehaviour::StartInteract(FinishCallback) {
  engine::log::Message("call ExchangeDragItemBehaviour");
  engine::SceneObject* slot = Object().Parent();
  if (!slot || !orgPos) return;
  engine::log::Message("parent tranform:{}", slot->Name());
  Object().SetAsLastSibling();
  engine::SceneObject& lying = *slot->Children().front();
  auto* item = lying.Get<LessonDragItem>();
  if (&lying == &Object() || !item) return;
  engine::log::Message("the exchanged item:{}", lying.Name());
  lying.SetParent(orgPos.Get());
  item->orgPos = orgPos;
  item->MoveTo(Inkleaf::TransformInfo(*orgPos), engine::Bind(item, [item] {
                 if (auto* activity = item->Object().GetAbove<HearsItemDrags>())
                   activity->HandleItemDragEvent(*item, false);
               }));
}

}  // namespace ZM::LK::Lesson
