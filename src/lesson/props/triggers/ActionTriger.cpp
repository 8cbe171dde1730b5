#include "lesson/props/triggers/ActionTriger.h"

#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace Inkleaf {

void AnimationTriger::Triger() {
  if (tarAnimator) tarAnimator->Play(animaStateName);
  if (tarAnimation && !tarAnimation->states.empty()) tarAnimation->Play(tarAnimation->states.front().Name());
}

void SVGAnimationTriger::Triger() {
  if (TarAnimator) TarAnimator->Play(0);
}

engine::Picture* SVGSwitchTriger::GetTargetSVG() {
  if (!targetSVG) targetSVG = Object().Get<engine::Picture>();
  return targetSVG.Get();
}

void SVGSwitchTriger::SetIndex(int index) {
  if (svgAssetList.empty()) return;
  const int count = static_cast<int>(svgAssetList.size());
  curIndex = (index % count + count) % count;
  if (GetTargetSVG()) targetSVG->SetPicture(svgAssetList.at(curIndex));
}

void SVGSwitchTriger::Triger() {
  if (RandomChange) {
    SetIndex(engine::Random::Int(0, static_cast<int>(svgAssetList.size())));
  } else {
    Next();
  }
}

void TrigerTimer::TrigerAll() {
  for (const auto& one : trigerList) {
    if (one) one->Triger();
  }
}

float TrigerTimer::GetPlayTime() const { return random ? engine::Random::Float(minTime, maxTime) : playTime; }

void TrigerTimer::OnStarted() {
  if (!trigerWhenStart) return;
  TrigerAll();
  currentPlayTime = GetPlayTime();
}

void TrigerTimer::OnFrame() {
  float& waiting = delayTime > 0 ? delayTime : currentPlayTime;
  if (waiting > 0) {
    waiting -= engine::Time::Delta();
    return;
  }
  currentPlayTime = GetPlayTime();
  TrigerAll();
}

}  // namespace Inkleaf
