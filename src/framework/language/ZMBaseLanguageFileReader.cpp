/*
 * Turns up to four files of a module into two lookup tables, one for its own texts and one for the
 * product's changes. The paths are resolved first, then the files are read and parsed in the
 * background, and the result goes to the callback. Parsing goes line by line and decodes escapes
 * in the translations. The set of modules being read is the only state, and it lets a caller avoid
 * starting a second read.
 */
#include "framework/language/ZMBaseLanguageFileReader.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/assets/Resources.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "engine/files/Files.h"
#include "engine/routine/Background.h"
#include "engine/scene/World.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"

#include <array>
#include <cctype>
#include <charconv>
#include <memory>
#include <optional>

namespace ZM::Base {
namespace {

constexpr const char* kClassName = "ZMBaseLanguageFileReader";
constexpr std::string_view kMsgId = "msgid \"";
constexpr std::string_view kMsgStr = "msgstr \"";

/// Returns the text between the prefix and the last character, which is dropped without a check.
std::string_view Quoted(std::string_view line, std::string_view prefix) {
  // The caller must have checked that the line starts with the prefix, as a view can't be cut by
  // more than its length.
  line.remove_prefix(prefix.size());
  if (!line.empty()) line.remove_suffix(1);
  return line;
}

std::string_view TakeLine(std::string_view& text) {
  const auto end = text.find_first_of("\r\n");
  const std::string_view line = text.substr(0, end);
  if (end == std::string_view::npos) {
    text = {};
  } else {
    // CR LF counts as one break. Taken as two, it would put an empty line between a msgid and its
    // msgstr.
    text.remove_prefix(end + (text.substr(end, 2) == "\r\n" ? 2 : 1));
  }
  return line;
}

/// Reads up to `most` digits of a base. If there are fewer than `least`, it returns false and leaves the text
/// unchanged.
bool TakeDigits(std::string_view& text, std::size_t least, std::size_t most, int base, std::uint32_t& value) {
  std::size_t count = 0;
  const auto isDigit = [base](char c) {
    return base == 8 ? c >= '0' && c <= '7' : std::isxdigit(static_cast<unsigned char>(c)) != 0;
  };
  while (count < most && count < text.size() && isDigit(text[count])) ++count;
  if (count < least) return false;
  std::from_chars(text.data(), text.data() + count, value, base);
  text.remove_prefix(count);
  return true;
}

/// An emoji is written as two halves. If `first` is the first half, this reads the second one too.
char32_t Whole(std::uint32_t first, std::string_view& text) {
  if (first < 0xD800 || first > 0xDFFF) return first;
  std::string_view rest = text.starts_with("\\u") ? text.substr(2) : "";
  std::uint32_t second = 0;
  // A second half lies in 0xDC00 to 0xDFFF, which shifted right by 10 is 0x37. On failure `text`
  // is not advanced, so whatever follows is decoded on its own.
  if (first > 0xDBFF || !TakeDigits(rest, 4, 4, 16, second) || second >> 10 != 0x37) return engine::utf8::kBroken;
  text = rest;
  return 0x10000 + ((first - 0xD800) << 10) + (second - 0xDC00);
}

std::string Unescaped(std::string_view text) {
  // The two strings run in parallel: the position of a letter in the first is that of its
  // character in the second.
  constexpr std::string_view names = "nrtfvabe", meanings = "\n\r\t\f\v\a\b\x1b";
  std::string plain;
  while (!text.empty()) {
    const char c = text.front();
    text.remove_prefix(1);
    // A single backslash at the very end has nothing to escape and is kept.
    if (c != '\\' || text.empty()) {
      plain += c;
      continue;
    }
    std::uint32_t value = 0;
    if (TakeDigits(text, 1, 3, 8, value)) {
      // Three octal digits can reach 511, so the value is wrapped to 0 to 255: \101 gives 65, "A",
      // and \777 gives 255.
      engine::utf8::Append(plain, static_cast<char32_t>(value % 256));
      continue;
    }
    const char escaped = text.front();
    text.remove_prefix(1);
    if (const auto found = names.find(escaped); found != std::string_view::npos) {
      plain += meanings[found];
    } else if ((escaped == 'x' && TakeDigits(text, 2, 2, 16, value)) ||
               (escaped == 'u' && TakeDigits(text, 4, 4, 16, value))) {
      engine::utf8::Append(plain, Whole(value, text));
    } else if (escaped == 'c' && !text.empty() && std::isalpha(static_cast<unsigned char>(text.front()))) {
      // Control characters count from "@", which is 64: \cA gives 65 - 64 = 1.
      plain += static_cast<char>(std::toupper(static_cast<unsigned char>(text.front())) - '@');
      text.remove_prefix(1);
    } else {
      plain += escaped;  // a quote, a backslash, or something that has no meaning
    }
  }
  return plain;
}

}  // namespace

std::string ZMBaseLanguageFileReader::GetLanguageFilePath(const std::string& moduleKey, ZMBaseLanguage language,
                                                          bool isCustom, bool isPlatformSpecific) {
  // French general texts of "ZMBase" are in "ZMBase/Language/French.po"; the product's are in
  // "ZMBase/LanguageCustom/French.po".
  return moduleKey + (isCustom ? "/LanguageCustom/" : "/Language/") +
         (isPlatformSpecific ? "PlatformSpecific/" + ZMBaseRuntimePlatformHelper::GetTargetPlatformString() + "/"
                             : "") +
         engine::EnumName(language) + ".po";
}

void ZMBaseLanguageFileReader::ParseLanguageText(std::string_view text, LanguageTable& table) {
  // The byte order mark takes three bytes in UTF-8. Left in place, it would hide a msgid on the
  // first line.
  if (text.starts_with("\uFEFF")) text.remove_prefix(3);
  while (!text.empty()) {
    const std::string_view line = TakeLine(text);
    if (!line.starts_with(kMsgId)) continue;
    const std::string_view next = TakeLine(text);  // the line after a msgid always belongs to the same entry
    std::string value = next.starts_with(kMsgStr) ? Unescaped(Quoted(next, kMsgStr)) : "";
    // Unlike the value, the key keeps its escapes as written, so a lookup has to use that same
    // spelling.
    const std::string_view key = Quoted(line, kMsgId);
    // The first stored translation wins; a repeated msgid is only logged.
    if (table.contains(key)) {
      ZMLogger::LogError(kClassName, fmt::format("The msgid \"{}\" already exists with a value of \"{}\"", key, value));
    } else if (!Inkleaf::Trimmed(value).empty()) {
      table.emplace(key, std::move(value));
    }
  }
}

LanguageTable ZMBaseLanguageFileReader::ParsePlatformAndGlobalLanguageText(std::string_view platformText,
                                                                           std::string_view globalText) {
  LanguageTable table, global;
  ParseLanguageText(platformText, table);
  ParseLanguageText(globalText, global);
  // Merging moves over only the keys that `table` lacks, which is why the platform's texts must be
  // in it first.
  table.merge(global);
  return table;
}

void ZMBaseLanguageFileReader::ReadLanguageFile(const std::string& moduleKey, ZMBaseLanguage language,
                                                engine::Callback<std::string, ZMBaseLanguage, Tables> onComplete) {
  reading.insert(moduleKey);
  std::array<std::optional<std::filesystem::path>, 4> files;
  for (std::size_t i = 0; i < files.size(); ++i) {
    // Indexes 0 and 1 are the module's general and platform files, 2 and 3 the product's.
    files[i] = engine::Resources::File("languages/" + GetLanguageFilePath(moduleKey, language, i >= 2, i % 2 == 1));
  }
  auto pending = std::make_shared<engine::World::Pending>("the texts of " + moduleKey);
  const auto read = [files]() -> Tables {
    // The module's general file decides whether the language exists; without it the other three
    // are ignored.
    if (!files[0]) return nullptr;
    const auto text = [&files](std::size_t i) {
      return files[i] ? engine::Files::ReadText(*files[i]).value_or("") : std::string();
    };
    return std::make_shared<LanguageTables>(LanguageTables{ParsePlatformAndGlobalLanguageText(text(1), text(0)),
                                                           ParsePlatformAndGlobalLanguageText(text(3), text(2))});
  };
  engine::RunInBackground(read, [self = engine::Ref(this), moduleKey, language, onComplete, pending](Tables tables) {
    if (!self) return;
    // The mark must go before the callback runs, because the callback may start another read of
    // this module and set it again.
    self->reading.erase(moduleKey);
    onComplete(moduleKey, language, tables);
  });
}

}  // namespace ZM::Base
