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

/// A film has stopped where somebody wants something. The right thing goes to the ripples, which are the game's first
/// area, or to the target, its second. In place of a finger, a voice tells how.
class VideoAttachGameActivity : public DragGameActivity, public Inkleaf::Reads<Inkleaf::VideoAttachGameLessonModule> {
 public:
  engine::Ref<engine::SceneObject> questionGeneral;  // gives way to the end text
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
