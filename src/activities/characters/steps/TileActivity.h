#pragma once

#include "activities/general/attach/AttachGame.h"
#include "activities/general/parts/CharacterCardView.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace ZM::LK::LessonModulize {

/// The question with the character coloured wherever it stands alone in quotation marks: 把“山”放进去。
std::string MarkQuotedCharacter(std::string question, const std::string& character);

/// What the steps of a character lesson share: tiles say themselves when they are picked up, and the right ones go
/// into blanks. A step builds both before it is initialised, and throws there for content that can't be solved.
class TileActivity : public Inkleaf::PracticeActivity {
 public:
  using AttachArea = Lesson::AttachGameNS::AttachArea;
  using AttachItem = Lesson::AttachGameNS::AttachItem;
  using CharacterCardView = Lesson::DataInjecterNS::CharacterCardView;

  engine::Ref<Lesson::AttachGameNS::AttachGame> attachGame;  // left out: that of its object
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> questionText;
  engine::Ref<engine::SceneObject> itemTemplate;      // one tile
  engine::Ref<Inkleaf::LayoutManager> layoutManager;  // their parent
  bool showsStarSpot = true;

  void Initialize() override;
  void CheckRewardAndFinish() override;

 protected:
  Lesson::AttachGameNS::AttachGame& Game();
  /// Without a text it shows the words of the sound.
  void SetQuestion(const std::string& text, const Inkleaf::SoundAsset& sound, const Core::Character& marked = {});
  /// Creates a copy of the pattern that accepts the right tiles.
  AttachArea& AddBlank(const engine::SceneObject& pattern);
  /// Its name is its index, from 0, and its text: "2-水".
  AttachItem& AddTile(const std::string& shows, std::string keys, engine::Callback<> sayItself);
  AttachItem& AddTile(const Inkleaf::GameOption& option);
  void RemoveTiles();
  /// Shuffled. Throws where a blank has no tile.
  void LayOutTiles();

  void StartPractice() override;
  /// From the question to the last word; the activity finishes after it. It awaits PlayTiles.
  virtual engine::Routine Play() = 0;
  /// A right tile has arrived.
  virtual void OnPlaced(AttachArea&, AttachItem&);
  /// Lets the tiles be dragged until all blanks are full.
  engine::Routine PlayTiles();

 private:
  engine::Routine PlayAndFinish();
  void OnResult(Lesson::AttachResult result, AttachArea* area, AttachItem& item, engine::Callback<>);
  void ToggleStarSpot(bool on) const;

  std::vector<engine::Callback<>> tileVoices;  // as the game's items
  engine::RoutineHandle playing;
  bool solved = false;
};
ENGINE_DESCRIBE(TileActivity, (Inkleaf::PracticeActivity),
                (attachGame, voiceButton, questionText, itemTemplate, layoutManager, showsStarSpot))

}  // namespace ZM::LK::LessonModulize
