#include "activities/speaking/race/HurdlesRaceGame.h"

#include "common/math/MathTools.h"
#include "common/objects/TransformExtensions.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

using namespace engine;
using TransformExtensions::ChangeLocalX;
using Gait = HurdlesRunner::Pose;

namespace {
constexpr float successJumpUpHeight = 2, failJumpUpHeight = 1;
constexpr float npcJumpUpTime = 0.3f, maxKnockOffTime = 2;
constexpr float kJustJumpedOver = 5;  // up to this distance behind a hurdle, a word still belongs to that hurdle
constexpr float maxDistanceToPlayerToPlaySound = 10;
}  // namespace

float HurdlesRaceGame::Runner::Position() const { return runnerModel->Object().transform.LocalPosition().x; }

float HurdlesRaceGame::GetBlockPos(int index) const {
  return raceTrack.firstPhaseDistance + static_cast<float>(index) * raceTrack.phaseDistance;
}

float HurdlesRaceGame::EndPos() const {
  return (raceTrack.blockNum > 0 ? GetBlockPos(raceTrack.blockNum - 1) : 0) + raceTrack.lastPhaseDistance;
}

void HurdlesRaceGame::Init(std::vector<Runner> runners) {
  StopGame();
  runnerList = std::move(runners);
  jumps.resize(runnerList.size());
  for (Runner& runner : runnerList) {
    runner.playerFailTimes = 0;
    runner.mistakeList = &runner == &Player() ? std::vector<bool>(raceTrack.blockNum, true) : PlanMistakes(runner);
    runner.runnerModel->Object().transform.SetLocalPosition({0, 0, 0});
    runner.runnerModel->SetPose(Gait::Waiting);
  }
  rankList.clear();
  speedChangeTimer = 0;

  for (const auto& block : std::exchange(blockList, {})) block->Destroy();
  for (int i = 0; i < raceTrack.blockNum; ++i) {
    SceneObject& block = Duplicate(*blockTemplate, trackGroup.Get());
    block.SetName(fmt::format("Hurdle{}", i + 1));
    block.transform.SetLocalPosition({GetBlockPos(i), 0, 0});
    block.SetActive(true);
    blockList.emplace_back(&block);
  }
}

std::vector<bool> HurdlesRaceGame::PlanMistakes(const Runner& runner) const {
  const int hurdles = raceTrack.blockNum, plan = hurdles - 3;
  const bool asPlanned = Random::Float() < 0.95f && plan >= 0 && plan < std::ssize(runner.npcFailTime);
  const int falls = asPlanned ? runner.npcFailTime[plan] : Random::Int(0, hurdles + 1);
  std::vector<bool> mistakes;
  for (const int lot : MathTools::Shuffle(hurdles)) mistakes.push_back(lot < falls);
  return mistakes;
}

void HurdlesRaceGame::StartGame() {
  hasStart = true;
  ChangeSpeed();
}

void HurdlesRaceGame::StopGame() {
  hasStart = false;
  for (RoutineHandle& jump : jumps) jump.Stop();
  for (const Runner& runner : runnerList) Tween::KillAll(runner.runnerModel->Object());
}

/// No other runner is faster than the child's while that hasn't fallen.
void HurdlesRaceGame::ChangeSpeed() {
  for (Runner& runner : runnerList) {
    const float most = &runner == &Player() || Player().playerFailTimes > 0 ? runner.maxSpeed : Player().speed;
    runner.speed = Random::Float(std::min(runner.minSpeed, most), most);
  }
}

void HurdlesRaceGame::OnFrame() {
  if (!hasStart) return;
  speedChangeTimer += Time::Delta();
  if (speedChangeTimer > speedChangeCD) {
    speedChangeTimer = std::fmod(speedChangeTimer, speedChangeCD);
    ChangeSpeed();
  }
  for (int index = 0; index < std::ssize(runnerList); ++index) {
    Step(index);
    if (runnerList[index].Position() < EndPos() || std::ranges::count(rankList, index) > 0) continue;
    rankList.push_back(index);
    onRoleFinish(index);
  }

  const float position = Player().Position();
  int ahead = 0;
  while (ahead < raceTrack.blockNum && GetBlockPos(ahead) <= position) ++ahead;
  const float distance = GetBlockPos(std::min(ahead, raceTrack.blockNum - 1)) - position;
  onPlayerMove(position, ahead, raceTrack.blockNum > 0 ? distance : 0);
}

void HurdlesRaceGame::Step(int index) {
  Runner& runner = runnerList[index];
  if (runner.knockOffTime > 0) {
    runner.knockOffTime -= Time::Delta();
    return;
  }
  const bool sprints = runner.nextBlockIndex >= raceTrack.blockNum;
  if (sprints) {
    if (runner.Position() >= EndPos() + raceTrack.phaseDistance) return;
    const float before = runner.chargeSpeed > 0 ? runner.chargeSpeed : runner.speed;
    runner.chargeSpeed = std::max(runner.maxChargeSpeed, before + runner.chargeAccelerate * Time::Delta());
  } else {
    ReachHurdle(index);
  }
  if (!runner.isJumping) runner.runnerModel->SetPose(sprints ? Gait::Sprinting : Gait::Running);
  const float speed = sprints ? runner.chargeSpeed : runner.isJumping ? runner.jumpMoveSpeed : runner.speed;
  ChangeLocalX(runner.runnerModel->Object().transform, runner.Position() + speed * Time::Delta());
}

// Hurdles.

void HurdlesRaceGame::ReachHurdle(int index) {
  const Runner& runner = runnerList[index];
  const float distance = GetBlockPos(runner.nextBlockIndex) - runner.Position();
  const bool clears = !runner.mistakeList[runner.nextBlockIndex];
  if (index > 0) {
    if (distance <= runner.jumpMoveSpeed * npcJumpUpTime) TakeHurdle(index, clears, npcJumpUpTime);
  } else if (distance <= raceTrack.JumpPosY) {
    TakeHurdle(index, clears && !runner.isJumping, distance / runner.speed);
  }
}

bool HurdlesRaceGame::InputPlayerJump() {
  Runner& player = runnerList.at(0);
  const int next = player.nextBlockIndex;
  if (!hasStart || player.isJumping || next >= raceTrack.blockNum) return false;
  if (next > 0 && player.Position() - GetBlockPos(next - 1) <= kJustJumpedOver) return false;

  const float distance = GetBlockPos(next) - player.Position();
  player.jumpMoveSpeed = player.speed;
  if (distance > raceTrack.JumpPosX) {
    player.mistakeList[next] = false;
    jumps[0] = Start(SuccessJump(0, npcJumpUpTime));
    return true;
  }
  const bool inTime = distance >= raceTrack.JumpPosY;
  TakeHurdle(0, inTime, distance / player.speed);
  if (inTime) player.runnerModel->ShowHaloEffect();
  return inTime;
}

void HurdlesRaceGame::TakeHurdle(int index, bool clears, float jumpUpTime) {
  Runner& runner = runnerList[index];
  ++runner.nextBlockIndex;
  runner.playerFailTimes += !clears;
  jumps[index].Stop();
  Tween::KillAll(runner.runnerModel->Object());
  jumps[index] = Start(clears ? SuccessJump(index, jumpUpTime) : FailJump(index));
}

bool HurdlesRaceGame::IsHeard(int index) const {
  return std::abs(runnerList[index].Position() - Player().Position()) < maxDistanceToPlayerToPlaySound;
}

Routine HurdlesRaceGame::SuccessJump(int index, float jumpUpTime) {
  const Ref<HurdlesRunner> model = runnerList[index].runnerModel;
  runnerList[index].isJumping = true;
  model->SetPose(Gait::Jumping);
  if (IsHeard(index)) model->PlaySuccessJumpSound(index == 0);
  co_await Tween::MoveLocal(model->Object(), Axis::Y, successJumpUpHeight, jumpUpTime).Ease(Ease::OutSine);
  co_await Tween::MoveLocal(model->Object(), Axis::Y, 0, std::min(0.5f, jumpUpTime)).Ease(Ease::InSine);
  runnerList[index].isJumping = false;
}

Routine HurdlesRaceGame::FailJump(int index) {
  const Ref<HurdlesRunner> model = runnerList[index].runnerModel;
  runnerList[index].isJumping = true;
  model->SetPose(Gait::Jumping);
  co_await Tween::MoveLocal(model->Object(), Axis::Y, failJumpUpHeight, npcJumpUpTime).Ease(Ease::OutSine);
  model->SetPose(Gait::Failing);
  if (IsHeard(index)) model->PlayFailJumpSound(index == 0);
  co_await Tween::MoveLocal(model->Object(), Axis::Y, 0, 0.5).Ease(Ease::OutBounce);
  runnerList[index].knockOffTime = maxKnockOffTime;
  co_await Seconds(maxKnockOffTime - 0.25);
  runnerList[index].isJumping = false;
}

// The view.

float HurdlesRaceGame::CameraPos() const { return -trackGroup->transform.LocalPosition().x; }

void HurdlesRaceGame::SetCameraPos(float target) {
  ChangeLocalX(trackGroup->transform, -std::min(target, CameraPos() + 4 * Player().maxSpeed * Time::Delta()));
}

}  // namespace Inkleaf
