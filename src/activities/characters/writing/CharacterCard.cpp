#include "activities/characters/writing/CharacterCard.h"

#include "engine/assets/Template.h"

namespace Inkleaf {

using ZM::LK::Core::Character;

void CharacterCard::Setup(const Character& shown) {
  if (playSoundButton) {
    playSoundButton->OnTap.RemoveAllOf(this);
    playSoundButton->OnTap.Add(this, &CharacterCard::HandleOnPlaySoundButtonTap);
  }
  SetData(shown).Forget();
}

float CharacterCard::PlaySound() {
  if (character.IsSoundPlaying()) return 0;
  const auto over = engine::Bind(this, &CharacterCard::RestSpeaker);
  return character.PlaySound(over, over);
}

float CharacterCard::PlayCharacterSound() {
  const float length = PlaySound();
  if (length > 0 && speaker && !speaker->IsPlaying()) speaker->Play();
  return length;
}

void CharacterCard::RestSpeaker(int) {
  if (!speaker) return;
  speaker->Stop();
  speaker->ResetToStart();
}

CharacterCard& CharacterCardLoader::Setup(const Character& character) {
  const bool isNew = characterCardType == CharacterCardType::NewCharacterCard;
  auto& card = engine::Make<CharacterCard>(isNew ? NewRESOURCES_PATH : RESOURCES_PATH, &Object());
  card.Setup(character);
  return card;
}

}  // namespace Inkleaf
