#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::Core {

/// The pages that a lesson shows on the stage's board. They move with it, and slide through from above.
class LessonTeachingBoardAssets : public engine::Component {
 public:
  static constexpr float ASSET_START_Y = 11;
  static constexpr float ASSET_SHOW_Y = 0;
  static constexpr float ASSET_HIDE_Y = -11;
  static constexpr double MOVE_DURATION = 0.4;
  static constexpr int HIDE_PAGE_FLAG = -1;

  std::vector<engine::Ref<engine::SceneObject>> boardPages;

  /// Joins the board, with the first page open. LessonUtilsHolder calls it when it gets its stage.
  void Initialize();
  /// A number that no page has leaves the board empty.
  void ShowPage(int page, engine::Callback<> callback = {});
  /// After the last one comes none, then the first again.
  void ShowNextPage(engine::Callback<> callback = {}) { ShowPage(currentPageIndex + 1, std::move(callback)); }

 private:
  void MoveBoardAssets(float height);

  int currentPageIndex = 0;
};
ENGINE_DESCRIBE(LessonTeachingBoardAssets, (engine::Component), (boardPages))

}  // namespace ZM::LK::Core
