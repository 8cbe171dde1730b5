#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf::CommonUtils {

/// The separators between the words of an exercise.
inline constexpr std::string_view PunctuationMarks[] = {",", "，", "。", "！", "？", " ", ".", "!", "?"};

/// "1小时1分1秒", without the parts that are 0.
std::string ParseTimeForChinese(int totalSecond);

/// A size such as "1.5KB", where each unit is `p` times the previous one. The format defines the digits: "#,##0.##"
/// groups thousands and has at least one digit before the point and at most two after it.
std::string GetFormatSizeString(std::int64_t size, int p = 1024, std::string_view specifier = "#,##0.##");

/// The text for parents when writing a file has failed with this errno value; empty for 0.
std::string WriteErrorText(int error);
/// The same if a write has failed since these errors were last checked; otherwise the usual text.
std::string FailureText(std::string usual);

/// The longest beginning that both share.
std::string GetCommonHead(std::string_view str1, std::string_view str2);
/// The same, but for names of parts that "_" divides: only whole parts count.
std::string GetCommonHeadWithDivideCode(std::string_view str1, std::string_view str2);
std::string GetClipNameByFileNameArr(const std::vector<std::string>& fileNameArr);

/// Where an author would be asked, the application goes on: always true.
bool DisplayDialogDialogForEditor(std::string_view title, std::string_view message, std::string_view okStr = "OK",
                                  std::string_view cancelStr = "Cancel");

}  // namespace Inkleaf::CommonUtils
