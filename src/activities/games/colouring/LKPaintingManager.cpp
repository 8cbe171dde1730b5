#include "activities/games/colouring/LKPaintingManager.h"

#include "engine/base/Log.h"
#include "engine/input/Touches.h"
#include "input/ListenToTouches.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Bind;
using ZM::LK::Core::ActivitySoundManager;

constexpr int kFirstCrayon = 2;

void LKPaintingManager::OnCreated() {
  PracticeActivity::OnCreated();
  if (initializeOnAwake) Initialize();
}

void LKPaintingManager::Initialize() {
  if (std::exchange(initialized, true)) return;
  PracticeActivity::Initialize();
  for (const auto& picture : objectsToColor) {
    picture->Initialize();
    picture->PaintingFinished = Bind(this, &LKPaintingManager::PaintingFinished);
    picture->OnWrongAction = Bind(this, &LKPaintingManager::OnWrongColor);
  }
  OnCrayonClicked(kFirstCrayon);
}

void LKPaintingManager::DoToggleEnable(bool enable) { visuals->SetActive(enable); }

void LKPaintingManager::StartPractice() {
  PracticeActivity::StartPractice();
  if (objectsToColor.empty()) {
    engine::log::Error("{} has nothing to colour", Object().Path());
    return CheckRewardAndFinish();
  }
  engine::Touches::OnTargetAsked().Add(  // else the finger would wait for a palm that rests on a crayon
      this, [this](glm::vec2 pixel, bool& found) { found = found || AreaAt(objectsToColor, pixel); });
  ZMCommon::ListenToTouches(*this, true);
  for (const auto& touch : ZMCommon::ZMInput::Touches()) OnTouchDown(*touch);  // the child began too early
  ActivitySoundManager::Play(BGM_SoundInfo);
}

void LKPaintingManager::OnCrayonClicked(int index) {
  if (index == selected) return;
  crayonHighlightsIconArray.at(index)->SetActive(true);
  crayonHighlightsIconArray.at(std::exchange(selected, index))->SetActive(false);
  for (const auto& picture : objectsToColor) picture->SetPaintProperties(*paintProperties.at(index));
}

void LKPaintingManager::OnTouchDown(ZMTouch& touch) {
  curPaint = nullptr;
  isOnDone = false;
  if (touch.isOverUI) return;
  drawIndicator = paintProperties.at(selected)->Object().Find("DrawIndicator");
  drawIndicator->SetActive(true);
  drawIndicator->transform.SetPosition({touch.touchPosition, 0});
  SetDrawingSound(true);
  Begin(touch);
}

void LKPaintingManager::Begin(ZMTouch& touch) {
  curPaint = AreaAt(objectsToColor, touch.touchPosition);
  if (curPaint) return curPaint->OnTouchDown(touch);
  isOnDone = static_cast<bool>(AreaAt(done, touch.touchPosition));
}

/// Returns the first part whose right crayon is the selected one; null if there is none.
engine::Ref<LKPainting> LKPaintingManager::PartForCrayon() const {
  const auto found =
      std::ranges::find(objectsToColor, paintProperties.at(selected), &LKPainting::originalColorProperties);
  return found == objectsToColor.end() ? nullptr : *found;
}

/// A stroke that comes down beside the part for its crayon doesn't colour others on its way there.
bool LKPaintingManager::PassesOver(glm::vec2 pixel) const {
  const auto part = AreaAt(objectsToColor, pixel), wanted = PartForCrayon();
  return part && wanted && part->originalColorProperties != wanted->originalColorProperties;
}

void LKPaintingManager::OnTouching(ZMTouch& touch) {
  if (!drawIndicator) return;
  drawIndicator->transform.SetPosition({touch.touchPosition, 0});
  if (!curPaint && !isOnDone && !PassesOver(touch.touchPosition)) Begin(touch);  // a small hand often misses the part
  if (!curPaint) return;
  SetDrawingSound(touch.deltaPosition != glm::vec2(0));
  curPaint->OnTouching(touch);
}

void LKPaintingManager::OnTouchUp(ZMTouch& touch) {
  StopDrawingEffect();
  if (curPaint) curPaint->OnTouchUp(touch);
}

void LKPaintingManager::SetDrawingSound(bool on) {
  if (!paintingSound || ActivitySoundManager::IsSoundPlaying(paintingSound->name) == on) return;
  if (!on) return ActivitySoundManager::StopSound(paintingSound->name);
  ActivitySoundManager::Play(paintingSound);
}

void LKPaintingManager::StopDrawingEffect() {
  if (drawIndicator) std::exchange(drawIndicator, {})->SetActive(false);
  SetDrawingSound(false);
}

void LKPaintingManager::OnWrongColor(LKPainting& picture) {
  engine::SceneObject& sheet = *picture.Object().Parent();
  engine::Tween::KillAll(sheet);
  sheet.transform.SetLocalPosition(glm::vec3(0));
  engine::Tween::ShakePosition(sheet, {1, 1, 0}, 1, {.vibrato = 10, .randomness = 0});
  StopDrawingEffect();
  AskAfterMistake();
}

std::optional<ZM::LK::Core::NextMove> LKPaintingManager::FindNextMove() const {
  if (objectsToColor.empty()) return {};
  const auto current = PartForCrayon();  // what the child is colouring comes first
  const LKPainting& part = current ? *current : *objectsToColor.back();
  const int partsDone = -100 * static_cast<int>(objectsToColor.size());
  if (!current) return ZM::LK::Core::NextMove::Tap(*part.originalColorProperties, partsDone - 1);
  const auto isOn = [&](glm::vec2 pixel) { return AreaAt(objectsToColor, pixel) == &part; };
  return NextRub(part, partsDone + part.TenthsDone(), isOn);
}

void LKPaintingManager::PaintingFinished(LKPainting& picture) {
  std::erase(objectsToColor, &picture);
  done.emplace_back(&picture);
  if (!objectsToColor.empty()) return;
  CallAfter(ActivitySoundManager::Play(finishVO), Bind(this, &LKPaintingManager::CheckRewardAndFinish));
}

void LKPaintingManager::CheckRewardAndFinish() {
  ZMCommon::ListenToTouches(*this, false);
  StopDrawingEffect();
  if (BGM_SoundInfo) ActivitySoundManager::StopSound(BGM_SoundInfo->name);
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf
