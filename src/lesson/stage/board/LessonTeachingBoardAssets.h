#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace ZM::LK::Core {

/// The pages that a lesson shows on the stage's board. They move with the board; a new page slides in from above.
class LessonTeachingBoardAssets : public engine::Component {
 public:
  static constexpr float ASSET_START_Y = 11;
  static constexpr float ASSET_SHOW_Y = 0;
  static constexpr float ASSET_HIDE_Y = -11;
  static constexpr double MOVE_DURATION = 0.4;
  static constexpr int HIDE_PAGE_FLAG = -1;

  std::vector<engine::Ref<engine::SceneObject>> boardPages;

  /// Lets the pages follow the board, and shows the current one. LessonUtilsHolder calls it when it gets its stage.
  void Initialize();
  /// An index without a page, such as HIDE_PAGE_FLAG, leaves the board empty.
  void ShowPage(int page, engine::Callback<> callback = {});
  /// After the last page the board is empty, and then the first page comes again.
  void ShowNextPage(engine::Callback<> callback = {}) { ShowPage(currentPageIndex + 1, std::move(callback)); }

 private:
  void MoveBoardAssets(float height);

  int currentPageIndex = 0;
};
ENGINE_DESCRIBE(LessonTeachingBoardAssets, (engine::Component), (boardPages))

}  // namespace ZM::LK::Core
