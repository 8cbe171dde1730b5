#include "activities/speaking/wheel/TurnTableActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/base/StopSound.h"
#include "activities/speaking/follow/LineReading.h"
#include "common/math/MathTools.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/assets/Template.h"
#include "lesson/props/tweens/InteractTweener.h"

namespace Inkleaf {

using namespace engine;
using Sounds = ZM::LK::Core::ActivitySoundManager;

namespace {

enum Line { Hello, AllWon, NotAllWon, NextGame, ReadIt, Lucky };
enum WheelSound { Runs = 1, Stops };
enum Music { Spinning, AlongTheLine, Burst };

SceneObject& Part(const SceneObject& item, const std::string& name) { return *Ref(item.Find("Visual/" + name)); }

}  // namespace

void TurnTableActivity::Read(const TurnTableLessonModule& module) {
  const auto& games = module.turnTableGames;
  if (games.empty() || games.size() > lights.size()) {
    throw std::runtime_error(fmt::format("expected 1 to {} games on the wheel, got {}", lights.size(), games.size()));
  }
  for (const auto& [count, options] : games) {
    if ((count != 4 && count != 6 && count != 8) || std::ssize(options) < count) {
      throw std::runtime_error(
          fmt::format("expected 4, 6 or 8 petals with an option each, got {} with {}", count, options.size()));
    }
    for (const auto& option : options) {
      if (option.isEmpty || !option.keyword.empty()) continue;
      throw std::runtime_error(fmt::format("the petal \"{}\" has no keyword to listen for", option.characterText));
    }
  }
  RefreshTurnTableGame(games.front());
}

void TurnTableActivity::RefreshTurnTableGame(const TurnTableLessonModule::TurnTableGame& game) {
  const int count = game.totalOptionCount;
  turnTable->Reset();
  turnTable->sectorCount = count;
  shortPointer->SetActive(count == 4);
  longPointer->SetActive(count != 4);
  for (const Thing& old : std::exchange(items, {})) old->Destroy();

  for (int i = 0; i < count; ++i) {
    SceneObject& item = Duplicate(*(count == 4 ? fourItemTemplate : count == 6 ? sixItemTemplate : eightItemTemplate));
    const glm::quat turn = RotationFromAngles({0, 0, -360 * i / count});
    item.transform.SetLocalPosition(turn * item.transform.LocalPosition());
    item.transform.SetLocalRotation(turn);
    item.SetName(fmt::format("Item{}", i));
    item.SetActive(true);

    const auto& option = game.options.at(i);
    const std::string pinyin = option.soundText.empty() ? PinyinOf({"", option.sound}) : option.soundText;
    Part(item, "Petal").Need<Graphic>().SetTint(petalTints.at(i % petalTints.size()));
    Part(item, "Smile").SetActive(option.isEmpty);
    Part(item, "Character").SetActive(!option.isEmpty && option.isCharacter);
    Part(item, "Character").Need<Text>().SetText(TextOrWords(option.characterText, option.sound));
    Part(item, "PinYin").SetActive(!option.isEmpty && !option.isCharacter);
    Part(item, "PinYin").Need<Text>().SetText(pinyin);
    items.emplace_back(&item);
  }
}

/// Keeps the petals' texts upright while the wheel turns. Upside down, 上 could be taken for 下.
void TurnTableActivity::OnLateFrame() {
  for (const Thing& item : items) {
    const glm::quat upright = glm::inverse(turnTable->GetTransform().LocalRotation() * item->transform.LocalRotation());
    for (const char* name : {"Visual/Character", "Visual/PinYin", "Visual/Smile"}) {
      if (SceneObject* face = item->Find(name)) face->transform.SetLocalRotation(upright);
    }
  }
}

void TurnTableActivity::Initialize() {
  keepsFirstTimeFlag = true;
  GeneralRecordKeyWordsActivity::Initialize();
  turnTable->onStateChanged.Add(this, &TurnTableActivity::OnWheelState);
}

void TurnTableActivity::StartPractice() {
  BaseStartPractice();
  correctCount = spins = 0;
  playing = Start(PlayGames());
}

Routine TurnTableActivity::PlayGames() {
  const auto& games = lessonModule->turnTableGames;
  for (std::size_t index = 0; index < games.size(); ++index) {
    RefreshTurnTableGame(games[index]);
    if (index == 0) co_await PlayTiyoAnimation(tiYoSounds[Hello]);
    if (introducesPinyin) co_await IntroducePinyin(index);
    Sounds::Play(bgmSounds[Spinning]);
    turnTable->Prepare();
    BeginQuestion();
    TeachAfter(index == 0 && IsFirstTimeDoActivity() ? 0 : 15);
    if (index > 0) Sounds::Play(tiYoSounds[NextGame]);
    inviting = Start(Invite());
    co_await Until([this] { return turnTable->State() == TurnTableState::Disable; });

    Sounds::Play(turnTableSounds[Stops]);
    const int chosen = SpinningWheel::SectorAt(turnTable->GetTransform().LocalAngles().z, turnTable->sectorCount);
    const auto& option = games[index].options.at(chosen);
    Part(*items.at(chosen), "OrangeIcon").SetActive(true);
    co_await (option.isEmpty ? SmileFaceJump(items[chosen], lights[index]) : ReadItem(option, lights[index]));
    Part(*items[chosen], "OrangeIcon").SetActive(false);
  }

  fallingEffect->Play(0);
  co_await (correctCount == std::ssize(games) ? Celebrate() : PlayTiyoAnimation(tiYoSounds[NotAllWon]));
  CheckRewardAndFinish();
}

Routine TurnTableActivity::PlayTiyoAnimation(SoundAsset line) {
  co_await Seconds(0.3);
  co_await Seconds(Sounds::Play(line) + 0.3);
}

/// Lights up each new syllable, and plays its sound.
Routine TurnTableActivity::IntroducePinyin(std::size_t game) {
  const auto& options = lessonModule->turnTableGames[game].options;
  for (std::size_t i = 0; i < items.size(); ++i) {
    if (options[i].isCharacter || !options[i].sound || !introduced.insert(options[i].keyword).second) continue;
    Part(*items[i], "OrangeIcon").SetActive(true);
    co_await Seconds(Sounds::Play(options[i].sound) + 0.6);
    Part(*items[i], "OrangeIcon").SetActive(false);
  }
}

// The wheel waits.

/// Lets the petals twinkle.
Routine TurnTableActivity::Invite() {
  for (const int i : MathTools::Shuffle(static_cast<int>(items.size()))) {
    Part(*items[i], "OrangeIcon").SetActive(true);
    co_await Seconds(0.2);
    Part(*items[i], "OrangeIcon").SetActive(false);
  }
}

std::optional<ZM::LK::Core::NextMove> TurnTableActivity::FindNextMove() const {
  using enum TurnTableState;
  if (turnTable->State() == Disable || turnTable->State() == SuccessTurning) return {};
  return ZM::LK::Core::NextMove{
      ZM::LK::Core::TeachState::TurntableMove, {hintStart->transform.Position(), hintEnd->transform.Position()}, spins};
}

void TurnTableActivity::OnWheelState(TurnTableState state) {
  using enum TurnTableState;
  corShowSmallDot.Stop();
  if (state == Prepare) corShowSmallDot = Start(ShowSmallDotLight());
  if (state == SuccessTurning) {
    ++spins;
    Sounds::Play(turnTableSounds[Runs]);
  }
  if (state == Disable) StopSound(turnTableSounds[Runs]);
}

Routine TurnTableActivity::ShowSmallDotLight() {
  const std::size_t count = smallDotLightList->Children().size();
  for (std::size_t i = 0;; i = (i + count - 1) % count) {
    auto& dot = smallDotLightList->Child(i).Need<Graphic>();
    dot.SetTint({1, 1, 1, 1});
    Tween::Fade(dot, 0, 0.3);
    co_await Seconds(0.1);
  }
}

// It has stopped.

Routine TurnTableActivity::SmileFaceJump(Thing item, Thing light) {
  const Thing smile = &Part(*item, "Smile");
  smile->SetParent(visual.Get());  // moves it out of the wheel, whose petals would hide it
  smile->Need<Graphic>().order = 20;
  co_await WaitForCallback([&](Callback<> landed) {
    ZM::LK::Utils::InteractTweener::FallToTargetPos(*smile, light->transform.Position(), 0.7, landed);
  });
  smile->Destroy();
  co_await ShowLight(light, true);
  co_await Seconds(Sounds::Play(tiYoSounds[Lucky]));
}

Routine TurnTableActivity::ReadItem(TurnTableLessonModule::GameOption option, Thing light) {
  co_await Seconds(Sounds::Play(tiYoSounds[ReadIt]));
  StopSound(bgmSounds[Spinning]);
  keywordGroupArr = ParseKeywordData(option.keyword);
  reading = true;
  if (fenno) fenno->Play("Hear");
  StartRecord();
  co_await While([this] { return reading; });

  const bool right = CheckCanPassCallback();
  if (!right || echoesRightReading) co_await Seconds(Sounds::Play(option.sound));
  co_await ShowLight(light, right);
}

Routine TurnTableActivity::ShowLight(Thing light, bool right) {
  correctCount += right;
  Sounds::Play(lightSounds[right]);
  if (fenno) fenno->Play(right ? "Happy" : "Comfort");
  for (const bool lit : {true, false}) {
    light->Child(right).SetActive(lit);
    co_await Seconds(0.2);
  }
  light->Child(right).SetActive(true);
}

// The end.

Routine TurnTableActivity::Celebrate() {
  Sounds::Play(bgmSounds[AlongTheLine]);
  co_await WaitForCallback([this](Callback<> drawn) { lightLine->PlayAutoWrite(drawn, {}); });
  StopSound(bgmSounds[AlongTheLine]);
  Sounds::Play(bgmSounds[Burst]);
  balloon->Play("Explode");
  brustEffect->Play(0);
  if (fenno) fenno->Play("Congratulate1");
  co_await Seconds(1.62);
  co_await PlayTiyoAnimation(tiYoSounds[AllWon]);
}

void TurnTableActivity::Skip(SkippableType type) {
  playing.Stop();
  turnTable->Reset();
  GeneralRecordKeyWordsActivity::Skip(type);
  if (IsPractising()) CheckRewardAndFinish();
}

void TurnTableActivity::ResetVisualForRestartGame() {
  RefreshTurnTableGame(lessonModule->turnTableGames.front());
  for (const Thing& light : lights) {
    for (SceneObject* face : light->Children()) face->SetActive(false);
  }
  balloon->Stop();
  balloon->ResetToStart();
  brustEffect->Stop();
  fallingEffect->Stop();
  lightLine->InitRebuildSetup();
}

void TurnTableActivity::DoFinish() {
  StopSound(bgmSounds[Spinning]);
  GeneralRecordKeyWordsActivity::DoFinish();
}

}  // namespace Inkleaf
