#include "common/collections/CommonCollections.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"

namespace Inkleaf {

CommonUtils::KeyWords CommonUtils::ParseKeyWordData(std::string_view keyword) {
  KeyWords result;
  for (const std::string& item : Split(keyword, {",", "，"})) {
    if (!item.starts_with("time")) {
      result.groups.push_back(Split(item, {"|", "/"}));
      continue;
    }
    const auto seconds = ReadNumber(std::string_view(item).substr(4));
    result.minReadTime = static_cast<float>(seconds.value_or(0));
    if (!seconds) LKLogger::LogError("KeyWordTalkLessonModule解析时间错误！");
  }
  return result;
}

}  // namespace Inkleaf
