#include "activities/characters/steps/TeachCharacterActivitiy.h"

#include "engine/stage/Picture.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/hosts/ZumoTeaching.h"

namespace ZM::LK::LessonModulize {

using Core::HolderState;
using Core::LessonUtils;
using engine::Seconds;

void TeachCharacterActivitiy::SetData(const Inkleaf::ITeachCharacterActivityProvider& provider) {
  const auto data = provider.TeachCharacterData();
  lines = data.teachCharacterSoundList;
  pic->SetPicture(data.teachCharacterQuestionPic);
  characterCard->SetData(data.teachCharacter).Forget();
}

void TeachCharacterActivitiy::Initialize() {
  using Position = Core::ZumoHolder::AnimalPosition;
  PracticeActivity::Initialize();
  LessonUtils::Instance()->ZumoHolder()->ChangeAnimalPosition(Position::Hide, false);
  LessonUtils::Instance()->FennoHolder()->ChangeAnimalPosition(Position::LeftHide, false);
}

void TeachCharacterActivitiy::DoStart() {
  doReward = uploadData = false;  // overrides the template
  PracticeActivity::DoStart();
}

void TeachCharacterActivitiy::StartPractice() {
  PracticeActivity::StartPractice();
  teaching = Start(Teach());
}

engine::Routine TeachCharacterActivitiy::Teach() {
  hostsAreIn = true;
  LessonUtils::Instance()->ZumoHolder()->PlayAnimalAnimation("JumpIn", 0.1f, HolderState::Right);
  LessonUtils::Instance()->FennoHolder()->PlayAnimalAnimation("JumpIn", 0.1f, HolderState::Left);
  co_await Seconds(1);
  co_await Inkleaf::CommonUtils::corPlayZumoTeach(lines, utilsHolder.Get());
  co_await Seconds(1);
  LetHostsLeave();
  co_await Seconds(1);
  PracticeActivity::CheckRewardAndFinish();
}

void TeachCharacterActivitiy::LetHostsLeave() {
  if (!std::exchange(hostsAreIn, false)) return;
  LessonUtils::Instance()->ZumoHolder()->PlayAnimalAnimation("JumpOut", 0.1f, HolderState::Right);
  LessonUtils::Instance()->FennoHolder()->PlayAnimalAnimation("JumpOut", 0.1f, HolderState::Left);
}

void TeachCharacterActivitiy::CheckRewardAndFinish() {
  teaching.Stop();
  LetHostsLeave();
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace ZM::LK::LessonModulize
