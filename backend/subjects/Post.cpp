#include "Backend.h"
#include "Html.h"
#include "Messages.h"
#include "Route.h"

#include <boost/json/array.hpp>
#include <fmt/chrono.h>

/// The post box: all text messages and e-mails, which are sent to nobody else.
namespace backend {
namespace {

namespace json = boost::json;

std::string Show(const Call& call, const json::value& letter) {
  json::object values = letter.as_object();
  values["when"] = fmt::format("{:%Y-%m-%d %H:%M}", fmt::localtime(letter.at("at").to_number<std::time_t>()));
  const std::string link = values.contains("link") ? Escaped(call.Renewed(Text(letter, "link"))) : "";
  values["link"] = link.empty() ? "" : fmt::format(R"(<p><a href="{0}">{0}</a>)", link);
  return FillPage(call, "letter.html", values);
}

void ShowBox(Call& call, std::string_view hint, const std::string& letters, int status) {
  AnswerPage(call, "post.html", {{"hint", InLanguageOf(call, hint)}, {"letters", letters}}, status);
}

/// Shows all letters, the newest first, or one: "/post/12".
void Read(Call& call) {
  if (!call.HasKey())
    return ShowBox(call, "{{Open the address that ./run prints.|请打开 ./run 显示的网址。}}", "", 404);
  const std::string wanted =
      call.path.substr(std::min<std::size_t>(call.path.size(), std::string_view("/post/").size()));
  std::string html;
  for (const auto& [number, letter] : call.backend.store.All("letter")) {
    if (wanted.empty() || wanted == number) html.insert(0, Show(call, letter));
  }
  ShowBox(call,
          html.empty() ? "{{Nothing has come yet.|还没有收到消息。}}"
                       : "{{Nothing leaves this computer.|消息不会离开这台电脑。}}",
          html, html.empty() && !wanted.empty() ? 404 : 200);
}
const Route all("GET", "/post", Read), one("GET", "/post/*", Read);

/// "/post/notification/12": returns what a phone's notification would show of the letter.
const Route notification("GET", "/post/notification/*", [](Call& call) {
  const auto letter = call.backend.store.Find("letter", call.path.substr(call.path.rfind('/') + 1));
  if (!call.HasKey() || !letter) throw Refusal(404, "no such letter", 404);
  call.Answer({{"code", kDone}, {"to", letter->at("to")}, {"subject", letter->at("subject")}});
});

/// Returns the letters for scripts, the newest first: {"to", "subject", "text"}, and "code" or "link".
const Route list("GET", "/control/letters", [](Call& call) {
  json::array letters;
  for (auto& [number, letter] : call.backend.store.All("letter")) {
    letter.as_object()["path"] = "/post/" + number;
    letters.insert(letters.begin(), std::move(letter));
  }
  call.Answer(letters);
});

}  // namespace
}  // namespace backend
