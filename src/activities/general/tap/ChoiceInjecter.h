#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/tap/GeneralTapActivity.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/sound/OneVoice.h"

namespace engine {
class Text;
}

namespace ZM::LK::Lesson::DataInjecterNS {

using Inkleaf::PictureAsset;
using Inkleaf::SoundAsset;

/// What the injecters share that ask a question and make a card for each answer of a GeneralTapActivity.
class ChoiceInjecter : public Inkleaf::DataInjecter, public AnswersTaps {
 public:
  struct MCQUI {
    engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::SceneObject> itemParent;
    engine::Ref<engine::SceneObject> choiceItem;  // with a GeneralTapObject
    float borderMinX = -4.5f, borderMaxX = 4.5f;  // the first card and the last
  };

  MCQUI mcqUi;
  engine::Ref<engine::SceneObject> layoutParent;  // in place of the borders: a LayoutManager, or a child for each card

  void OnStartPractice() override;

 protected:
  struct Face {
    PictureAsset icon;
    std::string text;
    SoundAsset sound;  // for its key
    engine::Color ground, letter;
  };

  /// Inject begins with this, adds the cards, and ends with LayoutItems.
  void Ask(Inkleaf::PracticeActivity& activity, const std::string& text, const SoundAsset& sound);
  GeneralTapObject& AddCard(const Face& face, bool correct);
  virtual void LayoutItems();

  void MarkAsSelected(GeneralTapObject& card, engine::Color frame) const;
  /// Hushes the keys and what it said before. Answers how many seconds it takes.
  float Say(const SoundAsset& sound);
  /// Which of its own it is: the activity may have other things before them.
  std::optional<std::size_t> IndexOf(const GeneralTapObject& card) const;

  engine::Ref<GeneralTapActivity> tapActivity;
  std::vector<engine::Ref<GeneralTapObject>> cards;

 private:
  Core::OneVoice voice;
};
ENGINE_DESCRIBE(ChoiceInjecter::MCQUI, (), (voiceButton, text, itemParent, choiceItem, borderMinX, borderMaxX))
ENGINE_DESCRIBE(ChoiceInjecter, (Inkleaf::DataInjecter), (mcqUi, layoutParent))

}  // namespace ZM::LK::Lesson::DataInjecterNS
