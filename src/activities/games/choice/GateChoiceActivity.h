#pragma once

#include "activities/games/scene/DragGameActivity.h"
#include "lesson/runner/modules/SceneModules.h"

namespace engine {
class Picture;
class Text;
}  // namespace engine
namespace Inkleaf {
class CheckPoint;
class EffectPlayer;
class LayoutManager;
}  // namespace Inkleaf

namespace ZM::LK::LessonModulize {

/// The base of the games in which the right cards are dragged to one place, and a scroll shows the answer:
/// parts/GateChoice. The place is the game's first area.
class GateChoiceActivity : public DragGameActivity {
 public:
  engine::Ref<engine::SceneObject> choiceItemTemplate;  // with an AttachItem and an AutoResizeChoiceItem
  engine::Ref<Inkleaf::LayoutManager> choiceItemLayoutManager;
  engine::Ref<Inkleaf::EffectPlayer> finishEffectPlayer;
  // Each of these may be null.
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Picture> backgroundSvg;      // the character or thing waiting there
  engine::Ref<engine::Picture> choiceFeedbackSvg;  // copied for each right card, and stays there
  engine::Ref<Inkleaf::CheckPoint> checkPoint;
  engine::Ref<engine::SceneObject> feedbackVisual;  // the scroll, with a Background and a Text below it

 protected:
  /// Reads the fields that both kinds of modules have.
  template <class Module>
  void ReadQuestion(const Module& module) {
    const auto right = std::ranges::count(module.gameOptionList, true, &Inkleaf::GameOption::isCorrect);
    const auto wanted = module.correctOptionCount > 0 ? module.correctOptionCount : right;
    Ask(module.questionText, module.questionSound, module.backgroundSvg,
        static_cast<int>(std::min(wanted, right)));  // more cards can't be placed
    DealCards(module.gameOptionList);
    FillScroll(module.finalFeedbackSvg, module.finalFeedbackText, module.finalFeedbackSound);
    feedbackBackgroundSvg = module.feedbackBackgroundSvg;
  }

  const Inkleaf::GameOption& OptionOf(const AttachItem& card) const { return options.at(IndexOf(card)); }
  /// Changes the pictures at the place after it has received a card.
  void ShowReceived(const Inkleaf::GameOption& option);
  void PlayFinishEffect();

  void OnDragStart(AttachItem& card) override;
  void OnPutBack(AttachItem& card) override;

 private:
  void Ask(const std::string& words, const SoundAsset& sound, const PictureAsset& picture, int correctOptionCount);
  void DealCards(const std::vector<Inkleaf::GameOption>& gameOptionList);
  void FillScroll(const PictureAsset& picture, const std::string& words, const SoundAsset& sound);

  std::vector<Inkleaf::GameOption> options;
  PictureAsset feedbackBackgroundSvg;
};
ENGINE_DESCRIBE(GateChoiceActivity, (DragGameActivity),
                (choiceItemTemplate, choiceItemLayoutManager, finishEffectPlayer, text, backgroundSvg,
                 choiceFeedbackSvg, checkPoint, feedbackVisual))

}  // namespace ZM::LK::LessonModulize
