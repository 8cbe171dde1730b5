#pragma once

#include "activities/general/parts/LayoutManager.h"
#include "engine/routine/ComponentPart.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "speech/stars/KeywordHits.h"

namespace Inkleaf {

/// Cards that suggest what the child can talk about. Each is marked when it is named; at the end they make room for a
/// character who answers.
class KeywordCards : public engine::ComponentPart {
 public:
  engine::Ref<LayoutManager> tapItemLayout;
  engine::Ref<engine::SceneObject> tapItemTemplate, content, questionTitle, feedbackZumoIcon;

 protected:
  void DealCards(const std::vector<OpenVoiceLessonModule::Option>& options);
  std::vector<std::string> AllKeywords() const;
  /// A card is named when a word of each of its groups is among the hits. Marks stay.
  void MarkNamedCards(const KeywordHits& hits);
  int CountUnnamed() const;
  int StarsOfCards() const { return std::max(3 - CountUnnamed(), 1); }

  engine::Routine MakeRoomForAnswer();
  void ResetCards();

  struct Card {
    std::vector<std::vector<std::string>> groups;
    engine::Ref<engine::SceneObject> mark;
    bool named = false;
  };
  std::vector<Card> cards;
};
ENGINE_DESCRIBE(KeywordCards, (), (tapItemLayout, tapItemTemplate, content, questionTitle, feedbackZumoIcon))

}  // namespace Inkleaf
