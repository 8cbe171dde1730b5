/*
 * Keeps the lesson's pages at the board's height and changes between them. The object holding the
 * pages follows the board through OnBoardMove, while each page slides on its own inside that
 * object. ShowPage moves the old page out below as the new one comes in from above.
 */
#include "lesson/stage/board/LessonTeachingBoardAssets.h"

#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/board/LessonTeachingBoard.h"

namespace ZM::LK::Core {
namespace {

using engine::SceneObject;
using engine::Tween;

void SetHeight(SceneObject& object, float y) {
  const glm::vec3 place = object.transform.LocalPosition();
  object.transform.SetLocalPosition({place.x, y, place.z});
}

Tween Slide(SceneObject& page, float y) {
  return Tween::MoveLocal(page, engine::Axis::Y, y, LessonTeachingBoardAssets::MOVE_DURATION)
      .Ease(engine::Ease::InOutQuad);
}

}  // namespace

void LessonTeachingBoardAssets::Initialize() {
  if (const LessonUtils* stage = LessonUtils::Instance(); stage && stage->Board()) {
    // Initialize may run more than once; this keeps a single subscription.
    stage->Board()->OnBoardMove.RemoveAllOf(this);
    stage->Board()->OnBoardMove.Add(this, &LessonTeachingBoardAssets::MoveBoardAssets);
    // The event comes only while the board moves, so the present height is fetched once.
    MoveBoardAssets(stage->Board()->GetCurrentHeight());
  }
  // Otherwise ShowNextPage would take page 0 for the one that leaves and look it up in an empty
  // list.
  if (boardPages.empty()) currentPageIndex = HIDE_PAGE_FLAG;
  for (int i = 0; i < std::ssize(boardPages); ++i) boardPages[i]->SetActive(i == currentPageIndex);
}

void LessonTeachingBoardAssets::MoveBoardAssets(float height) { SetHeight(Object(), height); }

void LessonTeachingBoardAssets::ShowPage(int page, engine::Callback<> callback) {
  // With three pages, the next one after index 2 would be 3, which becomes -1. The call after that
  // asks for page 0.
  if (page < 0 || page >= std::ssize(boardPages)) page = HIDE_PAGE_FLAG;
  const int before = std::exchange(currentPageIndex, page);
  if (page == before) return callback();

  // Completes a slide that is still running, which would otherwise hide a page that comes back.
  for (const auto& one : boardPages) Tween::CompleteAll(*one);
  if (before != HIDE_PAGE_FLAG) {
    SceneObject& leaving = *boardPages.at(before);
    // The callback goes with the leaving page only if no other page comes, so it runs once.
    Slide(leaving, ASSET_HIDE_Y)
        .OnDone(engine::Bind(this, [&leaving, then = page == HIDE_PAGE_FLAG ? callback : nullptr] {
          leaving.SetActive(false);
          then();
        }));
  }
  if (page == HIDE_PAGE_FLAG) return;
  SceneObject& coming = *boardPages[page];
  // Placed above before it becomes active, so it doesn't appear at its old height.
  SetHeight(coming, ASSET_START_Y);
  coming.SetActive(true);
  Slide(coming, ASSET_SHOW_Y).OnDone(std::move(callback));
}

}  // namespace ZM::LK::Core
