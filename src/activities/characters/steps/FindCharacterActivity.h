#pragma once

#include "activities/characters/steps/TileActivity.h"

namespace engine {
class Picture;
}

namespace ZM::LK::LessonModulize {

/// A card shows only the pinyin of a character. The child finds the character among others: activities/FindCharacter.
class FindCharacterActivity : public TileActivity {
 public:
  engine::Ref<engine::Picture> questionSvg;
  engine::Ref<CharacterCardView> characterTemplate;  // the card, which contains the game's area

  FindCharacterActivity() { showsStarSpot = false; }
  void SetData(const Inkleaf::LevelledCharacterModule& module);
  void DoStart() override;

 private:
  engine::Routine Play() override;
  void OnPlaced(AttachArea&, AttachItem& tile) override;
};
ENGINE_DESCRIBE(FindCharacterActivity, (TileActivity), (questionSvg, characterTemplate))

}  // namespace ZM::LK::LessonModulize
