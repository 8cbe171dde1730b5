#pragma once

#include "app/schedule/LessonItem.h"
#include "engine/assets/Template.h"

namespace Inkleaf {

/// The board that names a week and what it teaches.
class WeekKnowledge : public engine::Component {
 public:
  engine::Ref<engine::Text> weekNameText, weekKnowledgeText;

  void SetData(const ::LK::Core::WeekInfo& weekInfo);
};
ENGINE_DESCRIBE(WeekKnowledge, (engine::Component), (weekNameText, weekKnowledgeText))

/// One week of the path. It borrows its board and its lanterns from the pool for as long as it is on the screen.
class WeekItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> scenery, scrollerBookContainer;
  std::vector<engine::Ref<engine::SceneObject>> lessonItemContainer;  // a place for each day
  engine::Asset<engine::Template> scrollBookItemTemplate, lessonItemTemplate;

  /// While it has no children.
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
