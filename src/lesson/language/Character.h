#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "engine/routine/Task.h"
#include "sound/SoundInfo.h"

#include <string>

namespace boost::json {
class value;
}
namespace engine {
class FieldReader;
}
namespace ZM::LK::SVGCharacter {
class SVGCharacterData;
}

namespace ZM::LK::Core {

/// A Chinese character with one of its readings: 行 xíng and 行 háng are two different ones.
/// Authors may write a spoken line in its place, which gives it its voice too: "teacher: 好[hǎo]".
struct Character {
  std::string CharacterName;
  std::string pinyin;                          // as it is stored: ha-3o
  engine::Asset<ZMCommon::SoundInfo> voice{};  // default: the lesson's sound GetAudioClipName()

  std::string PinyinWithTone() const;
  std::string ToString() const { return CharacterName + "_" + pinyin; }
  friend bool operator==(const Character& a, const Character& b) {
    return a.CharacterName == b.CharacterName && a.pinyin == b.pinyin;
  }

  /// Characters that sound alike share their voice.
  std::string GetAudioClipName() const { return "IG_Tex_Char_" + pinyin; }
  static std::string GetCharacterVoFolderName(int semesterIndex, int weekIndex = 0);
  /// Returns the path of the voice for the semester that the child is in.
  std::string GetSoundPath() const;
  /// Plays its voice from the beginning, even if it is already playing. Returns its length in seconds; 0 if there is
  /// none.
  float PlaySound(engine::Callback<int> onCompelete = {}, engine::Callback<int> onStop = {}) const;
  bool IsSoundPlaying() const;

  /// Loads the strokes, after those that were requested earlier.
  using Strokes = engine::Task<engine::Asset<SVGCharacter::SVGCharacterData>>;
  Strokes GetSVGCharacterData() const { return GetSVGCharacterData(CharacterName); }
  static Strokes GetSVGCharacterData(std::string characterName);
};
ENGINE_DESCRIBE(Character, (), (CharacterName, pinyin, voice))

void ReadField(Character& to, const boost::json::value& from, engine::FieldReader& reader);

}  // namespace ZM::LK::Core
