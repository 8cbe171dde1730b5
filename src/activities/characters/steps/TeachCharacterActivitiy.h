#pragma once

#include "activities/general/parts/CharacterCardView.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace engine {
class Picture;
}

namespace ZM::LK::LessonModulize {

/// The hosts appear and explain a character and its picture: activities/TeachCharacter.
class TeachCharacterActivitiy : public Inkleaf::PracticeActivity {
 public:
  engine::Ref<Lesson::DataInjecterNS::CharacterCardView> characterCard;
  engine::Ref<engine::Picture> pic;

  void SetData(const Inkleaf::ITeachCharacterActivityProvider& provider);

  void Initialize() override;
  void DoStart() override;
  void CheckRewardAndFinish() override;

 private:
  void StartPractice() override;
  engine::Routine Teach();
  void LetHostsLeave();

  std::vector<Inkleaf::SoundAsset> lines;
  engine::RoutineHandle teaching;
  bool hostsAreIn = false;
};
ENGINE_DESCRIBE(TeachCharacterActivitiy, (Inkleaf::PracticeActivity), (characterCard, pic))

}  // namespace ZM::LK::LessonModulize
