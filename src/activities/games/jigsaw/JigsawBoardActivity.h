#pragma once

#include "activities/games/jigsaw/JigsawBoard.h"
#include "activities/games/jigsaw/LKJigsawItem.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/hints/NextMove.h"

namespace Inkleaf::Activity::Jigsaw {

/// The base of both jigsaws. Any piece can be put into any area. When the board is full, it shakes. Then the wrong
/// pieces jump back to the tray, or the picture is complete.
class JigsawBoardActivity : public PracticeActivity,
                            public Reads<JigsawGameModule>,
                            public ZM::LK::Core::KnowsNextMove {
 public:
  std::vector<engine::Ref<LKJigsawArea>> areas;
  std::vector<engine::Ref<LKJigsawItem>> items;                 // one for each area, in their order
  std::vector<engine::Ref<LKJigsawItem>> jamItems;              // those that don't belong to the picture
  std::vector<engine::Ref<engine::SceneObject>> layoutParents;  // trays with four places, five, …
  engine::Ref<engine::SceneObject> jigsawArea;
  engine::Ref<engine::Picture> FullJigsaw;
  engine::Ref<engine::Picture> model;  // the picture, pale below the pieces: a wrong piece may have the right shape
  engine::Ref<EffectPlayer> whiteEffect, fireworkEffect;

  void Initialize() override;
  void DoToggleEnable(bool enable) override;
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override;

 protected:
  /// The right pieces, then the others. The board uses the same order.
  std::vector<engine::Ref<LKJigsawItem>> Pieces() const;
  int NumberOf(const LKJigsawItem& item) const;
  /// Shuffles the pieces onto the tray with the right number of places. Throws if there is none.
  void LayoutItems();

  void StartPractice() override;
  virtual void OnItemDragStart(LKJigsawItem&) {}
  virtual void OnItemArrived(LKJigsawItem&) { CheckIsFinished(); }
  /// Called when the picture is complete and the fireworks have started. The reward follows.
  virtual engine::Routine PlayFeedback() = 0;

  JigsawBoard board;

 private:
  void OnItemDragEnd(LKJigsawItem& item);
  void Send(LKJigsawItem& item);
  void CheckIsFinished();
  engine::Routine Judge();

  engine::RoutineHandle judging;
};
ENGINE_DESCRIBE(JigsawBoardActivity, (PracticeActivity),
                (areas, items, jamItems, layoutParents, jigsawArea, FullJigsaw, model, whiteEffect, fireworkEffect))

}  // namespace Inkleaf::Activity::Jigsaw
