#pragma once

#include "activities/general/attach/AttachGame.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {
class PlayVoiceButton;
}  // namespace Inkleaf

namespace ZM::LK::LessonModulize {

using Inkleaf::PictureAsset;
using Inkleaf::SoundAsset;
using Lesson::AttachGameNS::AttachArea;
using Lesson::AttachGameNS::AttachGame;
using Lesson::AttachGameNS::AttachItem;

/// The base of all games that are read from a module and played with an AttachGame. It asks the question and counts the
/// stars. A subclass fills the areas and items, and overrides the reactions. When a child plays a game for the first
/// time, the hint finger appears after the question.
class DragGameActivity : public Inkleaf::PracticeActivity {
 public:
  engine::Ref<AttachGame> theGame;  // default: the one on its object
  // Each of these may be null.
  engine::Ref<Core::HintBehavior> hintBehavior;
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;

  bool waitsForSuccess = true;  // the game ends only after every OnSuccess has finished

  void Initialize() override;
  void CheckRewardAndFinish() override;
  /// Three stars without a wrong drop, two with one, otherwise one.
  int GetStarNum() override;
  bool IsFirstTimeDoActivity() override;
  void SetAlreadyDoActivity() override;
  int AsksBeforeShowing() const override;

 protected:
  /// The key under which the device remembers the first run of this game.
  virtual std::string FirstTimeKey() const;
  virtual void AskQuestion();
  virtual void StartIdleHint();

  virtual void OnDragStart(AttachItem&) {}
  /// Called after a drop that wasn't right, when the item has returned or is falling.
  virtual void OnPutBack(AttachItem&) {}
  virtual void OnNoOverlap(AttachItem&) {}
  /// Called after a drop on a wrong area. By default the hosts react to it.
  virtual void OnFailed(AttachItem& item);
  /// The reaction to a right drop. Several may run at the same time.
  virtual engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> item) = 0;
  /// Called when the game is solved. The reward follows.
  virtual engine::Routine OnGameEnd() = 0;

  void StartPractice() override;

  AttachGame& Game();
  /// Adds a visible copy to the game. It is named after its picture, so that scripts and logs can identify it.
  AttachItem& AddItem(engine::SceneObject& original, const PictureAsset& picture, std::string attachKeys);
  AttachArea& AddArea(engine::SceneObject& original, const PictureAsset& picture, std::string attachKey);
  static void NameAfter(engine::SceneObject& object, const PictureAsset& picture);
  /// Returns the index in the module's list.
  std::size_t IndexOf(const AttachItem& item) const;
  std::size_t IndexOf(const AttachArea& area) const;
  bool IsSolved() const { return !theGame->HasMove(); }
  bool IsPlaced(const AttachItem& item) const;
  /// Behind a cover they may vanish at once; otherwise they shrink.
  void HideItems(bool onlyWrongOnes, bool covered = false);
  /// Moves the tray below the screen, with the items that are left. Does nothing if the tray is hidden.
  void SinkTray(engine::SceneObject& tray);
  static engine::Tween ShrinkAway(AttachItem& item, double seconds = 0.2, engine::Ease ease = engine::Ease::OutQuad);
  /// Sparkles in the middle of the stage, until the game ends.
  static void ToggleStarSpot(bool on);
  /// Plays the sound for the stars. If there is a scroll with the answer, the game then disappears and the scroll
  /// opens.
  engine::Routine UnrollEndScroll(engine::Ref<engine::SceneObject> game, engine::Ref<engine::SceneObject> scroll);
  /// The length of the sound's first clip in seconds; 0 if there is none.
  static float LengthOf(const SoundAsset& sound);

  Core::HintMode hintMode = Core::HintMode::Jump;

 private:
  void HandleResult(Lesson::AttachResult result, AttachArea* area, AttachItem& item, engine::Callback<> done);
  engine::Routine Succeed(engine::Ref<AttachArea> area, engine::Ref<AttachItem> item, engine::Callback<> done);
  engine::Routine End();

  std::vector<engine::Ref<AttachItem>> placedItems;
};
ENGINE_DESCRIBE(DragGameActivity, (Inkleaf::PracticeActivity), (theGame, hintBehavior, voiceButton, waitsForSuccess))

}  // namespace ZM::LK::LessonModulize
