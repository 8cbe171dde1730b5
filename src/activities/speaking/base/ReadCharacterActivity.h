#pragma once

#include "activities/general/parts/CharacterCardView.h"
#include "activities/speaking/base/GeneralRecordStringActivity.h"

namespace Inkleaf {

/// The child hears a character, says it, and hears the recording. Every try is accepted, and the child decides when
/// to continue. The template is speaking/ReadCharacterActivity; set the character before Initialize.
class ReadCharacterActivity : public GeneralRecordStringActivity {
 public:
  ZM::LK::Core::Character character;
  engine::Asset<SoundInfo> overrideSoundInfo;  // replaces the character's own voice
  engine::Asset<SoundInfo> inviteSound;        // played before the character's voice
  engine::Ref<ZM::LK::Lesson::DataInjecterNS::CharacterCardView> characterCard;

  ReadCharacterActivity();
  void SetOverrideSoundInfo(engine::Asset<SoundInfo> overrideSound) { overrideSoundInfo = std::move(overrideSound); }
  void Initialize() override;

 protected:
  void StartPractice() override;
  void PlayStarSpot() override {}
  bool ForceHasNoCorrectAnswer() const override { return true; }
  void PoemCharacterHitCallback(int index, int score) override;
  float GetScore() override { return ShareOfHits(HitArr()); }
  void Skip(SkippableType type) override;

 private:
  void SayCharacter();
  void Listen() { StartReadString(character.CharacterName); }

  engine::DelayedCall turnOfTheChild;
};
ENGINE_DESCRIBE(ReadCharacterActivity, (GeneralRecordStringActivity),
                (character, overrideSoundInfo, inviteSound, characterCard))

}  // namespace Inkleaf
