#include "Backend.h"
#include "Html.h"
#include "Messages.h"
#include "Route.h"
#include "engine/base/Digest.h"

#include <boost/json/value_to.hpp>

/// The pages behind the links in letters. Opening a link only shows a button, because mail programs open links by
/// themselves. The button carries out the action.
namespace backend {
namespace {

namespace json = boost::json;

/// The secret is in the query, because queries are never logged.
std::string KeyOf(const Call& call) { return engine::Digest::Of(call.request.get_param_value("key")); }

std::optional<Link> Find(const Call& call) {
  const auto found = call.backend.store.Find("link", KeyOf(call));
  if (!found) return std::nullopt;
  auto link = json::value_to<Link>(*found);
  return call.backend.Now() < link.until ? std::optional(std::move(link)) : std::nullopt;
}

bool AsksForPassword(const Link& link) { return link.purpose == "password" || link.purpose == "change"; }

std::string PasswordField(const json::value& texts, const char* name, const char* kind) {
  return fmt::format(R"(<label>{}<input type="password" name="{}" autocomplete="{}" required autofocus></label>)",
                     Escaped(texts.at(name).as_string()), name, kind);
}

void ShowGone(Call& call) {
  const std::string language = LanguageOf(call);
  const json::value texts = call.Sample("linkPage").at(language);
  AnswerPage(call, "link.html",
             {{"language", language},
              {"picture", "ui/snail"},
              {"subject", texts.at("gone")},
              {"text", texts.at("askAgain")},
              {"fields", ""},
              {"wrong", ""},
              {"button", ""}},
             404);
}

/// `wrong` names the text that tells what was wrong with the last try.
void Show(Call& call, const Link& link, const std::string& wrong) {
  const json::value letter = call.Sample("letters").at(link.purpose).at(link.language);
  const json::value texts = call.Sample("linkPage").at(link.language);
  const json::value* reason = texts.as_object().if_contains(wrong);  // null for a name that somebody made up
  std::string fields;
  if (link.purpose == "change") fields += PasswordField(texts, "oldPassword", "current-password");
  if (AsksForPassword(link)) fields += PasswordField(texts, "newPassword", "new-password");
  AnswerPage(call, "link.html",
             {{"language", link.language},
              {"picture", link.purpose == "delete" ? "account/bin"
                          : AsksForPassword(link)  ? "account/key"
                                                   : "account/letter"},
              {"subject", letter.at("subject")},
              {"text", letter.at("text")},
              {"fields", fields},
              {"wrong", reason ? *reason : ""},
              {"button",
               fmt::format(R"(<nav><button class="go">{}</button></nav>)", Escaped(letter.at("button").as_string()))}});
}

void ShowDone(Call& call, const Link& link) {
  const json::value letter = call.Sample("letters").at(link.purpose).at(link.language);
  AnswerPage(call, "link.html",
             {{"language", link.language},
              {"picture", "account/post-bird"},
              {"subject", letter.at("done")},
              {"text", ""},
              {"fields", ""},
              {"wrong", ""},
              {"button", ""}});
}

const char* TextFor(const Refusal& refusal) {
  switch (refusal.code) {
    case kPasswordWrong: return "passwordWrong";
    case kPasswordUnfit: return "passwordUnfit";
    case kAccountExists: return "accountExists";
    default: return "limitReached";
  }
}

/// Carries out the link's action. This also confirms the e-mail address: whoever has the link can read its letters.
void Do(Call& call, const Link& link, const std::string& newPassword) {
  Store& store = call.backend.store;
  if (link.purpose == "delete") return Remove(call.backend, ReadFamily(store, link.family));
  if (link.purpose == "address" && FindFamily(store, link.newAddress)) {
    throw Refusal(kAccountExists, "taken meanwhile");
  }
  Change(store, link.family, [&](Family& family) {
    // Before this, a stranger may have known the password, and linked his own account.
    if (link.purpose == "password") UnbindAll(store, family);
    if (link.purpose == "address") family.email = link.newAddress;
    if (AsksForPassword(link)) {
      SetPassword(store, family, newPassword);
      EndTokens(store, family, link.token);
    }
    family.isConfirmed = true;
  });
}

const Route open("GET", "/links", [](Call& call) {
  const auto link = Find(call);
  if (link) {
    Show(call, *link, call.request.get_param_value("wrong"));
  } else {
    ShowGone(call);
  }
});

const Route press("POST", "/links", [](Call& call) {
  const auto link = Find(call);
  if (!link) return ShowGone(call);
  Store& store = call.backend.store;
  const auto field = [&](const char* name) { return call.request.get_param_value(name); };
  try {
    if (link->purpose == "change") CheckPassword(call, ReadFamily(store, link->family), field("oldPassword"));
    const std::string password = AsksForPassword(*link) ? HashOfNew(call, field("newPassword")) : "";
    if (!Find(call)) return ShowGone(call);  // the button was pressed twice: hashing the password lets other calls run
    Do(call, *link, password);
    store.Remove("link", KeyOf(call));
    ShowDone(call, *link);
  } catch (const Refusal& refusal) {
    // A page of its own: a browser can't go back to the answer of a form without asking whether to send it again.
    call.response.set_redirect(fmt::format("{}?key={}&wrong={}", call.request.path, field("key"), TextFor(refusal)),
                               303);
  }
});

}  // namespace
}  // namespace backend
