#include "speech/recording/ReadingText.h"

#include "engine/base/Utf8.h"
#include "lesson/language/RegularExpressionHelper.h"

#include <fmt/format.h>

#include <algorithm>

namespace Inkleaf {

namespace utf8 = engine::utf8;

ReadingText GetReadTextDict(std::string_view content) {
  ReadingText text{.shown = std::string(content)};
  auto& places = text.readTextHit2ShowTextDic;
  int place = 0;
  for (const char32_t character : utf8::Characters(content)) {
    const bool isRead = ZM::LK::Core::RegularExpressionHelper::IsChineseCharacter(character);
    if (places.empty() || (isRead && !text.readText.empty())) places.emplace_back();
    if (isRead) utf8::Append(text.readText, character);
    places.back().push_back(place++);
  }
  return text;
}

std::string ReadingText::Colored(const std::vector<bool>& hitArr, std::string_view color) const {
  std::string text;
  for (std::size_t i = 0; i < readTextHit2ShowTextDic.size(); ++i) {
    const std::vector<int>& places = readTextHit2ShowTextDic[i];
    const std::string_view part = utf8::Part(shown, places.front(), static_cast<int>(places.size()));
    text += i < hitArr.size() && hitArr[i] ? fmt::format("<color={}>{}</color>", color, part) : std::string(part);
  }
  return text;
}

float ShareOfHits(const std::vector<bool>& hitArr) {
  return hitArr.empty() ? 0 : static_cast<float>(std::ranges::count(hitArr, true)) / static_cast<float>(hitArr.size());
}

}  // namespace Inkleaf
