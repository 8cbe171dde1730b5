#pragma once

#include "activities/games/sort/StampDragItem.h"
#include "activities/general/hints/KnowsWay.h"
#include "activities/general/parts/QuestionCard.h"
#include "lesson/runner/practice/PracticeActivity.h"

#include <set>

namespace Inkleaf::Activity::StampMark {

/// A part of a picture that needs one mark, from one of certain stamps: parts/StampPlace.
class StampArea : public engine::Component {
 public:
  engine::Ref<engine::Collider> colliderArea;  // default: the one on its object
  std::vector<engine::Ref<StampDragItem>> allowItemList;
  engine::Ref<engine::SceneObject> sealPoint;  // where the stamp comes down; default: where it is dropped
  engine::Asset<SoundInfo> sound;              // played when it gets its mark

  bool isFinish = false;  // it has its mark

  void Setup();
  bool IsOverlap(glm::vec3 position) const { return colliderArea->Answers(position); }
  bool IsMatch(const StampDragItem& item) const;
};
ENGINE_DESCRIBE(StampArea, (engine::Component), (colliderArea, allowItemList, sealPoint, sound))

/// Each area gets the stamp that fits it. The score is the part of them that never got a wrong one:
/// activities/Stamping.
class StampMarkActivity : public PracticeActivity, public ZM::LK::Lesson::KnowsWay {
 public:
  engine::Ref<QuestionCard> questionCard;
  std::vector<engine::Ref<StampArea>> areaList;  // in the order in which a drop is tested
  std::vector<engine::Ref<StampDragItem>> dragItemList;
  std::string overrideWrongVO;                  // the name of a sound that replaces the hosts' comment
  engine::Ref<engine::SceneObject> backGround;  // shown when the practice starts

  void Initialize() override;
  void DoToggleEnable(bool enable) override;
  std::optional<Way> OpenWay() const override;
  int MovesDone() const override;

 private:
  void StartPractice() override;
  float GetScore() override;
  void OnItemDragEnd(StampDragItem& stamp);
  void Stamp(StampDragItem& stamp, StampArea& area);
  void Refuse(StampDragItem& stamp, const StampArea& area);

  std::set<const StampArea*> wronglyAnswered;
};
ENGINE_DESCRIBE(StampMarkActivity, (PracticeActivity),
                (questionCard, areaList, dragItemList, overrideWrongVO, backGround))

}  // namespace Inkleaf::Activity::StampMark
