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

/// What all games share that are read from a module and played on an AttachGame: the question and the stars. A game
/// fills the areas and items, and overrides its answers. On a child's first run the finger comes after the question.
class DragGameActivity : public Inkleaf::PracticeActivity {
 public:
  engine::Ref<AttachGame> theGame;  // left out: that of its object
  // Each of these may be missing.
  engine::Ref<Core::HintBehavior> hintBehavior;
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;

  bool waitsForSuccess = true;  // the game ends only when each OnSuccess has

  void Initialize() override;
  void CheckRewardAndFinish() override;
  /// Three without a wrong drop, two with one, else one.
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
  /// It has been dropped anywhere but at its place, and is at home again or falling.
  virtual void OnPutBack(AttachItem&) {}
  virtual void OnNoOverlap(AttachItem&) {}
  /// The hosts wonder.
  virtual void OnFailed(AttachItem& item);
  /// Several may run at the same time.
  virtual engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> item) = 0;
  /// The reward follows it.
  virtual engine::Routine OnGameEnd() = 0;

  void StartPractice() override;

  /// What the child picks up says its word, in place of the question and of what it held before.
  void SayPickedUp(const SoundAsset& word);

  AttachGame& Game();
  /// A visible copy that takes part in the game, named after its picture, so that scripts and logs can identify it.
  AttachItem& AddItem(engine::SceneObject& original, const PictureAsset& picture, std::string attachKeys);
  AttachArea& AddArea(engine::SceneObject& original, const PictureAsset& picture, std::string attachKey);
  static void NameAfter(engine::SceneObject& object, const PictureAsset& picture);
  /// Its place in the module's list.
  std::size_t IndexOf(const AttachItem& item) const;
  std::size_t IndexOf(const AttachArea& area) const;
  bool IsSolved() const { return !theGame->HasMove(); }
  bool IsPlaced(const AttachItem& item) const;
  void HideItems(bool onlyWrongOnes);
  /// Below the screen, with what is left on it. A hidden tray stays so.
  void SinkTray(engine::SceneObject& tray);
  static void ShrinkAway(AttachItem& item, double seconds = 0.2, engine::Ease ease = engine::Ease::OutQuad);
  /// Sparkles in the middle of the stage, until the game ends.
  static void ToggleStarSpot(bool on);
  /// The sound for its stars; then the game disappears, and the scroll with the answer opens, if there is one.
  engine::Routine UnrollEndScroll(engine::Ref<engine::SceneObject> game, engine::Ref<engine::SceneObject> scroll);
  /// The length of its first clip; 0 if there is none.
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
