#include "engine/fields/RegisterClass.h"
#include "lesson/language/CharacterAssets.h"

namespace ZM::LK::Core {

void RegisterLanguage() {
  engine::RegisterClasses<CharacterAsset, WordAsset, SentenceAsset, CharacterDictionary, WrongAnswerCharacterListAsset,
                          WriteStrokeConfigs>();
}

}  // namespace ZM::LK::Core
