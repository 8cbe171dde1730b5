#include "activities/general/parts/ReadAlong.h"

#include "common/log/LKLogger.h"
#include "engine/assets/Template.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Text.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/language/VowelToneEncodeTable.h"

#include <iterator>
#include <sstream>

namespace Inkleaf {

namespace utf8 = engine::utf8;
using engine::Text;

namespace {

std::string Colored(std::string_view text, engine::Color color) {
  const std::uint32_t bytes = color.Packed();
  return fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, text);
}

}  // namespace

void LyricsDisplayer::RefreshView(int index) {
  const int length = utf8::Count(originText);
  if (index < 0 || index > length) LKLogger::Log(fmt::format("Invalid index: {}-{}", index, length));
  index = std::clamp(index, 0, length);
  if (!text) text = &Object().Need<Text>();
  text->SetText(Colored(utf8::Part(originText, 0, index), displayColor) +
                Colored(utf8::Part(originText, index), originColor));
  onRefreshView(index);
}

void PinyinDisplayer::RefreshPinyinPart(const std::string& characterStr, const std::string& pinyinStr) {
  for (const auto& syllable : std::exchange(syllables, {})) {
    if (syllable) syllable->Object().DestroyNow();
  }
  GetTransform().SetPosition(targetText->GetTransform().Position());
  targetText->SetText(characterStr);

  std::istringstream words(pinyinStr);
  const std::vector<std::string> readings(std::istream_iterator<std::string>(words), {});
  std::vector<int> characters;
  int position = 0;
  for (char32_t character : utf8::Characters(targetText->Layout().Shown())) {
    if (ZM::LK::Core::RegularExpressionHelper::IsChineseCharacter(character)) characters.push_back(position);
    ++position;
  }
  if (readings.size() != characters.size()) {
    LKLogger::Log(
        fmt::format("拼音({0})与汉字({1})个数不一致：\r\n{2}", readings.size(), characters.size(), characterStr));
  }

  for (std::size_t i = 0; i < std::min(readings.size(), characters.size()); ++i) {
    auto& syllable = engine::Duplicate(pinyinTemplate->Object(), &Object()).Need<Text>();
    syllable.Object().SetActive(true);
    syllable.SetText(ZM::LK::Core::VowelToneEncodeTable::DecodeVowel(readings[i]));
    const engine::Box below = targetText->CharacterBox(characters[i]);
    const float above = below.max.y + syllable.CharacterBox(0).Size().y / 2;
    syllable.GetTransform().SetPosition(targetText->GetTransform().ToWorld({below.Center().x, above, 0}));
    syllables.emplace_back(&syllable);
  }
}

void PinyinDisplayer::SetColor(int count) {
  for (const auto& syllable : syllables) syllable->color = count-- > 0 ? displayColor : originColor;
}

}  // namespace Inkleaf
