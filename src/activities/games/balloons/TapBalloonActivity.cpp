#include "activities/games/balloons/TapBalloonActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/general/tap/GeneralTapObject.h"
#include "common/log/LKLogger.h"
#include "common/math/MathTools.h"
#include "engine/assets/Template.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "lesson/sound/ActivitySoundManager.h"

#include <fmt/format.h>

#include <array>

namespace ZM::LK::LessonModulize {

using namespace engine;
using Core::ActivitySoundManager;
using Inkleaf::SoundAsset;
using Lesson::GeneralTapObject;
namespace MathTools = Inkleaf::MathTools;

namespace {

constexpr std::array kColors{"#78D6FF", "#B4D84E", "#F7B4FC", "#FFD13E"};
enum Music { kOpeningMusic, kGameMusic, kDanceMusic };
constexpr int kFright = 3;
constexpr float kBelowScreen = 6;
constexpr float kCorner = 2.1f;  // world units: as far as the back button reaches, and half a finger

std::string Shown(const auto& gameOrOption, const SoundAsset& said) {
  return Inkleaf::TextOrWords(gameOrOption.showText.empty() ? gameOrOption.soundText : gameOrOption.showText, said);
}
bool IsPlaying(const SoundAsset& sound) { return sound && ActivitySoundManager::IsSoundPlaying(sound->name); }
void Hush(const SoundAsset& sound) {
  if (sound) ActivitySoundManager::StopSound(sound->name);
}

}  // namespace

void TapBalloonActivity::Read(const Inkleaf::TapBalloonLessonModule& module) {
  if (module.balloonGameList.empty()) throw std::invalid_argument(module.ActivityName() + " has no balloon game");
  for (const BalloonGame& game : module.balloonGameList) {
    if (std::ranges::none_of(game.optionList, &Inkleaf::TapBalloonLessonModule::GameOption::isCorrect))
      throw std::invalid_argument(
          fmt::format("{}: no balloon is right for {}", module.ActivityName(), Shown(game, game.totalSound)));
  }
}

void TapBalloonActivity::Initialize() {
  PracticeActivity::Initialize();
  balloonTemplate->Object().SetActive(false);
  Screen::OnChanged().Add(this, &TapBalloonActivity::InitGeneratePos);
}

void TapBalloonActivity::StartPractice() {
  PracticeActivity::StartPractice();
  playing = Start(Play());
}

Routine TapBalloonActivity::Play() {
  co_await GameOpening();
  co_await DanceFakeBalloons();
  for (const BalloonGame& game : lessonModule->balloonGameList) {
    RefreshBalloonGame(game);
    Tween::Turn(*boardText->Object().Parent(), {0, 0, 0}, 0.5);
    co_await PlayPinYinSound();
    if (!IsPlaying(bgmSound.at(kGameMusic))) ActivitySoundManager::Play(bgmSound.at(kGameMusic), &Object());
    Start(BalloonStartFly());
    co_await Until([this] { return remainingCorrectTapCount == 0; });
    co_await BalloonGameFinishLogic();
  }
  co_await GameEnding();
  CheckRewardAndFinish();
}

// The chicks fly off, and Fenno runs after them.

Routine TapBalloonActivity::GameOpening() {
  SceneObject& brum = brumOpeningAnim->Object();
  ActivitySoundManager::Play(bgmSound.at(kOpeningMusic), &Object());
  chickenOpening->Play("ChickenOpening");
  Tween::Move(*balloonOpening, {-2.8f, 1.44f, 0}, 2 * openingLength);
  co_await Seconds(openingLength);
  brumOpeningAnim->Play("BrumRun");
  co_await Tween::Move(brum, Axis::X, 2.94f, 1.4 * openingLength);
  ActivitySoundManager::Play(brumSound.at(kFright));
  brumOpeningAnim->Play("BrumPanic");
  co_await Seconds(2.66 * openingLength);
  brumOpeningAnim->Play("BrumRun");
  Tween::Move(*balloonOpening, {-12.82f, 3.89f, 0}, 2 * openingLength);
  co_await Tween::Move(brum, Axis::X, -13.12f, 3 * openingLength);
  opening->SetActive(false);
  Hush(bgmSound.at(kOpeningMusic));
}

Routine TapBalloonActivity::DanceFakeBalloons() {
  const float length = ActivitySoundManager::Play(bgmSound.at(kDanceMusic));
  for (std::size_t i = 0; i < fakeBalloons.size(); ++i) Tween::Move(*fakeBalloons[i], Axis::Y, i % 2 ? 1 : 0, 1);
  co_await Seconds(1);
  for (std::size_t i = 0; i < fakeBalloons.size(); ++i) {
    Tween::Move(*fakeBalloons[i], Axis::Y, i % 2 ? 0 : 1, 0.7)
        .Ease(Ease::Linear)
        .Loops(Tween::Endless, Loop::BackAndForth);
  }
  co_await Seconds(length - 1);
  for (const auto& fake : fakeBalloons) {
    Tween::KillAll(*fake);
    Tween::Move(*fake, Axis::Y, Camera::Main()->HalfView().y + 2, 1);
  }
  co_await Seconds(1);
  for (const auto& fake : fakeBalloons) fake->SetActive(false);
}

// One word.

/// Sets the start positions: side by side along the lower edge, with another one between each two. None is below the
/// arrow in the corner, because a child that reached for a balloon there would leave the task.
void TapBalloonActivity::InitGeneratePos() {
  const glm::vec2 half = Camera::Main()->HalfView();
  const glm::vec2 size = balloonTemplate->balloonPic->WorldBounds().Size();
  const float corner = Camera::Main()->ToWorld(Screen::SafeArea().min).x + kCorner;
  const float originPosX = corner + 0.5f * size.x, endPosX = half.x - 0.25f * size.x;
  const int gaps = std::max(0, static_cast<int>((endPosX - originPosX) / size.x));
  posList.clear();
  for (int k = 0; k <= 2 * gaps; ++k) posList.emplace_back(originPosX + k * size.x / 2, -0.5f * size.y - half.y, 0);
  MathTools::DoShuffle(posList);
  busyPosY = 0.5f * half.y - size.y - 2.6f;
  topPosY = half.y + std::max(1.5f, 0.5f * size.y);
}

void TapBalloonActivity::RefreshBalloonGame(const BalloonGame& game) {
  for (const auto& old : std::exchange(allBalloonList, {})) old->Object().Destroy();
  InitGeneratePos();
  curBalloonGame = &game;
  voiceButton->SetSoundInfo(game.totalSound);
  word = Inkleaf::BoardWord(Shown(game, game.totalSound));
  boardText->SetText(word.Markup());

  const std::vector<int> colors = MathTools::Shuffle(static_cast<int>(balloonPics.size()));
  for (const auto& option : game.optionList) {
    const std::size_t number = allBalloonList.size(), color = colors.at(number % colors.size());
    Balloon& balloon = Duplicate(*balloonTemplate);
    const std::string text = Shown(option, option.sound);
    balloon.Object().SetName("Balloon" + text);
    balloon.Object().SetActive(true);
    balloon.GetTransform().SetPosition(posList[number % posList.size()]);
    balloon.Init(
        {balloonPics[color], kColors.at(color), balloonSvgFramesClips.at(color), text, option.sound, option.isCorrect});
    balloon.OnBalloonOnTop = Bind(this, &TapBalloonActivity::OnBalloonOnTop);
    allBalloonList.emplace_back(&balloon);

    auto& tapObject = balloon.Object().Need<GeneralTapObject>();
    tapObject.correct = option.isCorrect;
    tapObject.Setup(Bind(this, &TapBalloonActivity::OnObjectTap));
    tapObject.ToggleTapCount(true);
    remainingCorrectTapCount += option.isCorrect;
  }
  BeginQuestion();
  flying = true;
}

Routine TapBalloonActivity::PlayPinYinSound() {
  for (const SoundAsset& sound : curBalloonGame->pinyinSoundList) co_await Seconds(ActivitySoundManager::Play(sound));
}

Routine TapBalloonActivity::BalloonStartFly() {
  auto waiting = allBalloonList;
  MathTools::DoShuffle(waiting);
  for (const auto& balloon : waiting) {
    if (!flying) break;
    if (!balloon->HasBurst()) balloon->FlyUp(topPosY);
    co_await Seconds(0.7f + Random::Float(0, 0.3f));
  }
}

void TapBalloonActivity::OnBalloonOnTop(Balloon& balloon) { balloon.Start(Relaunch(&balloon)); }

Routine TapBalloonActivity::Relaunch(Ref<Balloon> balloon) {
  for (; flying && !balloon->HasBurst(); co_await NextFrame()) {
    randomNum = (randomNum + Random::Int(1, static_cast<int>(posList.size()))) % posList.size();
    if (IsColumnBusy(posList[randomNum].x)) continue;
    balloon->GetTransform().SetPosition(posList[randomNum]);
    co_return balloon->FlyUp(topPosY);
  }
}

bool TapBalloonActivity::IsColumnBusy(float x) const {
  return std::ranges::any_of(allBalloonList, [&](const Ref<Balloon>& balloon) {
    const glm::vec3 place = balloon->GetTransform().Position();
    return !balloon->HasBurst() && std::abs(place.x - x) < 0.5f && (place.y <= busyPosY || balloon->IsPointedAt());
  });
}

void TapBalloonActivity::OnObjectTap(GeneralTapObject& tapObject) {
  auto& balloon = tapObject.Object().Need<Balloon>();
  if (!flying || balloon.HasBurst()) return;
  tapObject.ToggleEnable(false);
  balloon.OnTapped(Bind(this, [this, config = balloon.Config()] {
    if (!config.isCorrect) return ++totalWrongCount, AskAfterMistake();
    if (word.Color(config.text, config.color)) boardText->SetText(word.Markup());
    --remainingCorrectTapCount;
  }));
}

std::optional<Core::NextMove> TapBalloonActivity::FindNextMove() const {
  if (!flying) return {};
  Core::NextMove next{.done = -remainingCorrectTapCount};
  const float below = -Camera::Main()->HalfView().y, above = boardText->WorldBounds().min.y;
  for (const auto& balloon : allBalloonList) {
    if (balloon->HasBurst() || !balloon->Config().isCorrect) continue;
    const Box seen = balloon->balloonPic->WorldBounds();
    if (seen.min.y < below || seen.max.y > above) continue;
    const auto move = Core::NextMove::Tap(*balloon, next.done);
    if (move && (next.way.empty() || balloon->IsPointedAt())) next = *move;
  }
  return next;
}

void TapBalloonActivity::StopBalloons() {
  flying = false;
  for (const auto& balloon : allBalloonList) {
    balloon->StopMove();
    balloon->Object().Need<GeneralTapObject>().ToggleEnable(false);
  }
}

Routine TapBalloonActivity::BalloonGameFinishLogic() {
  StopBalloons();
  co_await While([this] { return std::ranges::any_of(curBalloonGame->pinyinSoundList, IsPlaying); });
  co_await PlayPinYinSound();
  int burst = 0;
  for (const auto& balloon : allBalloonList) {
    if (balloon->HasBurst()) continue;
    balloon->Explode();
    ++burst;
    co_await NextFrame();
  }
  co_await Seconds(burst * 0.59 - 1);
  Tween::TurnFully(*boardText->Object().Parent(), {0, 0, -180}, 0.5);
  co_await Until([this] {
    return std::ranges::all_of(allBalloonList, [](const Ref<Balloon>& balloon) { return balloon->IsAnimFinish(); });
  });
  co_await Seconds(0.5);
}

// As many chicks sit on the branch as there are stars.

Routine TapBalloonActivity::GameEnding() {
  const int level = GetStarNum();
  Inkleaf::LKLogger::Log(
      fmt::format("totalGameCount {} totalWrongCount {}", lessonModule->balloonGameList.size(), totalWrongCount));
  Hush(bgmSound.at(kGameMusic));
  Tween::Scale(*celebrate, Axis::Y, 1, 0.3);
  ActivitySoundManager::Play(endingBgmSound.at(level - 1));
  celebrateAnim->Play(fmt::format("Celebrate{}", level));
  co_await Seconds(0.75);
  for (const auto& [friendAnim, clip] : {std::pair(brumEndingAnim, fmt::format("Celebrate_BrumIdle{}", level)),
                                         std::pair(chickenEndingAnim, std::string("Celebrate_ChickenIdle"))}) {
    if (!friendAnim) continue;
    SceneObject& object = friendAnim->Object();
    const glm::vec3 place = object.transform.Position();
    object.transform.SetPosition(place - glm::vec3(0, kBelowScreen, 0));
    object.SetActive(true);
    Tween::Move(object, place, 0.4).Ease(Ease::OutBack);
    friendAnim->Play(clip);
  }
  co_await Seconds(std::max(ActivitySoundManager::Play(brumSound.at(level - 1)), 2.f));
}

int TapBalloonActivity::GetStarNum() {
  return totalWrongCount == 0 ? 3 : totalWrongCount <= std::ssize(lessonModule->balloonGameList) ? 2 : 1;
}

/// Also called when a tester skips the game.
void TapBalloonActivity::CheckRewardAndFinish() {
  StopBalloons();
  for (const auto* sounds : {&bgmSound, &brumSound, &endingBgmSound}) std::ranges::for_each(*sounds, Hush);
  PracticeActivity::CheckRewardAndFinish();
  playing.Stop();
}

}  // namespace ZM::LK::LessonModulize
