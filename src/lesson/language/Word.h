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
  engine::Asset<ZMCommon::SoundInfo> voice;  // left out: the lesson's sound of its name

  Word() = default;
  /// ("你好", "nǐ hǎo", …). Where characters and syllables aren't as many, it takes the pairs that there are and tells
  /// `error` and the log.
  Word(std::string wordName, const std::string& wordPinyinStr, int weekIndex, int semesterIndex, std::string& error);

  std::string SemesterName() const;
  std::string SvgNameWithWeek() const;
  std::string ToString() const;
  static bool IsCharacterArrSame(const std::vector<Character>& a, const std::vector<Character>& b) { return a == b; }
  /// Its name doesn't count.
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
