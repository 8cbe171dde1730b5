#include "common/collections/CommonCollections.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"

namespace Inkleaf {

CommonUtils::KeyWords CommonUtils::ParseKeyWordData(std::string_view keyword) {
  return ParseKeyWordData(keyword, {"|", "/"}, "KeyWordTalkLessonModule解析时间错误！");
}

CommonUtils::KeyWords CommonUtils::ParseKeyWordData(std::string_view keyword,
                                                    std::initializer_list<std::string_view> between,
                                                    const std::string& badTime) {
  KeyWords result;
  for (const std::string& item : Split(keyword, {",", "，"})) {
    if (!item.starts_with("time")) {
      result.groups.push_back(Split(item, between));
      continue;
    }
    const auto seconds = ReadNumber(std::string_view(item).substr(4));
    result.minReadTime = static_cast<float>(seconds.value_or(0));
    if (!seconds) LKLogger::LogError(badTime);
  }
  return result;
}

}  // namespace Inkleaf
