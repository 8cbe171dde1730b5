/*
 * Registers the asset classes of the lesson's language and its stroke component with the engine.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/language/CharacterAssets.h"

void RegisterLanguage() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<CharacterAsset, WordAsset, SentenceAsset, CharacterDictionary, WrongAnswerCharacterListAsset,
                          WriteStrokeConfigs>();
}
