#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/routine/Task.h"

#include <string>

namespace ZM::LK::SVGCharacter {
class SVGCharacterData;
}

namespace ZM::LK::Core {

/// A Chinese character with one of its readings: 行 xíng and 行 háng are two.
struct Character {
  std::string CharacterName;
  std::string pinyin;  // as it is stored: ha-3o

  std::string PinyinWithTone() const;
  std::string ToString() const { return CharacterName + "_" + pinyin; }
  friend bool operator==(const Character&, const Character&) = default;

  /// Characters that sound alike share their voice.
  std::string GetAudioClipName() const { return "IG_Tex_Char_" + pinyin; }
  static std::string GetCharacterVoFolderName(int semesterIndex, int weekIndex = 0);
  /// In the voice of the semester that the child is in.
  std::string GetSoundPath() const;
  /// From its beginning, also when it is being said. Answers its seconds; 0 where nothing is heard.
  float PlaySound(engine::Callback<int> onCompelete = {}, engine::Callback<int> onStop = {}) const;
  bool IsSoundPlaying() const;

  /// Its strokes, fetched after those that others have asked for.
  using Strokes = engine::Task<engine::Asset<SVGCharacter::SVGCharacterData>>;
  Strokes GetSVGCharacterData() const { return GetSVGCharacterData(CharacterName); }
  static Strokes GetSVGCharacterData(std::string characterName);
};
ENGINE_DESCRIBE(Character, (), (CharacterName, pinyin))

}  // namespace ZM::LK::Core
