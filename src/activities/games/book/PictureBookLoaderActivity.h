#pragma once

#include "activities/games/book/PageCurl.h"
#include "activities/games/book/PictureBookPage.h"
#include "common/effects/EffectPlayer.h"
#include "engine/animation/Animator.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/hints/NextMove.h"

#include <deque>

namespace ZM::LK::LessonModulize {

/// A picture book that opens and reads its pages aloud. After a page was read once, also in an earlier run, the child
/// can turn it: by dragging, or by tapping the lifted corner.
class PictureBookLoaderActivity : public Inkleaf::PracticeActivity,
                                  public Inkleaf::Reads<Inkleaf::PictureBookLessonModule>,
                                  public Core::KnowsNextMove {
 public:
  engine::Ref<engine::Picture> bookCover, bookViewBG, bookViewMask;
  engine::Ref<engine::Animator> bookViewAnimator;  // the book on the desk, with the states OpenOld and CloseOld
  engine::Ref<PageCurl> pageCurl;
  engine::Ref<engine::SceneObject> sheet;  // the parent of the page that turns
  engine::Ref<Inkleaf::EffectPlayer> clickEffect;
  engine::Ref<engine::SceneObject> endPage, finishBtnShowPos;
  engine::Ref<engine::Text> endPageText;
  engine::Ref<Core::TapChecker> finishBtn;
  Inkleaf::SoundAsset bookFlipSoundLong, bookFlipSoundShort, bookSpinSound, clickPopupSound, popupSound,
      congratsVictoryGoodFinish;

  void Initialize() override;
  /// Reads the current page from its beginning.
  void PlayPage();
  /// A tap on the corner of a page that has been read; or the rest of the way for a page that the child holds.
  std::optional<Core::NextMove> FindNextMove() const override;

 protected:
  void Read(const Inkleaf::PictureBookLessonModule& module) override;
  void StartPractice() override;

 private:
  void LoadContent();
  void OnContentLoaded(engine::SceneObject* content);
  engine::Routine Begin();
  /// If the child declines, the task ends without being finished.
  void OfferAnotherTry();
  engine::Routine PlayBookOpen();
  void OnPageRead();
  void OnTapItem(int page, std::size_t item);

  void HandleOnTouchDown(Inkleaf::ZMTouch& touch);
  void HandleOnTouching(Inkleaf::ZMTouch& touch);
  void HandleOnTouchUp(Inkleaf::ZMTouch& touch);
  void TryStartTurnPage(bool isNext);
  void OnTapCorner();
  engine::Routine Release(float speed);
  void ShowPages();

  engine::Routine ShowFinishPage();
  void OnTapFinishBtn(const Core::TapInfo&);
  engine::Routine PlayBookClose();

  int PageCount() const { return static_cast<int>(pages.size()); }
  std::string ReadKey() const;

  std::vector<engine::Ref<PictureBookPage>> pages;
  engine::Ref<engine::SceneObject> pictureBookContent;
  bool isBookLoading = false;
  int curPageIndex = 0;  // PageCount() for the end page; during a turn, the lower page
  bool isTapItemEnable = false, isPageTurnEnable = false, isPlayingTurning = false;
  bool isFinishButtonShow = false, isPlayEnding = false;

  float lastTouchX = 0;
  std::deque<float> speedQueue;  // the finger's speed in the last frames, in pages a second
  engine::RoutineHandle releasing;
};
ENGINE_DESCRIBE(PictureBookLoaderActivity, (Inkleaf::PracticeActivity),
                (bookCover, bookViewBG, bookViewMask, bookViewAnimator, pageCurl, sheet, clickEffect, endPage,
                 finishBtnShowPos, endPageText, finishBtn, bookFlipSoundLong, bookFlipSoundShort, bookSpinSound,
                 clickPopupSound, popupSound, congratsVictoryGoodFinish, PlayPage))

}  // namespace ZM::LK::LessonModulize
