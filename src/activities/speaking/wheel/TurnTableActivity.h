#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "activities/speaking/wheel/SpinningWheel.h"
#include "common/effects/EffectPlayer.h"
#include "engine/animation/Animator.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/strokes/CharacterWriting.h"

#include <set>

namespace Inkleaf {

/// "转盘游戏": the child spins a wheel and reads the petal that stops under the pointer; a smile is a free win. Each
/// game has a light. When all games are won, a balloon bursts.
class TurnTableActivity : public GeneralRecordKeyWordsActivity,
                          public Reads<TurnTableLessonModule>,
                          public ZM::LK::Core::KnowsNextMove {
 public:
  using Thing = engine::Ref<engine::SceneObject>;

  engine::Ref<SpinningWheel> turnTable;
  Thing fourItemTemplate, sixItemTemplate, eightItemTemplate;  // speaking/Petal, under the pointer
  std::vector<engine::Color> petalTints{{}};                   // used alternately
  Thing longPointer, shortPointer;                             // the short one for four petals
  std::vector<Thing> lights;                                   // speaking/Light, one for each game
  engine::Ref<CharacterWriting> lightLine;
  engine::Ref<ZM::LK::Core::SVGAnimator> balloon;
  engine::Ref<EffectPlayer> brustEffect, fallingEffect;
  engine::Ref<engine::Animator> fenno;
  Thing hintStart, hintEnd;
  Thing smallDotLightList;          // its children are the dots
  bool introducesPinyin = false;    // a voice reads the petals first
  bool echoesRightReading = false;  // otherwise the word is only said after a wrong answer

  std::array<SoundAsset, 6> tiYoSounds;       // hello, all won, not all won, the next game, read it, a smile
  std::array<SoundAsset, 2> lightSounds;      // wrong, right
  std::array<SoundAsset, 3> turnTableSounds;  // unused, it runs, it stops
  std::array<SoundAsset, 3> bgmSounds;        // while it is spun, along the line, the burst

  void Initialize() override;
  int GetStarNum() override { return correctCount == 3 ? 3 : correctCount == 2 ? 2 : 1; }
  void Skip(SkippableType type) override;
  void DoFinish() override;
  void OnLateFrame() override;
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override;

 private:
  void Read(const TurnTableLessonModule& module) override;
  void RefreshTurnTableGame(const TurnTableLessonModule::TurnTableGame& game);

  void StartPractice() override;
  engine::Routine PlayGames();
  engine::Routine IntroducePinyin(std::size_t game);
  engine::Routine Invite();
  void OnWheelState(TurnTableState state);
  engine::Routine ShowSmallDotLight();
  engine::Routine SmileFaceJump(Thing item, Thing light);
  engine::Routine ReadItem(TurnTableLessonModule::GameOption option, Thing light);
  engine::Routine ShowLight(Thing light, bool right);
  engine::Routine Celebrate();
  engine::Routine PlayTiyoAnimation(SoundAsset line);

  void OnRecordLogicEnd() override { reading = false; }
  void ShowRetryUI() override { PracticeActivity::ShowRetryUI(); }
  void ResetVisualForRestartGame() override;

  std::vector<Thing> items;  // the petals of this game, clockwise
  int correctCount = 0, spins = 0;
  bool reading = false;
  std::set<std::string> introduced;  // the keywords of the syllables that were read
  engine::RoutineHandle playing, inviting, corShowSmallDot;
};
ENGINE_DESCRIBE(TurnTableActivity, (GeneralRecordKeyWordsActivity),
                (turnTable, fourItemTemplate, sixItemTemplate, eightItemTemplate, petalTints, longPointer, shortPointer,
                 lights, lightLine, balloon, brustEffect, fallingEffect, fenno, hintStart, hintEnd, smallDotLightList,
                 tiYoSounds, lightSounds, turnTableSounds, bgmSounds, introducesPinyin, echoesRightReading))

}  // namespace Inkleaf
