/*
 * Builds words from a name and its pinyin, and derives from them the names of their drawings and
 * sounds. The constructor pairs characters with syllables and encodes each reading, and
 * ReadField() uses it for spoken lines. As with single characters, playback takes the word's own
 * voice if there is one and otherwise a sound named after the word.
 */
#include "lesson/language/Word.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"
#include "engine/fields/ReadField.h"
#include "lesson/language/CourseNames.h"
#include "lesson/language/VowelToneEncodeTable.h"
#include "lesson/sound/ActivitySoundManager.h"

#include <fmt/format.h>

namespace ZM::LK::Core {

Word::Word(std::string wordName, const std::string& wordPinyinStr, int weekIndex, int semester, std::string& error)
    : WordName(std::move(wordName)), semesterIndex(semester), WeekIndex(weekIndex) {
  const std::vector<std::string> syllables = Inkleaf::Split(wordPinyinStr, {",", " "});
  const int characters = engine::utf8::Count(WordName), readings = static_cast<int>(syllables.size());
  // Cleared on success too, so a text in `error` afterwards means that the counts differ.
  error.clear();
  if (characters != readings) {
    error = "词语的汉字数量与拼音数量不相等！" + WordName + "," + wordPinyinStr;
    Inkleaf::LKLogger::LogError(error);
  }
  // Stops at the shorter of the two: 你好 with only "nǐ" gives a single character.
  for (int i = 0; i < std::min(characters, readings); ++i) {
    characterArr.push_back(
        {std::string(engine::utf8::Part(WordName, i, 1)), VowelToneEncodeTable::EncodeVowel(syllables[i])});
  }
}

std::string Word::SemesterName() const { return Inkleaf::CommonUtils::GetSemesterName(semesterIndex); }

// Uses the week's number in asset names, unlike ToString(): for 你好 in semester 0 and week 1 this
// has L5_W2, while ToString() gives L5W1_你好.
std::string Word::SvgNameWithWeek() const {
  return fmt::format("LK_{0}_W{1}_Interaction_CharacterInteraction_Word_{2}", SemesterName(),
                     Inkleaf::CommonUtils::GetAssetWeekNumber(semesterIndex, WeekIndex), WordName);
}

std::string Word::ToString() const { return fmt::format("{0}W{1}_{2}", SemesterName(), WeekIndex, WordName); }

std::string Word::GetWordVoFolderName(int semesterIndex, int) {
  return std::string("Assets/BundledResources/Inkleaf/SoundAssets/") +
         (semesterIndex == 0 ? "ZumokoWordVO/" : "L6_Voice_1WordVO/");
}

float Word::PlaySound(engine::Callback<int> onCompelete, engine::Callback<int> onStop) const {
  if (voice && ActivitySoundManager::Instance()) ActivitySoundManager::Instance()->AddSound(voice);
  return ActivitySoundManager::PlaySound(voice ? voice->name : WordName, nullptr, true, std::move(onCompelete),
                                         std::move(onStop));
}

void ReadField(Word& to, const boost::json::value& from, engine::FieldReader& reader) {
  std::string text, error;
  const auto line = engine::TextOf(from, text) ? engine::SpokenLine::Read(text) : std::nullopt;
  if (!line) return engine::ReadField<Word>(to, from, reader);
  // A spoken line names no week, so both positions are 0. `error` isn't passed on, as the
  // constructor has logged it. The voice is read afterwards because this assignment replaces it.
  to = Word(line->text, line->reading, 0, 0, error);
  ReadField(to.voice, from, reader);
}

}  // namespace ZM::LK::Core
