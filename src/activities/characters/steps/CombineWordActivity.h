#pragma once

#include "activities/characters/steps/TileActivity.h"

namespace engine {
class Picture;
}

namespace ZM::LK::LessonModulize {

/// A word lacks the character that is learnt: activities/CombineWord.
class CombineWordActivity : public TileActivity {
 public:
  engine::Ref<engine::Picture> wordSvg;
  engine::Ref<engine::SceneObject> wordCharacterTemplate;  // one card of the word
  engine::Ref<Inkleaf::LayoutManager> wordCharacterLayoutManager;
  engine::Ref<engine::SceneObject> choiceAreaTemplate;  // one blank, which is placed on its card

  void SetData(const Inkleaf::ICombineWordDataProvider& provider);

 private:
  engine::Routine Play() override;

  Core::Word word;
  std::vector<engine::Ref<CharacterCardView>> wordCharacterCardList;
};
ENGINE_DESCRIBE(CombineWordActivity, (TileActivity),
                (wordSvg, wordCharacterTemplate, wordCharacterLayoutManager, choiceAreaTemplate))

}  // namespace ZM::LK::LessonModulize
