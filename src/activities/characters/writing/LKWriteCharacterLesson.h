#pragma once

#include "activities/characters/writing/WritingLesson.h"
#include "activities/characters/writing/WritingPlace.h"
#include "lesson/strokes/CharacterWriting.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Characters with strokes defined by the author: each is said, written automatically, and then traced by the child.
class LKWriteCharacterLesson : public WritingLesson {
 public:
  enum class WritingType { First, Second, Special };  // Special doesn't say the names of the strokes

  struct CharacterWritingConfigs : WritingPlace {
    void StartWriting();
  };

  std::vector<CharacterWritingConfigs> writings;  // the first one's character is said
  std::vector<engine::Ref<CharacterWriting>> characterWritings;
  WritingType writingType = WritingType::First;
  engine::Asset<SoundInfo> hintWirte;  // "Your turn"

  void SetCharacterNameID(const ZM::LK::Core::Character& character);
  void PrepareAllBackground() { SetBackgrounds(engine::Material::Mask); }
  void ReleaseAllBackground() { SetBackgrounds(engine::Material::Plain); }

 private:
  engine::Routine WriteAll() override;
  void ShowWritings(bool on) override;
  void StopWritings() override;
  void OnStrokeFinish(const std::string& strokeName, bool isAuto);
  void SetBackgrounds(engine::Material material);

  double strokeSaidAt = 0;  // when the name of the last stroke is over
};
ENGINE_DESCRIBE_ENUM(LKWriteCharacterLesson::WritingType, First, Second, Special)
ENGINE_DESCRIBE(LKWriteCharacterLesson::CharacterWritingConfigs, (WritingPlace), ())
ENGINE_DESCRIBE(LKWriteCharacterLesson, (WritingLesson),
                (writings, characterWritings, writingType, hintWirte, PrepareAllBackground, ReleaseAllBackground))

}  // namespace Inkleaf
