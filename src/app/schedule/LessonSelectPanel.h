#pragma once

#include "content/catalogue/CourseInfo.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A semester in the panel, on the same object as its Toggle.
class SemesterToggleBtn : public engine::Component {
 public:
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Image> picture;

  engine::Ref<::LK::Core::SemesterInfo> semesterInfo;
};
ENGINE_DESCRIBE(SemesterToggleBtn, (engine::Component), (text, picture))

/// A week in the panel, on the same object as its Button and Image.
class WeekSelectBtn : public engine::Component {
 public:
  engine::Ref<engine::Text> text;
  engine::Asset<engine::VectorPicture> bgOn, bgOff;

  void SetData(::LK::Core::WeekInfo& weekInfo, bool isSelect, engine::Callback<::LK::Core::WeekInfo&> onClick);
};
ENGINE_DESCRIBE(WeekSelectBtn, (engine::Component), (text, bgOn, bgOff))

/// The panel in which a semester and a week are selected.
class LessonSelectPanel : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> card;
  engine::Ref<engine::SceneObject> weekRow;  // a row of WeekSelectBtns, copied for each row of weeks

  /// The toggles get the semesters in this order.
  void InitView(const std::vector<engine::Ref<::LK::Core::SemesterInfo>>& semesters, bool onlyWithTrialWeek,
                engine::Callback<::LK::Core::WeekInfo&> onWeekBtnClick);
  void Show(const ::LK::Core::WeekInfo& current);
  void Hide();
  engine::Asset<engine::VectorPicture> PictureOf(const ::LK::Core::SemesterInfo& semester) const;

 private:
  void RefreshView(const ::LK::Core::WeekInfo& selected);
  void OnWeekSelectBtnClick(::LK::Core::WeekInfo& week);

  std::vector<engine::Ref<SemesterToggleBtn>> toggleList;
  std::vector<engine::Ref<engine::SceneObject>> rows;
  engine::Callback<::LK::Core::WeekInfo&> onChosen;
  float fit = 1;  // the scale at which all rows are on the screen
};
ENGINE_DESCRIBE(LessonSelectPanel, (engine::Component), (card, weekRow, Hide))

}  // namespace Inkleaf
