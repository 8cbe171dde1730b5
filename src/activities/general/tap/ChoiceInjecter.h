#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/tap/GeneralTapActivity.h"
#include "lesson/runner/modules/LessonModule.h"

namespace engine {
class Text;
}

namespace ZM::LK::Lesson::DataInjecterNS {

using Inkleaf::PictureAsset;
using Inkleaf::SoundAsset;

/// The base of the injecters that ask a question and create a card for each answer of a GeneralTapActivity.
class ChoiceInjecter : public Inkleaf::DataInjecter, public AnswersTaps {
 public:
  struct MCQUI {
    engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::SceneObject> itemParent;
    engine::Ref<engine::SceneObject> choiceItem;  // with a GeneralTapObject
    float borderMinX = -4.5f, borderMaxX = 4.5f;  // positions of the first and the last card
  };

  MCQUI mcqUi;
  // Instead of the borders: a LayoutManager, or an object with a child for each card.
  engine::Ref<engine::SceneObject> layoutParent;

  void OnStartPractice() override;

 protected:
  struct Face {
    PictureAsset icon;
    std::string text;
    SoundAsset sound;  // for its sound button
    engine::Color ground, letter;
  };

  /// Inject calls this first, then adds the cards, and ends with LayoutItems.
  void Ask(Inkleaf::PracticeActivity& activity, const std::string& text, const SoundAsset& sound);
  GeneralTapObject& AddCard(const Face& face, bool correct);
  virtual void LayoutItems();

  void MarkAsSelected(GeneralTapObject& card, engine::Color frame) const;
  /// The index among its own things; the activity may have others before them.
  std::optional<std::size_t> IndexOf(const GeneralTapObject& card) const;

  engine::Ref<GeneralTapActivity> tapActivity;
  std::vector<engine::Ref<GeneralTapObject>> cards;
};
ENGINE_DESCRIBE(ChoiceInjecter::MCQUI, (), (voiceButton, text, itemParent, choiceItem, borderMinX, borderMaxX))
ENGINE_DESCRIBE(ChoiceInjecter, (Inkleaf::DataInjecter), (mcqUi, layoutParent))

}  // namespace ZM::LK::Lesson::DataInjecterNS
