#pragma once

#include "app/schedule/LessonItem.h"
#include "engine/assets/Template.h"

namespace Inkleaf {

/// The board with a week's name and contents.
class WeekKnowledge : public engine::Component {
 public:
  engine::Ref<engine::Text> weekNameText, weekKnowledgeText;

  void SetData(const ::LK::Core::WeekInfo& weekInfo);
};
ENGINE_DESCRIBE(WeekKnowledge, (engine::Component), (weekNameText, weekKnowledgeText))

/// One week of the path. It takes its board and lanterns from the object pool while it is on the screen.
class WeekItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scenery, scrollerBookContainer;
  std::vector<engine::Ref<engine::SceneObject>> lessonItemContainer;  // the parent of each day's lantern
  engine::Asset<engine::Template> scrollBookItemTemplate, lessonItemTemplate;

  /// Call this only before CheckCreateAllChild or after ReleaseAllChild.
  void SetData(::LK::Core::WeekInfo& week);
  void CheckCreateAllChild(const ::LK::Core::CourseInfo* today);
  void RefreshDynamicData(const ::LK::Core::CourseInfo* today);
  void ReleaseAllChild();

 private:
  engine::Ref<::LK::Core::WeekInfo> weekInfo;
  engine::Ref<WeekKnowledge> scrollBookItem;
  std::vector<engine::Ref<LessonItem>> lessonItemList;
};
ENGINE_DESCRIBE(WeekItem, (engine::Component),
                (scenery, scrollerBookContainer, lessonItemContainer, scrollBookItemTemplate, lessonItemTemplate))

}  // namespace Inkleaf
