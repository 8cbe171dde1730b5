#include "activities/games/maze/ConnectGameActivity.h"

#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/SoundNameConst.h"

namespace ZM::LK::LessonModulize {

using namespace engine;
using namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze;
using Core::ActivitySoundManager;

void ConnectGameActivity::Read(const Inkleaf::ConnectGameLessonModule& module) {
  swipeMazeController->swipeMazeConfiguration = module.swipeMazeConfig;
  swipeMazeController->Setup();
  solution = swipeMazeController->Board().Solution();
  if (solution.empty()) throw std::invalid_argument("the pairs of this maze can't all be connected");
  for (const auto& insect : swipeMazeController->GetInsectList()) {
    auto* dressed = dynamic_cast<LKInsect*>(insect.Get());
    if (dressed && insect->ClueID < std::ssize(module.SwipeMazeItemDataList))
      dressed->SetData(module.SwipeMazeItemDataList[insect->ClueID]);
  }
}

void ConnectGameActivity::StartPractice() {
  PracticeActivity::StartPractice();
  SwipeMazeController& maze = *swipeMazeController;
  maze.OnGameFinished.Add(this, &ConnectGameActivity::OnGameFinished);
  maze.Open();
  AskAgain();
  ActivitySoundManager::Play(BGM_VO, &Object());
}

float ConnectGameActivity::AskAgain() { return ActivitySoundManager::Play(startingVO); }

std::optional<Core::NextMove> ConnectGameActivity::FindNextMove() const {
  const SwipeMazeController& maze = *swipeMazeController;
  int connected = 0;
  std::optional<Core::NextMove> move;
  for (int pair = 0; pair < std::ssize(solution); ++pair) {
    if (maze.Board().IsConnected(pair)) {
      ++connected;
    } else if (!move && !solution[pair].empty()) {
      move.emplace();
      move->gesture = Core::TeachState::DragMove;
      for (const glm::ivec2 index : solution[pair]) move->way.push_back(maze.CellAt(index).GetTransform().Position());
    }
  }
  if (move) move->done = connected;
  return move;
}

Routine ConnectGameActivity::WaitAndFinish() {
  const auto isQuiet = [this] {
    return std::ranges::none_of(swipeMazeController->playedSoundList, ActivitySoundManager::IsSoundPlaying);
  };
  co_await Until(isQuiet, 5);
  co_await Seconds(1);
  if (playEffect) {
    Core::GeneralSoundPlayer::PlaySound(Core::SoundNameConst::JigsawCorrect);
    finishEffect->Play(0);
    co_await Seconds(Inkleaf::RewardSystem::Instance().PlayRewardSound(GetStarNum()));
  }
  CheckRewardAndFinish();
}

void ConnectGameActivity::CheckRewardAndFinish() {
  if (BGM_VO) ActivitySoundManager::StopSound(BGM_VO->name);
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace ZM::LK::LessonModulize
