#pragma once

#include "common/effects/EffectPlayer.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "lesson/runner/rewards/RewardDataConfig.h"
#include "lesson/stage/covers/Transition.h"
#include "sound/SoundPlayer.h"

#include <array>

namespace Inkleaf {

/// The graphics of rewards: the bar with the day's stars and medals, and the animation after an exercise. Everything
/// appears where the template places it. RewardSystem creates it and tells it what to show.
class LKRewardManager : public engine::Component {
 public:
  using Sounds = std::vector<engine::Asset<SoundInfo>>;

  /// One of the three places for a star.
  struct StarNode {
    engine::Ref<engine::SceneObject> frame, star;
    engine::Ref<EffectPlayer> tail;
  };
  struct Medal {
    engine::Ref<engine::SceneObject> won;   // in its place on the bar
    engine::Ref<engine::SceneObject> move;  // the large one that flies there
  };

  engine::Ref<engine::SceneObject> visual, blackBG;
  engine::Ref<EffectPlayer> fullScreenStarOnBlackBg, starSpot;
  std::array<StarNode, 3> starNodeList;
  engine::Ref<engine::Button> comfirmButton;  // shortens the pause before the stars fly

  engine::Ref<engine::SceneObject> bar;  // comes down when the view is shown
  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::SceneObject> sliderStar, starEndPos;
  engine::Ref<engine::Text> progressText;
  engine::Ref<engine::SceneObject> sliderEffect, sliderEffectEndPos;  // a light that runs along the full bar
  engine::Ref<EffectPlayer> endStarEffect;

  Medal silverMedal, goldMedal;
  engine::Ref<engine::SceneObject> medalEffect;  // rays behind the large medal
  engine::Ref<EffectPlayer> getMedalEffect;

  engine::Ref<engine::Fade> continuousCorrectGroup;
  engine::Ref<engine::Image> continuousCorrect1s_1, continuousCorrect10s_1, continuousCorrect10s_10;
  engine::Ref<engine::SceneObject> continuousCorrect_1;  // shown for a streak of more than two digits
  std::array<engine::Asset<engine::VectorPicture>, 10> continuousCorrectNumberList;

  engine::Ref<SoundPlayer> voice;
  /// Praise by index: 0 for three stars, 1 to 8 for streaks of 2, 3, 5, 7, 10, 15, 20 and 25, then for two stars, one
  /// star, and the first three stars.
  Sounds continuousCorrectSoundList;
  Sounds continuousSoundList;  // the same in version 1; default: the sounds above
  Sounds correctSoundList;     // for three, two and one stars

  engine::Ref<ZM::LK::Core::Transition> blueBrushTransition, aquaBrushTransition;

  void Init(int curStep, int totalStep);
  /// Hiding the view also stops all animations.
  void ToggleView(bool status);
  engine::RoutineHandle ShowStarAnimation(const RewardDataConfig& config);
  engine::RoutineHandle FinishAnimation(StopAnimState state, const RewardDataConfig& config);
  engine::Routine ZumoJumpOut(bool rewardShowZumo);

  float PlayRewardSound(int starNum);
  /// Uses the first or the second brush. For any other index it only calls back.
  void VideoFeedBackTransition(bool moveIn, int transitionIndex, engine::Callback<> finishCallBack);

  /// Returns how far the bar is filled. The silver medal is at 0.6 of the bar, the gold medal at 0.94.
  static float GetSliderEndValue(int curStep, int totalStep);
  /// Returns null if nothing is said.
  engine::Asset<SoundInfo> PraiseFor(const RewardDataConfig& config) const;

  void OnCreated() override;
  void OnEnabled() override { ToggleView(false); }

 private:
  engine::Routine StarAnimation(RewardDataConfig config);
  engine::Routine Close(StopAnimState state, RewardDataConfig config);
  engine::Routine WaitTapConfirm();
  engine::Routine StarFlyUp(int count);
  engine::Routine StarDisappear();
  engine::Routine SliderAnimation(RewardDataConfig config);
  engine::Routine ShowMedal(Medal medal);

  /// Shows the hosts in front of the dark background.
  void BringHostsForward();
  void PutHostsBack();
  void ResetView();
  void ShowStreak(int count);
  float Say(const engine::Asset<SoundInfo>& sound);

  /// Place, turn and size that the template gives to an object that moves.
  struct Home {
    engine::Ref<engine::SceneObject> object;
    glm::vec2 offset;
    glm::vec3 angles, scale;
  };
  std::vector<Home> homes;
  std::vector<std::pair<engine::Ref<engine::SortingGroup>, int>> hostOrders;
  glm::vec2 barHome{0};
  float darkness = 0;
  bool confirmed = false;
};
ENGINE_DESCRIBE(LKRewardManager::StarNode, (), (frame, star, tail))
ENGINE_DESCRIBE(LKRewardManager::Medal, (), (won, move))
ENGINE_DESCRIBE(LKRewardManager, (engine::Component),
                (visual, blackBG, fullScreenStarOnBlackBg, starSpot, starNodeList, comfirmButton, bar, slider,
                 sliderStar, starEndPos, progressText, sliderEffect, sliderEffectEndPos, endStarEffect, silverMedal,
                 goldMedal, medalEffect, getMedalEffect, continuousCorrectGroup, continuousCorrect1s_1,
                 continuousCorrect10s_1, continuousCorrect10s_10, continuousCorrect_1, continuousCorrectNumberList,
                 voice, continuousCorrectSoundList, continuousSoundList, correctSoundList, blueBrushTransition,
                 aquaBrushTransition))

}  // namespace Inkleaf
