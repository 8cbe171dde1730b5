#pragma once

#include "activities/characters/writing/CharacterWriting.h"
#include "activities/characters/writing/WritingPlace.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Characters whose strokes an author has laid: each is said, writes itself, and is then traced by the child.
class LKWriteCharacterLesson : public PracticeActivity {
 public:
  enum class WritingType { First, Second, Special };  // Special says no names of strokes

  struct CharacterWritingConfigs : WritingPlace {
    void StartWriting();
  };

  std::vector<CharacterWritingConfigs> writings;  // the first one's character is said
  std::vector<engine::Ref<CharacterWriting>> characterWritings;
  bool disableWritingsWhenDisable = true;
  WritingType writingType = WritingType::First;
  engine::Asset<SoundInfo> hintWirte;  // "Your turn"

  void SetCharacterNameID(const ZM::LK::Core::Character& character);
  void PrepareAllBackground() { SetBackgrounds(engine::Material::Mask); }
  void ReleaseAllBackground() { SetBackgrounds(engine::Material::Plain); }

  void DoToggleEnable(bool enable) override;
  void CheckRewardAndFinish() override;

 protected:
  void StartPractice() override;

 private:
  engine::Routine WriteAll();
  void OnStrokeFinish(const std::string& strokeName, bool isAuto);
  void SetBackgrounds(engine::Material material);

  engine::RoutineHandle writing;
  double strokeSaidAt = 0;  // when the name of the last traced stroke is over
};
ENGINE_DESCRIBE_ENUM(LKWriteCharacterLesson::WritingType, First, Second, Special)
ENGINE_DESCRIBE(LKWriteCharacterLesson::CharacterWritingConfigs, (WritingPlace), ())
ENGINE_DESCRIBE(LKWriteCharacterLesson, (PracticeActivity),
                (writings, characterWritings, disableWritingsWhenDisable, writingType, hintWirte, PrepareAllBackground,
                 ReleaseAllBackground))

}  // namespace Inkleaf
