#pragma once

#include "activities/games/jigsaw/JigsawBoardActivity.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/ui/Text.h"
#include "lesson/stage/hints/HintBehavior.h"

namespace ZM::LK::LessonModulize {

/// A jigsaw of four or six pieces that is built from its module. At the end its line of a poem is read.
class JigsawActivity : public Inkleaf::Activity::Jigsaw::JigsawBoardActivity {
 public:
  using LKJigsawItem = Inkleaf::Activity::Jigsaw::LKJigsawItem;

  engine::Ref<Inkleaf::Activity::Jigsaw::LKJigsawArea> areaTemplate;  // with the width for four pieces
  engine::Ref<LKJigsawItem> itemTemplate;
  engine::Ref<engine::SceneObject> cardBG_2X2, cardBG_3X2, areaLayOut_2X2, areaLayOut_3X2;
  engine::Ref<engine::Text> poemText;
  engine::Ref<Inkleaf::PlayVoiceButton> VerseVoiceButton;
  engine::Ref<engine::SceneObject> poemAndPic;
  engine::Ref<Core::HintBehavior> hintBehavior;

  bool IsFirstTimeDoActivity() override;
  void SetAlreadyDoActivity() override;

 protected:
  void Read(const Inkleaf::JigsawGameModule& module) override;
  void StartPractice() override;
  void OnItemDragStart(LKJigsawItem& item) override;
  void OnItemArrived(LKJigsawItem& item) override;
  engine::Routine PlayFeedback() override;
};
ENGINE_DESCRIBE(JigsawActivity, (Inkleaf::Activity::Jigsaw::JigsawBoardActivity),
                (areaTemplate, itemTemplate, cardBG_2X2, cardBG_3X2, areaLayOut_2X2, areaLayOut_3X2, poemText,
                 VerseVoiceButton, poemAndPic, hintBehavior))

}  // namespace ZM::LK::LessonModulize
