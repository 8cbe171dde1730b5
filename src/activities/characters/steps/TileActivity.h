#pragma once

#include "activities/general/attach/AttachGame.h"
#include "activities/general/parts/CharacterCardView.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace ZM::LK::LessonModulize {

/// Returns the question with the character coloured wherever it is alone in quotation marks: 把“山”放进去。
std::string MarkQuotedCharacter(std::string question, const std::string& character);

/// The base of the steps of a character lesson in which the child drags the right tiles into blanks. A tile plays its
/// sound when it is picked up. The subclass creates tiles and blanks before it is initialised, and throws if the
/// content can't be solved.
class TileActivity : public Inkleaf::PracticeActivity {
 public:
  using AttachArea = Lesson::AttachGameNS::AttachArea;
  using AttachItem = Lesson::AttachGameNS::AttachItem;
  using CharacterCardView = Lesson::DataInjecterNS::CharacterCardView;

  engine::Ref<Lesson::AttachGameNS::AttachGame> attachGame;  // default: the one on its object
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> questionText;
  engine::Ref<engine::SceneObject> itemTemplate;      // one tile
  engine::Ref<Inkleaf::LayoutManager> layoutManager;  // the parent of the tiles
  bool showsStarSpot = true;

  void Initialize() override;
  void CheckRewardAndFinish() override;

 protected:
  Lesson::AttachGameNS::AttachGame& Game();
  /// Without a text, the text of the sound is shown.
  void SetQuestion(const std::string& text, const Inkleaf::SoundAsset& sound, const Core::Character& marked = {});
  /// Creates a copy of the pattern that accepts the right tiles.
  AttachArea& AddBlank(const engine::SceneObject& pattern);
  /// The tile's name consists of its index, from 0, and its text: "2-水".
  AttachItem& AddTile(const std::string& shows, std::string keys, engine::Callback<> sayItself);
  AttachItem& AddTile(const Inkleaf::GameOption& option);
  void RemoveTiles();
  /// Arranges the tiles in random order. Throws if there are too few right tiles for the blanks.
  void LayOutTiles();

  void StartPractice() override;
  /// Plays everything from the question to the last word, and awaits PlayTiles. The activity finishes after it.
  virtual engine::Routine Play() = 0;
  /// Called when a right tile has arrived.
  virtual void OnPlaced(AttachArea&, AttachItem&);
  /// Lets the tiles be dragged until all blanks are full.
  engine::Routine PlayTiles();

 private:
  engine::Routine PlayAndFinish();
  void OnResult(Lesson::AttachResult result, AttachArea* area, AttachItem& item, engine::Callback<>);
  void ToggleStarSpot(bool on) const;

  std::vector<engine::Callback<>> tileVoices;  // in the order of the game's items
  engine::Ref<AttachItem> returnedTile;        // the last one that was let go outside the blanks
  engine::RoutineHandle playing;
  bool solved = false;
};
ENGINE_DESCRIBE(TileActivity, (Inkleaf::PracticeActivity),
                (attachGame, voiceButton, questionText, itemTemplate, layoutManager, showsStarSpot))

}  // namespace ZM::LK::LessonModulize
