#include "activities/characters/steps/TileActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/assets/Template.h"
#include "engine/stage/Particles.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::LessonModulize {

using Core::ActivitySoundManager;
using engine::Bind;
using engine::Routine;
using engine::SceneObject;
using Lesson::AttachResult;

std::string MarkQuotedCharacter(std::string question, const std::string& character) {
  const std::string plain = "“" + character + "”", marked = "“<color=red>" + character + "</color>”";
  for (auto at = question.find(plain); at != std::string::npos; at = question.find(plain, at + marked.size())) {
    question.replace(at, plain.size(), marked);
  }
  return question;
}

// Setup.

Lesson::AttachGameNS::AttachGame& TileActivity::Game() {
  if (!attachGame) attachGame = &Object().Need<Lesson::AttachGameNS::AttachGame>();
  return *attachGame;
}

void TileActivity::SetQuestion(const std::string& text, const Inkleaf::SoundAsset& sound,
                               const Core::Character& marked) {
  voiceButton->SetSoundInfo(sound);
  if (questionText) questionText->SetText(MarkQuotedCharacter(Inkleaf::TextOrWords(text, sound), marked.CharacterName));
}

TileActivity::AttachArea& TileActivity::AddBlank(const SceneObject& pattern) {
  SceneObject& blank = engine::Duplicate(pattern);
  blank.SetName(fmt::format("Blank{}", Game().areas.size() + 1));
  blank.SetActive(true);
  auto& area = blank.Need<AttachArea>();
  area.attachKey = "1";
  Game().areas.emplace_back(&area);
  return area;
}

TileActivity::AttachItem& TileActivity::AddTile(const std::string& shows, std::string keys,
                                                engine::Callback<> sayItself) {
  SceneObject& tile = engine::Duplicate(*itemTemplate, &layoutManager->Object());
  tile.SetName(fmt::format("{}-{}", tileVoices.size(), shows));
  tile.SetActive(true);
  auto& item = tile.Need<AttachItem>();
  item.attachKeys = std::move(keys);
  Game().allItems.emplace_back(&item);
  tileVoices.push_back(std::move(sayItself));
  return item;
}

TileActivity::AttachItem& TileActivity::AddTile(const Inkleaf::GameOption& option) {
  AttachItem& item = AddTile(option.character.CharacterName, option.isCorrect ? "1" : "",
                             Bind(this, [character = option.character, sound = option.dragSound] {
                               if (sound) {
                                 ActivitySoundManager::Play(sound);
                               } else {
                                 character.PlaySound();
                               }
                             }));
  item.Object().NeedBelow<CharacterCardView>().SetData(option.character).Forget();
  return item;
}

void TileActivity::RemoveTiles() {
  for (const auto& tile : std::exchange(Game().allItems, {})) tile->Object().Destroy();
  tileVoices.clear();
}

void TileActivity::LayOutTiles() {
  for (const auto& area : Game().areas) {
    const auto tiles = std::ranges::count_if(Game().allItems, [&](const auto& one) { return area->ContainItem(*one); });
    const auto blanks =
        std::ranges::count(Game().areas, area->attachKey, [](const auto& one) { return one->attachKey; });
    if (tiles == 0) throw std::runtime_error(fmt::format("{}: none of its options is right", Object().Name()));
    if (tiles < blanks) {
      throw std::runtime_error(fmt::format("{}: {} blanks have {} right options", Object().Name(), blanks, tiles));
    }
  }
  layoutManager->Deal(Game().allItems);
}

// The game.

void TileActivity::Initialize() {
  PracticeActivity::Initialize();
  for (const AttachResult result : {AttachResult::DragStart, AttachResult::NoOverlap, AttachResult::Success}) {
    Game().AddCallback(result, Bind(this, &TileActivity::OnResult));
  }
  Game().onGameEnd = Bind(this, [this] { solved = true; });
  Game().Init();
}

void TileActivity::StartPractice() {
  PracticeActivity::StartPractice();
  playing = Start(PlayAndFinish());
}

Routine TileActivity::PlayAndFinish() {
  co_await Play();
  playing = {};
  CheckRewardAndFinish();
}

Routine TileActivity::PlayTiles() {
  solved = false;
  ToggleStarSpot(true);
  Game().StartGame();
  co_await engine::Until([this] { return solved; });
  ToggleStarSpot(false);
}

void TileActivity::OnResult(AttachResult result, AttachArea* area, AttachItem& item, engine::Callback<>) {
  if (result == AttachResult::Success) {
    if (auto* sparkles = item.Object().GetBelow<engine::Particles>()) sparkles->Play();
    return OnPlaced(*area, item);
  }
  if (result == AttachResult::NoOverlap) {
    // A first tap only listens. Who taps the right tile again means it as the answer, and is shown where it goes.
    const bool again = std::exchange(returnedTile, &item) == &item;
    if (!item.isJameItem && (again || !item.drag->WasOnlyTapped())) TeachAfter(2);
    return;
  }
  SendCompEvent(Inkleaf::CompEvent::StopSoundPlay);
  const auto& tiles = Game().allItems;
  tileVoices.at(std::find(tiles.begin(), tiles.end(), &item) - tiles.begin())();
}

void TileActivity::OnPlaced(AttachArea&, AttachItem&) { ActivitySoundManager::PlaySound("ActivityCorrectSound"); }

void TileActivity::CheckRewardAndFinish() {
  // If the activity is skipped, the game is still running.
  playing.Stop();
  Game().ReleaseAllDragingItem();
  ToggleStarSpot(false);
  PracticeActivity::CheckRewardAndFinish();
}

void TileActivity::ToggleStarSpot(bool on) const {
  if (auto* stage = Core::LessonUtils::Instance(); stage && showsStarSpot) stage->ToggleStarSpot(on);
}

}  // namespace ZM::LK::LessonModulize
