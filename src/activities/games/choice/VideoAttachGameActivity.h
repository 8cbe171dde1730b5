#pragma once

#include "activities/games/scene/DragGameActivity.h"
#include "lesson/runner/modules/VideoModules.h"

namespace engine {
class Text;
}
namespace Inkleaf {
class EffectPlayer;
class LayoutManager;
class QuestionTargetView;
}  // namespace Inkleaf

namespace ZM::LK::LessonModulize {

/// A question in a paused film. The child drags the right thing to the ripples, which are the game's first area, or to
/// the target, which is the second one.
class VideoAttachGameActivity : public DragGameActivity, public Inkleaf::Reads<Inkleaf::VideoAttachGameLessonModule> {
 public:
  engine::Ref<engine::SceneObject> questionGeneral;  // hidden when the end text appears
  engine::Ref<engine::Text> questionText, feedbackText;
  engine::Ref<engine::SceneObject> itemsBg, choiceItem_TextBelow, choiceItem_TextUp;
  engine::Ref<Inkleaf::QuestionTargetView> questionTargetView;
  engine::Ref<Inkleaf::LayoutManager> choiceItemLayoutManager;
  engine::Ref<Inkleaf::EffectPlayer> finishEffectPlayer, rippleEffect;

 private:
  void Read(const Inkleaf::VideoAttachGameLessonModule& module) override;
  std::string FirstTimeKey() const override { return ""; }
  void AskQuestion() override;
  void OnDragStart(AttachItem& card) override;
  void OnPutBack(AttachItem& card) override;
  void OnFailed(AttachItem& card) override;
  engine::Routine OnSuccess(engine::Ref<AttachArea> area, engine::Ref<AttachItem> card) override;
  engine::Routine OnGameEnd() override;
};
ENGINE_DESCRIBE(VideoAttachGameActivity, (DragGameActivity),
                (questionGeneral, questionText, feedbackText, itemsBg, choiceItem_TextBelow, choiceItem_TextUp,
                 questionTargetView, choiceItemLayoutManager, finishEffectPlayer, rippleEffect))

}  // namespace ZM::LK::LessonModulize
