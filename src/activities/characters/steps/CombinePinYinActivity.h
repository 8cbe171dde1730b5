#pragma once

#include "activities/characters/steps/TileActivity.h"
#include "activities/general/parts/CharacterSpacing.h"

namespace ZM::LK::LessonModulize {

/// A character's syllable lacks some letters: activities/CombinePinyin.
class CombinePinYinActivity : public TileActivity {
 public:
  engine::Ref<engine::Text> feedbackText;  // replaces the question at the end
  engine::Ref<Inkleaf::CharacterSpacing> inCompletePinYin;
  engine::Ref<engine::Text> completePinYin;
  // For one, two and three missing letters. Their parent is at the syllable's position.
  engine::Ref<engine::SceneObject> areaTemplate_1, areaTemplate_2, areaTemplate_3;
  engine::Ref<CharacterCardView> characterCardView;

  /// If s5Pinyin is empty, the character's pinyin is used.
  void SetData(const Inkleaf::CharacterPractice_L7LessonModule& module);

 private:
  engine::Routine Play() override;

  Inkleaf::SoundAsset feedbackSoundInfo;
};
ENGINE_DESCRIBE(CombinePinYinActivity, (TileActivity),
                (feedbackText, inCompletePinYin, completePinYin, areaTemplate_1, areaTemplate_2, areaTemplate_3,
                 characterCardView))

}  // namespace ZM::LK::LessonModulize
