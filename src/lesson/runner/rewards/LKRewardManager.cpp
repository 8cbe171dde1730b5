#include "lesson/runner/rewards/LKRewardManager.h"

#include "common/log/LKLogger.h"
#include "engine/scene/Time.h"
#include "engine/tween/Sequence.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/hosts/ZumoHolder.h"

namespace Inkleaf {

using engine::Asset;
using engine::Bind;
using engine::Ease;
using engine::Rectangle;
using engine::Routine;
using engine::RoutineHandle;
using engine::SceneObject;
using engine::Seconds;
using engine::Tween;
using ZM::LK::Core::GeneralSoundPlayer;
using ZM::LK::Core::HolderState;
using ZM::LK::Core::LessonUtils;

namespace {

constexpr glm::vec2 kAboveTheScreen{0, 620};  // the frames of the stars drop in from there
constexpr glm::vec2 kBarAbove{0, 130};        // the bar does from there

void ToggleEffectView(EffectPlayer& effect, bool show) {
  if (!show) effect.Stop();
  effect.Object().SetActive(show);
  if (show) effect.Play(0);
}

void LetHostsPlay(const std::string& zumo, const std::string& fenno) {
  const LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return;
  for (auto [host, animation, side] : {std::tuple(stage->zumoHolder.Get(), zumo, HolderState::Right),
                                       std::tuple(stage->fennoHolder.Get(), fenno, HolderState::Left)}) {
    if (!host) continue;
    host->LoadAnimal();
    host->PlayAnimalAnimation(animation, 0.1f, side);
  }
}

Asset<SoundInfo> AtOrLast(const LKRewardManager::Sounds& sounds, std::size_t index) {
  return sounds.empty() ? nullptr : sounds[std::min(index, sounds.size() - 1)];
}

}  // namespace

// The bar.

void LKRewardManager::OnCreated() {
  const auto remember = [this](SceneObject& object) {
    homes.push_back(
        {&object, Rectangle::Of(object).Offset(), object.transform.LocalAngles(), object.transform.LocalScale()});
  };
  for (const StarNode& node : starNodeList) remember(*node.frame), remember(*node.star);
  for (const Medal& medal : {silverMedal, goldMedal}) remember(*medal.move), remember(*medal.won);
  for (const auto& object : {sliderStar, sliderEffect, starEndPos, medalEffect}) remember(*object);
  barHome = Rectangle::Of(*bar).Offset();
  darkness = blackBG->Need<engine::Tinted>().Tint().a;
  comfirmButton->onClick.Add(this, [this] { confirmed = true; });

  if (continuousSoundList.empty()) continuousSoundList = continuousCorrectSoundList;
  Sounds& all = voice->soundLists.at(0)->sounds;
  for (const Sounds* list : {&continuousCorrectSoundList, &continuousSoundList, &correctSoundList}) {
    all.insert(all.end(), list->begin(), list->end());
  }
}

float LKRewardManager::GetSliderEndValue(int curStep, int totalStep) {
  if (totalStep < 1) totalStep = 10;
  const float part = static_cast<float>(curStep) / static_cast<float>(totalStep);
  return std::min(part <= 0.8f ? part / 0.8f * 0.6f : (part - 0.8f) / 0.2f * 0.34f + 0.6f, 0.94f);
}

void LKRewardManager::Init(int curStep, int totalStep) {
  ResetView();
  slider->SetValue(GetSliderEndValue(curStep, totalStep));
  progressText->SetText(std::to_string(curStep));
  silverMedal.won->SetActive(ReachesSilver(curStep, totalStep));
  goldMedal.won->SetActive(ReachesGold(curStep, totalStep));
}

void LKRewardManager::ToggleView(bool status) {
  if (status && !visual->IsActive()) {
    Tween::KillAll(*bar);
    Rectangle::Of(*bar).SetOffset(barHome + kBarAbove);
    Tween::MoveOffset(*bar, barHome, 0.4).Ease(Ease::OutBack);
  }
  visual->SetActive(status);
  if (status) return;
  ResetView();
  voice->StopAll();
  for (const auto& brush : {blueBrushTransition, aquaBrushTransition}) {
    if (brush && brush->IsTransitionIn()) brush->PlayTransitionOut({});
  }
}

void LKRewardManager::ResetView() {
  StopRoutines();
  PutHostsBack();
  for (const Home& home : homes) {
    Tween::KillAll(*home.object);
    Rectangle::Of(*home.object).SetOffset(home.offset);
    home.object->transform.SetLocalAngles(home.angles);
    home.object->transform.SetLocalScale(home.scale);
  }
  for (const StarNode& node : starNodeList) {
    node.frame->SetActive(false);
    node.star->SetActive(false);
    ToggleEffectView(*node.tail, false);
  }
  for (const auto& effect : {fullScreenStarOnBlackBg, starSpot, endStarEffect, getMedalEffect}) {
    ToggleEffectView(*effect, false);
  }
  for (SceneObject* object : {&*blackBG, &*silverMedal.move, &*goldMedal.move, &*medalEffect, &*sliderEffect,
                              &comfirmButton->Object(), &continuousCorrectGroup->Object()}) {
    Tween::KillAll(*object);
    object->SetActive(false);
  }
  Tween::KillAll(slider->Object());
}

// Showing the stars.

RoutineHandle LKRewardManager::ShowStarAnimation(const RewardDataConfig& config) {
  ResetView();
  return Start(StarAnimation(config));
}

Routine LKRewardManager::StarAnimation(RewardDataConfig config) {
  const int stars = std::clamp(config.starNum, 0, 3);
  GeneralSoundPlayer::PlaySound("LK_SFX_Reward01");
  auto& evening = blackBG->Need<engine::Tinted>();
  evening.SetTint(evening.Tint().WithAlpha(0));
  blackBG->SetActive(true);
  co_await Tween::Fade(evening, darkness, 0.3);

  ToggleEffectView(*fullScreenStarOnBlackBg, true);
  if (config.rewardShowZumo) {
    BringHostsForward();
    LetHostsPlay("JumpIn", "JumpIn");
  }
  if (config.correctNum > 1) ShowStreak(config.correctNum);
  for (const StarNode& node : starNodeList) {
    Rectangle& place = Rectangle::Of(*node.frame);
    Tween::MoveOffset(*node.frame, place.Offset(), 0.3).Ease(Ease::OutBounce);
    place.SetOffset(place.Offset() + kAboveTheScreen);
    node.frame->SetActive(true);
    co_await Seconds(0.1);
  }
  co_await Seconds(0.5);

  for (const StarNode& node : std::span(starNodeList).first(stars)) {
    node.star->transform.SetLocalScale(glm::vec3(0));
    node.star->SetActive(true);
    Tween::Scale(*node.star, 1.0f, 0.3).Ease(Ease::OutBack);
    Tween::PunchRotation(*node.frame, {0, 0, -14}, 0.6, 4);
    co_await Seconds(0.1);
  }
  ToggleEffectView(*starSpot, true);
  Say(PraiseFor(config));
  if (!config.rewardShowZumo) co_return;
  LetHostsPlay(stars == 3 ? "dancing" : stars == 2 ? "Celebrate" : "Congratulate2", "Congratulate2");
  co_await Seconds(1.5);
}

void LKRewardManager::BringHostsForward() {
  const LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return;
  for (const auto& host : {stage->zumoHolder, stage->fennoHolder}) {
    auto* group = host ? host->Object().Get<engine::SortingGroup>() : nullptr;
    if (group) hostOrders.emplace_back(group, std::exchange(group->order, blackBG->Need<engine::Graphic>().order + 1));
  }
}

void LKRewardManager::PutHostsBack() {
  for (const auto& [group, order] : std::exchange(hostOrders, {})) {
    if (group) group->order = order;
  }
}

void LKRewardManager::ShowStreak(int count) {
  const auto show = [this](engine::Image& place, bool shown, int digit) {
    place.Object().SetActive(shown);
    place.SetPicture(continuousCorrectNumberList.at(digit % 10));
  };
  const bool twoDigits = count >= 10 && count <= 99;
  show(*continuousCorrect1s_1, count <= 9, count);
  show(*continuousCorrect10s_1, twoDigits, count);
  show(*continuousCorrect10s_10, twoDigits, count / 10);
  continuousCorrect_1->SetActive(count > 99);
  continuousCorrectGroup->alpha = 0;
  continuousCorrectGroup->Object().SetActive(true);
  Tween::Fade(*continuousCorrectGroup, 1, 0.5);
}

Asset<SoundInfo> LKRewardManager::PraiseFor(const RewardDataConfig& config) const {
  constexpr int streaksWithALine[] = {2, 3, 5, 7, 10, 15, 20, 25};
  const auto* found = std::ranges::find(streaksWithALine, config.correctNum);
  const std::size_t ofStreak = found == std::end(streaksWithALine) ? 0 : found - streaksWithALine + 1;
  const bool all = config.starNum == 3, first = config.correctNum == 1;
  if (config.version == 1) return all && !first ? AtOrLast(continuousSoundList, ofStreak) : nullptr;
  if (config.version != 0) return nullptr;
  if (!all) return AtOrLast(continuousCorrectSoundList, config.starNum == 2 ? 9 : 10);
  return AtOrLast(continuousCorrectSoundList, first ? 11 : ofStreak);
}

float LKRewardManager::PlayRewardSound(int starNum) {
  return Say(AtOrLast(correctSoundList, starNum == 3 ? 0 : starNum == 2 ? 1 : 2));
}

float LKRewardManager::Say(const Asset<SoundInfo>& sound) {
  if (!sound) return 0;
  LKLogger::Log("rewardSound.name:" + sound->name);
  return voice->GetClipLength(voice->Play(sound->name));
}

Routine LKRewardManager::ZumoJumpOut(bool rewardShowZumo) {
  if (rewardShowZumo) {
    LetHostsPlay("JumpOut", "JumpOut");
    co_await Seconds(0.2);
  }
  fullScreenStarOnBlackBg->Stop();
}

// Closing: the stars fly to the bar, or disappear.

RoutineHandle LKRewardManager::FinishAnimation(StopAnimState state, const RewardDataConfig& config) {
  StopRoutines();
  return visual->IsActive() ? Start(Close(state, config)) : RoutineHandle();
}

Routine LKRewardManager::Close(StopAnimState state, RewardDataConfig config) {
  if (state == StopAnimState::Normal) co_await WaitTapConfirm();
  starSpot->Stop();
  fullScreenStarOnBlackBg->Stop();  // particles that are in the air still fall
  if (state != StopAnimState::Retry) co_await StarFlyUp(config.alreadyHaveStarNum + config.addStarNum);
  co_await StarDisappear();
  if (state != StopAnimState::Retry) co_await SliderAnimation(config);
  if (state == StopAnimState::Normal) co_await ZumoJumpOut(config.rewardShowZumo);
  co_await Tween::Fade(*blackBG, 0, 0.3);
  blackBG->SetActive(false);
  PutHostsBack();
}

Routine LKRewardManager::WaitTapConfirm() {
  confirmed = false;
  comfirmButton->Object().SetActive(true);
  co_await engine::Until([this] { return confirmed; }, 1);
  comfirmButton->Object().SetActive(false);
}

/// All stars of the exercise fly to the bar, including those of earlier tries.
Routine LKRewardManager::StarFlyUp(int count) {
  GeneralSoundPlayer::PlaySound("LK_SFX_ArcadeCoinLever");
  Tween flight;
  for (int i = std::min(count, 3) - 1; i >= 0; --i) {
    const StarNode node = starNodeList[i];
    node.star->SetActive(true);
    ToggleEffectView(*node.tail, true);
    Tween::Scale(*node.frame, 0.25f, 0.6).Ease(Ease::InQuad);
    Tween::TurnBy(*node.frame, {0, 0, 144}, 0.6).Ease(Ease::InQuad);
    flight = Tween::Move(*node.frame, starEndPos->transform.Position(), 0.6).Ease(Ease::InQuad);
    flight.OnDone(Bind(this, [this, node] {
      node.frame->SetActive(false);
      Tween::CompleteAll(*starEndPos);
      Tween::PunchScale(*starEndPos, glm::vec3(0.3f), 0.3, 3);
    }));
    co_await Seconds(0.1);
  }
  co_await flight;
}

Routine LKRewardManager::StarDisappear() {
  Tween::Fade(*continuousCorrectGroup, 0, 0.3);
  for (const StarNode& node : starNodeList) Tween::Scale(*node.frame, 0.0f, 0.2).Ease(Ease::InBack);
  co_await Seconds(0.2);
  for (const StarNode& node : starNodeList) node.frame->SetActive(false);
}

Routine LKRewardManager::SliderAnimation(RewardDataConfig config) {
  using engine::Slider;
  Tween::TurnBy(*sliderStar, {0, 0, -360}, 0.3);
  const float filled = GetSliderEndValue(config.curStep, config.totalStep);
  co_await Tween::Property(*slider, &Slider::Value, &Slider::SetValue, filled, 0.3);
  progressText->SetText(std::to_string(config.curStep));

  if (config.curStep == config.totalStep) {
    sliderEffect->SetActive(true);
    co_await Tween::Move(*sliderEffect, sliderEffectEndPos->transform.Position(), 0.5);
    sliderEffect->SetActive(false);
    ToggleEffectView(*endStarEffect, true);
  }
  co_await Seconds(config.curStep == config.totalStep ? 0.5 : 1);

  if (config.showSilverMedal && !silverMedal.won->IsActive()) co_await ShowMedal(silverMedal);
  if (config.showGoldMedal && !goldMedal.won->IsActive()) co_await ShowMedal(goldMedal);
}

Routine LKRewardManager::ShowMedal(Medal medal) {
  GeneralSoundPlayer::PlaySound("LK_SFX_Sparkle");
  ToggleEffectView(*getMedalEffect, true);
  for (const auto& object : {medalEffect, medal.move}) {
    object->transform.SetLocalScale(glm::vec3(0));
    object->SetActive(true);
    Tween::Scale(*object, 1.0f, 0.3).Ease(Ease::OutBack);
  }
  co_await Seconds(1);

  Tween::Scale(*medalEffect, 0.0f, 0.3).Ease(Ease::InQuad);
  const float small = Rectangle::Of(*medal.won).Size().x / Rectangle::Of(*medal.move).Size().x;
  Tween::Scale(*medal.move, small, 0.7).Ease(Ease::InQuad);
  co_await Tween::Move(*medal.move, medal.won->transform.Position(), 0.7).Ease(Ease::InQuad);
  medalEffect->SetActive(false);
  medal.move->SetActive(false);
  medal.won->SetActive(true);
  co_await Tween::Scale(*medal.won, 1.4f, 0.25).Loops(2, engine::Loop::BackAndForth);
  co_await Seconds(0.5);
}

void LKRewardManager::VideoFeedBackTransition(bool moveIn, int transitionIndex, engine::Callback<> finishCallBack) {
  const auto brush = transitionIndex == 0 ? blueBrushTransition : transitionIndex == 1 ? aquaBrushTransition : nullptr;
  if (!brush) return finishCallBack();
  if (moveIn) {
    brush->PlayTransitionIn(finishCallBack);
  } else {
    brush->PlayTransitionOut(finishCallBack);
  }
}

}  // namespace Inkleaf
