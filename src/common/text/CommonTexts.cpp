#include "common/text/CommonTexts.h"

#include "common/log/LKLogger.h"
#include "engine/files/Files.h"

#include <fmt/format.h>

#include <algorithm>
#include <cerrno>

namespace Inkleaf::CommonUtils {

namespace {

/// The number of bytes that two texts share, without half a character.
std::size_t SharedBytes(std::string_view a, std::string_view b) {
  std::size_t shared = 0;
  while (shared < a.size() && shared < b.size() && a[shared] == b[shared]) ++shared;
  const auto cutsCharacter = [](std::string_view text, std::size_t at) {
    return at < text.size() && (static_cast<unsigned char>(text[at]) & 0xC0) == 0x80;
  };
  while (cutsCharacter(a, shared) || cutsCharacter(b, shared)) --shared;
  return shared;
}

std::string FormatNumber(double value, std::string_view specifier) {
  const std::size_t point = std::min(specifier.find('.'), specifier.size());
  const std::string_view before = specifier.substr(0, point), after = specifier.substr(point);
  const auto decimals = std::count_if(after.begin(), after.end(), [](char c) { return c == '0' || c == '#'; });
  std::string text = fmt::format("{:.{}f}", value, decimals);
  std::size_t end = std::min(text.find('.'), text.size());
  const std::size_t kept = end + 1 + static_cast<std::size_t>(std::count(after.begin(), after.end(), '0'));
  while (text.size() > kept && text.back() == '0') text.pop_back();
  if (text.ends_with('.')) text.pop_back();
  const auto least = static_cast<std::size_t>(std::count(before.begin(), before.end(), '0'));
  if (end < least) text.insert(0, least - std::exchange(end, least), '0');
  if (before.find(',') != std::string_view::npos) {
    for (std::size_t at = end; at > 3;) text.insert(at -= 3, 1, ',');
  }
  return text;
}

}  // namespace

std::string ParseTimeForChinese(int totalSecond) {
  std::string text;
  const auto add = [&text](int number, const char* unit) {
    if (number != 0) text += std::to_string(number) + unit;
  };
  add(totalSecond / 3600, "小时");
  add(totalSecond / 60 % 60, "分");
  add(totalSecond % 60, "秒");
  return text;
}

std::string GetFormatSizeString(std::int64_t size, int p, std::string_view specifier) {
  constexpr std::string_view kUnits[] = {"", "K", "M", "G", "T", "P", "E", "Z", "Y"};
  auto value = static_cast<double>(size);
  std::size_t unit = 0;
  for (; value >= p && unit + 1 < std::size(kUnits); ++unit) value /= p;
  return FormatNumber(value, specifier) + std::string(kUnits[unit]) + "B";
}

std::string WriteErrorText(int error) {
  if (error == 0) return "";
  if (error == ENOSPC || error == EDQUOT) return "设备的存储空间已满，无法保存内容。请清理空间后重试。";
  return "设备的存储无法写入，无法保存内容。请检查后重试。";
}

std::string FailureText(std::string usual) {
  const int error = engine::Files::TakeWriteError();
  return error == 0 ? usual : WriteErrorText(error);
}

std::string GetCommonHead(std::string_view str1, std::string_view str2) {
  return std::string(str1.substr(0, SharedBytes(str1, str2)));
}

std::string GetCommonHeadWithDivideCode(std::string_view str1, std::string_view str2) {
  const std::size_t shared = SharedBytes(str1, str2);
  if (shared == str1.size() || shared == str2.size()) return std::string(str1.substr(0, shared));
  const std::size_t divide = str1.rfind('_', shared);
  return divide == std::string_view::npos ? "" : std::string(str1.substr(0, divide));
}

std::string GetClipNameByFileNameArr(const std::vector<std::string>& fileNameArr) {
  if (fileNameArr.empty()) return "";
  std::string head = fileNameArr.front();
  for (const std::string& name : fileNameArr) head = GetCommonHeadWithDivideCode(head, name);
  return head;
}

bool DisplayDialogDialogForEditor(std::string_view, std::string_view, std::string_view, std::string_view) {
  LKLogger::Log("DisplayDialogDialogForEditor 非编辑器状态，直接返回true");
  return true;
}

}  // namespace Inkleaf::CommonUtils
