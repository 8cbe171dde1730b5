#include "activities/games/scene/DragGameActivity.h"

#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/sound/AudioClip.h"
#include "lesson/runner/practice/FirstTimeFlag.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::LessonModulize {

using engine::Axis;
using engine::Bind;
using engine::Callback;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using engine::Tween;
using Lesson::AttachResult;

namespace {

constexpr float kAfterMiss = 4;  // seconds
constexpr float kBelowScreen = 4;

template <class T>
std::size_t PlaceIn(const std::vector<Ref<T>>& list, const T& one) {
  return static_cast<std::size_t>(std::find(list.begin(), list.end(), &one) - list.begin());
}

}  // namespace

// Setup.

AttachGame& DragGameActivity::Game() {
  if (!theGame) theGame = &Object().Need<AttachGame>();
  return *theGame;
}

void DragGameActivity::NameAfter(SceneObject& object, const PictureAsset& picture) {
  if (picture) object.SetName(picture.Path().substr(picture.Path().find_last_of("/#") + 1));
}

AttachItem& DragGameActivity::AddItem(SceneObject& original, const PictureAsset& picture, std::string attachKeys) {
  original.SetActive(false);
  AttachItem& item = engine::Duplicate(original.Need<AttachItem>());
  NameAfter(item.Object(), picture);
  item.Object().SetActive(true);
  item.attachKeys = std::move(attachKeys);
  return *Game().allItems.emplace_back(&item);
}

AttachArea& DragGameActivity::AddArea(SceneObject& original, const PictureAsset& picture, std::string attachKey) {
  original.SetActive(false);
  AttachArea& area = engine::Duplicate(original.Need<AttachArea>());
  area.Object().SetName(fmt::format("Area{}", Game().areas.size() + 1));
  NameAfter(area.Object(), picture);
  area.Object().SetActive(true);
  area.attachKey = std::move(attachKey);
  return *Game().areas.emplace_back(&area);
}

void DragGameActivity::Initialize() {
  AttachGame& game = Game();
  PracticeActivity::Initialize();
  std::erase_if(game.attachCallback, [](const auto& one) { return static_cast<bool>(one.actionCallback); });
  using enum AttachResult;
  for (const AttachResult result : {Success, Failed, Full, NoOverlap, DragStart}) {
    game.AddCallback(result, Bind(this, &DragGameActivity::HandleResult), result == Success && waitsForSuccess);
  }
  game.onGameEnd = Bind(this, [this] { Start(End()); });
  game.Init();
}

// Start.

void DragGameActivity::StartPractice() {
  PracticeActivity::StartPractice();
  if (!Module() || !theGame->HasMove()) {
    engine::log::Error("{} has nothing that belongs anywhere", Object().Path());
    return CheckRewardAndFinish();
  }
  AskQuestion();
  theGame->StartGame();
  if (IsFirstTimeDoActivity()) TeachAfter(0);
  if (hintBehavior) StartIdleHint();
}

void DragGameActivity::AskQuestion() {
  if (voiceButton) voiceButton->PlaySound();
}

void DragGameActivity::StartIdleHint() {
  hintBehavior->StartHint(AttachGame::GetOrderHintItemList(theGame->allItems), hintMode);
}

int DragGameActivity::AsksBeforeShowing() const {
  const auto isWrong = [](const auto& item) { return item->isJameItem && item->Object().IsActive(); };
  return theGame->puffJamItem && std::ranges::any_of(theGame->allItems, isWrong);
}

std::string DragGameActivity::FirstTimeKey() const { return Module()->activityType + std::string(Class().ShortName()); }

bool DragGameActivity::IsFirstTimeDoActivity() {
  return Module() && Inkleaf::FirstTimeFlag(FirstTimeKey(), "").IsFirstTime();
}

void DragGameActivity::SetAlreadyDoActivity() {
  if (Module()) Inkleaf::FirstTimeFlag(FirstTimeKey(), "").SetDone();
}

// A move.

void DragGameActivity::HandleResult(AttachResult result, AttachArea* area, AttachItem& item, Callback<> done) {
  if (result == AttachResult::Success) {
    Start(Succeed(area, &item, std::move(done)));
    return;
  }
  if (result == AttachResult::DragStart) return OnDragStart(item);
  if (!item.isJameItem && !item.drag->WasOnlyTapped()) TeachAfter(kAfterMiss);
  OnPutBack(item);
  if (result == AttachResult::NoOverlap) OnNoOverlap(item);
  if (result == AttachResult::Failed) OnFailed(item);
}

Routine DragGameActivity::Succeed(Ref<AttachArea> area, Ref<AttachItem> item, Callback<> done) {
  placedItems.push_back(item);
  co_await OnSuccess(area, item);
  done();
}

void DragGameActivity::OnFailed(AttachItem&) {
  if (auto* stage = Core::LessonUtils::Instance()) stage->PlayWrongFeedback(true);
}

// The end.

Routine DragGameActivity::End() {
  ToggleStarSpot(false);
  if (hintBehavior) hintBehavior->CloseHint();
  co_await OnGameEnd();
  CheckRewardAndFinish();
}

Routine DragGameActivity::UnrollEndScroll(Ref<SceneObject> game, Ref<SceneObject> scroll) {
  co_await engine::Seconds(Inkleaf::RewardSystem::Instance().PlayRewardSound(GetStarNum()));
  if (!scroll) co_return;
  if (SceneObject* ground = game->Find("Tray")) ground->SetParent(game->Parent());  // stays visible
  engine::Tween::Scale(*game, 0, 0.3);
  engine::Tween::Scale(*scroll, 1, 0.7).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(0.8);
  ToggleStarSpot(true);
}

void DragGameActivity::ToggleStarSpot(bool on) {
  if (auto* stage = Core::LessonUtils::Instance()) stage->ToggleStarSpot(on);
}

void DragGameActivity::CheckRewardAndFinish() {
  ToggleStarSpot(false);
  PracticeActivity::CheckRewardAndFinish();
}

int DragGameActivity::GetStarNum() { return std::max(3 - theGame->wrongCount, 1); }

std::size_t DragGameActivity::IndexOf(const AttachItem& item) const { return PlaceIn(theGame->allItems, item); }
std::size_t DragGameActivity::IndexOf(const AttachArea& area) const { return PlaceIn(theGame->areas, area); }

bool DragGameActivity::IsPlaced(const AttachItem& item) const {
  return PlaceIn(placedItems, item) < placedItems.size();
}

void DragGameActivity::HideItems(bool onlyWrongOnes, bool covered) {
  for (const auto& item : theGame->allItems) {
    if (onlyWrongOnes && !item->isJameItem) continue;
    item->ForceStopDragging();
    item->DisableDrag();
    if (covered) {
      item->Object().SetActive(false);
    } else {
      ShrinkAway(*item).OnDone(Bind(&*item, [item] { item->Object().SetActive(false); }));
    }
  }
}

void DragGameActivity::SinkTray(SceneObject& tray) {
  if (!tray.IsActive()) return;
  if (hintBehavior) hintBehavior->CloseHint();
  const auto sink = [this](SceneObject& object) {
    Tween::KillAll(object);
    Tween::Move(object, Axis::Y, object.transform.Position().y - kBelowScreen, 0.4)
        .Ease(engine::Ease::InQuad)
        .OnDone(Bind(this, [gone = Ref(&object)] { gone->SetActive(false); }));
  };
  sink(tray);
  for (const auto& item : theGame->allItems) {
    if (IsPlaced(*item)) continue;
    item->ForceStopDragging();
    item->DisableDrag();
    sink(item->Object());
  }
}

Tween DragGameActivity::ShrinkAway(AttachItem& item, double seconds, engine::Ease ease) {
  return Tween::Scale(item.Object(), 0, seconds).Ease(ease);
}

float DragGameActivity::LengthOf(const SoundAsset& sound) {
  if (!sound || sound->audioClips.empty() || !sound->audioClips.front()) return 0;
  return static_cast<float>(sound->audioClips.front()->Length());
}

}  // namespace ZM::LK::LessonModulize
