/*
 * Gives a character its voice, its readable pinyin and its strokes. ReadField() encodes the
 * reading of a spoken line into the stored form, which PinyinWithTone() decodes for display and
 * which also names the default audio clip. Playback prefers the character's own voice and
 * otherwise falls back on that clip name.
 */
#include "lesson/language/Character.h"

#include "content/catalogue/LKDataManager.h"
#include "content/strokes/SVGCharacterDataLoader.h"
#include "engine/base/Utf8.h"
#include "engine/fields/ReadField.h"
#include "lesson/language/VowelToneEncodeTable.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

std::string Character::PinyinWithTone() const { return VowelToneEncodeTable::DecodeVowel(pinyin); }

std::string Character::GetCharacterVoFolderName(int semesterIndex, int) {
  return std::string("Assets/BundledResources/Inkleaf/SoundAssets/") +
         (semesterIndex == 0 ? "ZumokoPinYin/" : "L6_Voice_1PinYin/");
}

// Without a current week, or a semester for it, the path is that of semester 0.
std::string Character::GetSoundPath() const {
  const auto& week = ::LK::Core::LKDataManager::Instance().currentWeekInfo;
  const int semester = week && week->parentSemesterInfo ? week->parentSemesterInfo->index : 0;
  return GetCharacterVoFolderName(semester) + GetAudioClipName();
}

float Character::PlaySound(engine::Callback<int> onCompelete, engine::Callback<int> onStop) const {
  // PlaySound() gets only a name, so the character's own voice is registered first.
  if (voice && ActivitySoundManager::Instance()) ActivitySoundManager::Instance()->AddSound(voice);
  return ActivitySoundManager::PlaySound(voice ? voice->name : GetAudioClipName(), nullptr, true,
                                         std::move(onCompelete), std::move(onStop));
}

bool Character::IsSoundPlaying() const {
  return ActivitySoundManager::IsSoundPlaying(voice ? voice->name : GetAudioClipName());
}

Character::Strokes Character::GetSVGCharacterData(std::string characterName) {
  return SVGCharacter::SVGCharacterDataLoader::Load(std::move(characterName), true);
}

void ReadField(Character& to, const boost::json::value& from, engine::FieldReader& reader) {
  std::string text;
  const auto line = engine::TextOf(from, text) ? engine::SpokenLine::Read(text) : std::nullopt;
  // Anything but a spoken line goes to the engine's general reader; the qualified name keeps this
  // overload from calling itself.
  if (!line) return engine::ReadField<Character>(to, from, reader);
  if (engine::utf8::Count(line->text) != 1) return reader.Expected("a line of one character", from);
  to = {line->text, VowelToneEncodeTable::EncodeVowel(line->reading)};
  // Must follow the assignment above, which resets the voice along with the other fields.
  ReadField(to.voice, from, reader);
}

}  // namespace ZM::LK::Core
