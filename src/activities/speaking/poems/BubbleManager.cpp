#include "activities/speaking/poems/BubbleManager.h"

#include "common/math/MathTools.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using namespace engine;
using ZM::LK::Core::ActivitySoundManager;

namespace {
glm::vec2 Push(float strength, float radians) { return strength * glm::vec2(std::cos(radians), std::sin(radians)); }
}  // namespace

void Bubble::PlayCreate(glm::vec2 push) {
  if (!rigidbody2D) rigidbody2D = &Object().Need<Body2D>();
  if (!tapChecker) tapChecker = &Object().Need<ZM::LK::Core::TapChecker>();
  tapChecker->OnTap.Add(this, [this](const ZM::LK::Core::TapInfo&) { PlayBreak(); });
  rigidbody2D->SetEnabled(true);
  force = push;
  CallAfter(0.8, Bind(this, [this] { ActivitySoundManager::Play(createSound); }));
}

void Bubble::OnFixedStep() {
  if (count == 0 || broken) return;
  --count;
  rigidbody2D->AddForce(force);
}

void Bubble::PlayBreak() {
  if (std::exchange(broken, true)) return;
  ActivitySoundManager::Play(breakSound);
  rigidbody2D->SetEnabled(false);
  tapChecker->ToggleEnable(false);
  onBreak(*this);
  Start(Burst());
}

Routine Bubble::Burst() {
  bubbleAnimator->Play();
  co_await Seconds(bubbleAnimator->Duration());
  Object().Destroy();
}

void BubbleManager::CreateBubbleByScore(int, int volume, int index) {
  if (shuffle.empty()) shuffle = MathTools::Shuffle(static_cast<int>(bubbleTemplateList.size()));
  const int look = Random::Float() > 0.3f && !shuffle.empty() ? shuffle[index % shuffle.size()] : RandomLook();
  const glm::vec2 force = Push(Random::Float(minForce, maxForce), Random::Float(startAngle, endAngle));
  Bubble& bubble = CreateBubble(look, 0.01f, bubbleCreatePos->transform.LocalPosition(), force);
  const float scale = minScale + (maxScale - minScale) * static_cast<float>(volume) / 100;
  Tween::Scale(bubble.Object(), scale, 1).Ease(Ease::InOutCubic);
}

int BubbleManager::RandomLook() const { return Random::Int(0, static_cast<int>(bubbleTemplateList.size())); }

Bubble& BubbleManager::CreateBubble(int bubbleIndex, float scale, glm::vec3 localPosition, glm::vec2 force) {
  SceneObject& object = Duplicate(bubbleTemplateList.at(bubbleIndex)->Object(), &Object());
  object.SetName("Bubble");
  object.transform.SetLocalPosition(localPosition);
  object.transform.SetLocalAngles(glm::vec3(0));
  object.transform.SetLocalScale({scale, scale, 1});
  object.SetActive(true);
  auto& bubble = object.Need<Bubble>();
  bubble.PlayCreate(force);
  bubble.onBreak = Bind(this, &BubbleManager::OnBubbleBreak);
  bubbleList.emplace_back(&bubble);
  return bubble;
}

Routine BubbleManager::CorPlayRewardBubble() {
  const auto blow = [this](const SceneObject& from, float strength, float degrees) {
    CreateBubble(RandomLook(), Random::Float(minScale, maxScale), from.transform.LocalPosition(),
                 Push(strength, glm::radians(degrees)));
  };
  for (int pass = 0; pass < 8; ++pass) {
    const float strength = Random::Float(3, 5);
    blow(*leftRewardBubblePos, strength, Random::Float(30, 60));
    co_await Seconds(0.125);
    blow(*rightRewardBubblePos, strength, Random::Float(105, 135));
    co_await Seconds(0.125);
  }
}

void BubbleManager::BreakAllBubble() {
  breaking.Stop();
  breaking = Start(BreakAll());
}

Routine BubbleManager::BreakAll() {
  for (float left = playBreakAllTime; left > 0 && !bubbleList.empty(); left -= Time::Delta()) {
    co_await NextFrame();
    const float rate = std::ceil(static_cast<float>(bubbleList.size()) / left);
    for (float due = Time::Delta() * rate; due > 0 && !bubbleList.empty(); --due) bubbleList.front()->PlayBreak();
  }
}

void PoemBubbleFenno::SetState(FennoState state) {
  fennoState = state;
  fennoWave->SetActive(state == FennoState::Wave);
  fennoBlow->SetActive(state == FennoState::Blow);
  fennoConfuse->SetActive(state == FennoState::Confuse);
  fennoWait->SetActive(state == FennoState::Wait);
}

void PoemBubbleFenno::PlayWave() {
  SetState(FennoState::Wave);
  endOfWave.Cancel();
  endOfWave = CallAfter(2, Bind(this, &PoemBubbleFenno::PlayWait));
}

}  // namespace Inkleaf
