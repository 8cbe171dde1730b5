/*
 * Maps a locale to one of the framework's languages with an ordered table of rules. The locale is
 * put into lower case, its language is cut off at the first hyphen, and the first fitting rule
 * decides.
 */
#include "framework/language/ZMBaseLanguageChecker.h"

#include "engine/base/Utf8.h"
#include "engine/run/Application.h"

#include <algorithm>
#include <cctype>
#include <string_view>

namespace ZM::Base {
namespace {

using enum ZMBaseLanguage;

// The first whose language and part a locale has.
struct Rule {
  std::string_view language, part;
  ZMBaseLanguage is;
};
// Order matters: an empty part fits any locale of its language, so it has to come after the
// special cases. There is no such row for "en", because "en-US" ends up as English anyway.
constexpr Rule kRules[] = {
    {"zh", "-hant", ChineseTraditional},
    {"zh", "-tw", ChineseTraditional},
    {"zh", "-hk", ChineseTraditional},
    {"zh", "", ChineseSimplified},
    {"en", "-gb", EnglishGB},
    {"en", "-ie", EnglishGB},
    {"en", "-in", EnglishGB},
    {"en", "-za", EnglishGB},
    {"en", "-sg", EnglishGB},
    {"en", "-au", EnglishAU},
    {"en", "-nz", EnglishAU},
    {"da", "", Danish},
    {"nl", "", Dutch},
    {"fi", "", Finnish},
    {"fr", "", French},
    {"de", "", German},
    {"id", "", Indonesian},
    {"it", "", Italian},
    {"ja", "", Japanese},
    {"ko", "", Korean},
    {"nb", "", Norwegian},
    {"no", "", Norwegian},
    {"pl", "", Polish},
    {"pt", "", Portuguese},
    {"ru", "", Russian},
    {"es", "", Spanish},
    {"sv", "", Swedish},
    {"th", "", Thai},
    {"tr", "", Turkish},
};

}  // namespace

ZMBaseLanguage ZMBaseLanguageChecker::GetLanguage() { return GetLanguage(engine::Application::Locale()); }

ZMBaseLanguage ZMBaseLanguageChecker::GetLanguage(std::string locale) {
  // Must come first, since the rules are in lower case and the view below points into this string.
  locale = engine::utf8::Lowered(locale);
  const std::string_view language = std::string_view(locale).substr(0, locale.find('-'));
  const auto rule = std::ranges::find_if(
      kRules, [&](const Rule& one) { return one.language == language && locale.find(one.part) != std::string::npos; });
  // "zh-Hant-TW" stops at the first rule; "zh-CN" passes three and becomes ChineseSimplified.
  return rule == std::end(kRules) ? English : rule->is;
}

}  // namespace ZM::Base
