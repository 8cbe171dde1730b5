#pragma once

#include "activities/general/parts/CharacterCardView.h"
#include "activities/speaking/base/GeneralRecordStringActivity.h"

namespace Inkleaf {

/// The child hears one character, says it, and hears itself. Every try is good: it decides whether to go on.
/// Its template is speaking/ReadCharacterActivity; whoever makes one sets the character before Initialize.
class ReadCharacterActivity : public GeneralRecordStringActivity {
 public:
  ZM::LK::Core::Character character;
  engine::Asset<SoundInfo> overrideSoundInfo;  // in place of the character's own voice
  engine::Asset<SoundInfo> inviteSound;        // before it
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
