#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/scene/Component.h"
#include "lesson/language/Word.h"

namespace ZM::LK::Core {

class CharacterAsset : public engine::DataAsset {
 public:
  std::vector<Character> characters;
  std::vector<Character> GetCharacters() const { return characters; }
};
ENGINE_DESCRIBE(CharacterAsset, (engine::DataAsset), (characters))

class WordAsset : public engine::DataAsset {
 public:
  Word word;
};
ENGINE_DESCRIBE(WordAsset, (engine::DataAsset), (word))

class SentenceAsset : public engine::DataAsset {
 public:
  Sentence sentence;
};
ENGINE_DESCRIBE(SentenceAsset, (engine::DataAsset), (sentence))

class CharacterDictionary : public engine::DataAsset {
 public:
  std::vector<Character> allCharacterList;
  std::vector<engine::Asset<CharacterAsset>> characters;
  std::vector<engine::Asset<WordAsset>> words;

  /// Returns null if the application ships without a dictionary.
  static engine::Asset<CharacterDictionary> Instance();
};
ENGINE_DESCRIBE(CharacterDictionary, (engine::DataAsset), (allCharacterList, characters, words))

/// A character that a question offers beside the right one.
struct WrongAnswerCharacter {
  int ID = 0;
  std::string Word;
  int Strokes = 0;
  std::string Pinyin, Radicals, Pinyinnotone;
  int Tone = 0;

  // Both return null if the character hasn't been drawn.
  engine::Asset<engine::VectorPicture> GetOutlineSvgAsset() const;
  engine::Asset<engine::VectorPicture> GetStandardSvgAsset() const;
};
ENGINE_DESCRIBE(WrongAnswerCharacter, (), (ID, Word, Strokes, Pinyin, Radicals, Pinyinnotone, Tone))

class WrongAnswerCharacterListAsset : public engine::DataAsset {
 public:
  std::vector<WrongAnswerCharacter> CharacterList;
};
ENGINE_DESCRIBE(WrongAnswerCharacterListAsset, (engine::DataAsset), (CharacterList))

/// For a stroke that counts as written at another point than its length would give.
class WriteStrokeConfigs : public engine::Component {
 public:
  float EndValue = 0.9f;  // part of the stroke's length
};
ENGINE_DESCRIBE(WriteStrokeConfigs, (engine::Component), (EndValue))

}  // namespace ZM::LK::Core
