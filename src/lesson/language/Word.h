#pragma once

#include "lesson/language/Character.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// A word of a certain week, character by character. Authors may write a spoken line: "teacher: 你好[nǐ hǎo]".
struct Word {
  std::string WordName;
  std::vector<Character> characterArr;
  int semesterIndex = 0;
  int WeekIndex = 0;
  engine::Asset<ZMCommon::SoundInfo> voice;  // default: the lesson's sound with the word's name

  Word() = default;
  /// For example ("你好", "nǐ hǎo", …). If there are more characters than syllables or the reverse, it uses the pairs
  /// that are complete, and reports the problem in `error` and in the log.
  Word(std::string wordName, const std::string& wordPinyinStr, int weekIndex, int semesterIndex, std::string& error);

  std::string SemesterName() const;
  std::string SvgNameWithWeek() const;
  std::string ToString() const;
  static bool IsCharacterArrSame(const std::vector<Character>& a, const std::vector<Character>& b) { return a == b; }
  /// The name isn't compared.
  friend bool operator==(const Word& a, const Word& b) {
    return a.semesterIndex == b.semesterIndex && a.WeekIndex == b.WeekIndex && a.characterArr == b.characterArr;
  }

  static std::string GetWordVoFolderName(int semesterIndex, int weekIndex = 0);
  std::string GetSoundPath() const { return GetWordVoFolderName(semesterIndex) + WordName; }
  /// Plays its voice from the beginning, even if it is already playing. Returns its length in seconds; 0 if there is
  /// none.
  float PlaySound(engine::Callback<int> onCompelete = {}, engine::Callback<int> onStop = {}) const;
};
ENGINE_DESCRIBE(Word, (), (WordName, characterArr, semesterIndex, WeekIndex, voice))

void ReadField(Word& to, const boost::json::value& from, engine::FieldReader& reader);

struct Sentence {
  int ID = 0;
  std::string SentenceText;
  std::string SoundName;
};
ENGINE_DESCRIBE(Sentence, (), (ID, SentenceText, SoundName))

}  // namespace ZM::LK::Core
