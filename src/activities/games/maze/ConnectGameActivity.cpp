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
  maze.OnConnected.Add(this, &ConnectGameActivity::ClearHints);
  maze.Open();
  ActivitySoundManager::Play(startingVO);
  ActivitySoundManager::Play(BGM_VO, &Object());
  if (!hint.hintDragVisual) return;

  const auto& insects = maze.GetInsectList();
  const Insect& from = *insects.at(Random::Int(0, static_cast<int>(insects.size())));
  hintSystem = &Lesson::HintSystemHelper::InstantiateHint(Object(), hint);
  hintSystem->AddHintDrag(maze.PartnerOf(from).Object(), maze.CellAt(from.OriginIndex).Object().Need<Collider>());
}

void ConnectGameActivity::ClearHints() {
  if (hintSystem) hintSystem->ClearHints();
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
  ClearHints();
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace ZM::LK::LessonModulize
