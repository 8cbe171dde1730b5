#pragma once

#include "activities/characters/steps/TileActivity.h"
#include "activities/general/parts/CharacterSpacing.h"

namespace engine {
class Picture;
}

namespace ZM::LK::LessonModulize {

/// A sentence has a blank wherever the character belongs: activities/FillSentence.
class FillSentenceActivity : public TileActivity {
 public:
  using FillSentenceData = Inkleaf::IFillSentenceDataProvider::Data;

  engine::Ref<Inkleaf::CharacterSpacing> characterSpacing;
  engine::Ref<engine::SceneObject> areaTemplate;  // its parent is at the sentence's position
  engine::Ref<engine::Picture> sentenceBackground;
  Inkleaf::SoundAsset useSound;                   // played first
  engine::Ref<engine::SceneObject> useTransform;  // visible meanwhile
  engine::Ref<engine::SceneObject> SentencePanel;

  void SetData(const Inkleaf::IFillSentenceDataProvider& provider) { SetData(provider.FillSentenceData()); }
  /// Without a sentence, the text of the sound is used.
  void SetData(FillSentenceData data);

 private:
  /// Creates a card for each character of the text.
  void SetItemText(AttachItem& item, const std::string& text);
  engine::Routine Play() override;
};
ENGINE_DESCRIBE(FillSentenceActivity, (TileActivity),
                (characterSpacing, areaTemplate, sentenceBackground, useSound, useTransform, SentencePanel))

}  // namespace ZM::LK::LessonModulize
