#include "app/schedule/WeekItem.h"

#include "common/objects/ObjectPool.h"
#include "engine/ui/Rectangle.h"

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

constexpr int kWeeksOnScreen = 3;

template <class T>
T& SpawnChild(const engine::Template& original, engine::SceneObject& slot) {
  engine::SceneObject& child = ObjectPool::Spawn(original.Prototype(), &slot);
  engine::Rectangle::Of(child).SetOffset({0, 0});
  return child.Need<T>();
}

}  // namespace

void WeekKnowledge::SetData(const WeekInfo& weekInfo) {
  weekNameText->text = weekInfo.weekName;
  weekKnowledgeText->text = weekInfo.weekKnowledge;
}

void WeekItem::SetData(WeekInfo& week) {
  weekInfo = &week;
  lessonItemList.reserve(lessonItemContainer.size());
  ObjectPool::CreatePool(scrollBookItemTemplate->Prototype(), kWeeksOnScreen);
  ObjectPool::CreatePool(lessonItemTemplate->Prototype(),
                         kWeeksOnScreen * static_cast<int>(lessonItemContainer.size()));
}

void WeekItem::CheckCreateAllChild(const CourseInfo* today) {
  if (scrollBookItem) return;
  scenery->SetActive(true);
  scrollBookItem = &SpawnChild<WeekKnowledge>(*scrollBookItemTemplate, *scrollerBookContainer);
  scrollBookItem->SetData(*weekInfo);
  for (std::size_t day = 0; day < std::min(lessonItemContainer.size(), weekInfo->courseList.size()); ++day) {
    auto& item = SpawnChild<LessonItem>(*lessonItemTemplate, *lessonItemContainer[day]);
    item.SetStaticData(weekInfo->courseList[day]);
    item.RefreshDynamicData(today, false);
    lessonItemList.emplace_back(&item);
  }
}

void WeekItem::RefreshDynamicData(const CourseInfo* today) {
  for (const auto& item : lessonItemList) item->RefreshDynamicData(today, true);
}

void WeekItem::ReleaseAllChild() {
  if (!scrollBookItem) return;
  scenery->SetActive(false);
  ObjectPool::Recycle(*std::exchange(scrollBookItem, nullptr));
  for (const auto& item : lessonItemList) ObjectPool::Recycle(*item);
  lessonItemList.clear();
}

}  // namespace Inkleaf
