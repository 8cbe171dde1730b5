#pragma once

#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "activities/speaking/race/HurdlesRaceGame.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/props/views/NineGrid.h"
#include "lesson/props/views/ScrollBackground.h"
#include "lesson/stage/hints/HintBehavior.h"
#include "lesson/stage/hints/NextMove.h"
#include "lesson/strokes/SVGCharacterCreator.h"
#include "lesson/touch/TapChecker.h"

namespace Inkleaf {

/// The card of somebody that a child can run as: speaking/SelectRole.
class SelectRole : public engine::Component {
 public:
  engine::Ref<engine::Picture> outline;
  engine::Ref<engine::SceneObject> textOutline;
  engine::Ref<engine::Text> text;
  SoundAsset getSelectedSound;

  void SetIsSelect(bool selected);
  void ToggleShow(bool show);
};
ENGINE_DESCRIBE(SelectRole, (engine::Component), (outline, textOutline, text, getSelectedSound))

/// "跨栏游戏": the child chooses a runner, and makes it jump by saying what the card shows. There is one recording for
/// the whole race. The runner's place on the podium gives the stars.
class HurdlesRaceActivity : public GeneralRecordKeyWordsActivity,
                            public Reads<HurdlesRaceLessonMoudle>,
                            public ZM::LK::Core::KnowsNextMove {
 public:
  using Thing = engine::Ref<engine::SceneObject>;

  Thing selectView, gameView, endView;

  std::vector<engine::Ref<SelectRole>> selectRoleList;
  std::vector<engine::Ref<HurdlesRunner>> hurdlesRunnerList;  // one for each role
  Thing centerShowPos;
  engine::Ref<ZM::LK::Core::TapChecker> selectRoleConfirmBtn;
  engine::Ref<ZM::LK::Core::HintBehavior> roleHint;
  SoundAsset bgm_select, selectViewSound, selectRoleSound;

  engine::Ref<HurdlesRaceGame> hurdlesRaceGame;
  std::vector<Thing> trackList;  // the lanes, the child's first
  Thing spectators, endPoint;
  std::vector<engine::Ref<ScrollBackground>> scrollBackgroundList;
  engine::Ref<NineGrid> nineGrid;  // marks the area before a hurdle in which a word makes the runner clear it
  engine::Ref<ZM::LK::Core::SVGAnimator> zumo;
  SoundAsset readyGo, beforeStart, gameViewSound, startGunSound, bgm_normal, playerFinish, npcFinish;
  // Appears if there is no microphone or permission, and replaces the words.
  engine::Ref<ZM::LK::Core::TapChecker> jumpKey;
  SoundAsset jumpKeySound;

  Thing cardView;  // hidden; it slides to its parent's position
  Thing characterCard, pinyinCard, correctMark;
  engine::Ref<ZM::LK::SVGCharacter::SVGCharacterCreator> characterSvg;
  engine::Ref<engine::Text> pinyinText;
  engine::Ref<EffectPlayer> correctEffect;
  SoundAsset switchCard;
  float cardMoveTime = 0.6f;

  std::vector<Thing> stageList;  // these three lists are indexed by place
  std::array<SoundAsset, 3> endViewBgmList, endViewSoundList;

  void Initialize() override;
  int GetStarNum() override { return 3 - Place(); }
  /// A tap on the first runner; null if one is selected, because after that the child uses buttons and words.
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override {
    return selectedRole < 0 ? ZM::LK::Core::NextMove::Tap(*selectRoleList.front()) : std::nullopt;
  }
  void Skip(SkippableType type) override;

 private:
  void Read(const HurdlesRaceLessonMoudle& module) override;
  void StartPractice() override;
  engine::Routine CorStartPractice() override;

  engine::Routine ChooseRole();
  void OnTapSelectRole(int role);
  void LineUp();
  void TileBackgrounds();
  engine::Routine WarmUp();
  engine::Routine Race();
  engine::Routine OfferJumpKey();
  const HurdlesRaceLessonMoudle::JumpQuestion* QuestionAhead() const;
  bool Jump();
  void OnPlayerMove(float playerPos, int blockIndex, float nextBlockDistance);
  engine::Routine ShowCard(int index);
  void EndRace();
  void ShowPodium();
  /// The place of the child's runner, from 0. It is the last place while the runner hasn't finished.
  int Place() const;

  void StartRecord() override;
  std::vector<std::string> GetAllKeywordArr() const override;
  void OnKeyWordHit(const std::string& hitWord) override;
  bool CanStopByButton() override { return false; }
  void OnRecordLogicEnd() override {}
  void ShowRetryUI() override { PracticeActivity::ShowRetryUI(); }

  glm::vec3 cardViewHidePos{0};
  int selectedRole = -1;
  int curBlockIndex = -1;  // the hurdle ahead
  engine::RoutineHandle playing, changingCard;
};
ENGINE_DESCRIBE(HurdlesRaceActivity, (GeneralRecordKeyWordsActivity),
                (selectView, gameView, endView, selectRoleList, hurdlesRunnerList, centerShowPos, selectRoleConfirmBtn,
                 roleHint, bgm_select, selectViewSound, selectRoleSound, hurdlesRaceGame, trackList, spectators,
                 endPoint, scrollBackgroundList, nineGrid, zumo, readyGo, beforeStart, gameViewSound, startGunSound,
                 bgm_normal, playerFinish, npcFinish, jumpKey, jumpKeySound, cardView, characterCard, pinyinCard,
                 correctMark, characterSvg, pinyinText, correctEffect, switchCard, cardMoveTime, stageList,
                 endViewBgmList, endViewSoundList))

}  // namespace Inkleaf
