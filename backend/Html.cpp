#include "Html.h"

#include "Backend.h"
#include "Messages.h"
#include "ReadFile.h"

#include <boost/json/serialize.hpp>

#include <stdexcept>

namespace backend {
namespace {

std::string Text(const boost::json::value& value) {
  return value.is_string() ? std::string(value.get_string()) : boost::json::serialize(value);
}

/// Replaces all names in one pass, so that braces within a value aren't replaced.
template <class Value>
std::string Replace(std::string_view text, const boost::json::object& values, Value value) {
  std::string filled;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t end = text[at] == '{' ? text.find('}', at) : std::string_view::npos;
    if (end != std::string_view::npos) {
      std::string_view name = text.substr(at + 1, end - at - 1);
      const bool isHtml = name.ends_with('!');
      if (isHtml) name.remove_suffix(1);
      if (const auto* found = values.if_contains(name)) {
        filled += value(Text(*found), isHtml);
        at = end + 1;
        continue;
      }
    }
    filled += text[at++];
  }
  return filled;
}

}  // namespace

std::string Escaped(std::string_view text) {
  std::string html;
  for (const char c : text) {
    html += std::string_view("<>&\"'").find(c) == std::string_view::npos ? std::string(1, c)
                                                                         : fmt::format("&#{};", static_cast<int>(c));
  }
  return html;
}

std::string Fill(std::string_view text, const boost::json::object& values) {
  return Replace(text, values, [](std::string value, bool) { return value; });
}

std::string InLanguageOf(const Call& call, std::string_view text) {
  constexpr std::string_view kBegin = "{{", kBetween = "|", kEnd = "}}";
  const bool isChinese = LanguageOf(call) == "zh";
  std::string chosen;
  while (true) {
    const std::size_t begin = text.find(kBegin), between = text.find(kBetween, begin), end = text.find(kEnd, between);
    if (end == std::string_view::npos) return chosen.append(text);
    chosen.append(text.substr(0, begin));
    const std::size_t english = begin + kBegin.size(), chinese = between + kBetween.size();
    chosen.append(isChinese ? text.substr(chinese, end - chinese) : text.substr(english, between - english));
    text.remove_prefix(end + kEnd.size());
  }
}

std::string FillPage(const Call& call, const std::string& name, const boost::json::object& values) {
  const auto page = ReadFile(call.backend.options.data / "pages" / name);
  if (!page) throw std::runtime_error("there is no page " + name);
  return Replace(InLanguageOf(call, *page), values,
                 [](std::string value, bool isHtml) { return isHtml ? value : Escaped(value); });
}

void AnswerPage(Call& call, const std::string& name, const boost::json::object& values, int status) {
  call.response.status = status;
  call.response.set_header("Cache-Control", "no-store");
  call.response.set_content(FillPage(call, name, values), "text/html; charset=utf-8");
}

}  // namespace backend
