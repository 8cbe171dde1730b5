#include "Backend.h"
#include "Families.h"
#include "Followers.h"
#include "Html.h"
#include "Route.h"
#include "Secrets.h"
#include "engine/base/Base64.h"
#include "engine/base/Digest.h"
#include "engine/drawing/ImageFile.h"

#include <qrencode.h>

#include <chrono>

/// WeChat: linking a family with it, followers of the official account, and a simulation of the WeChat application.
namespace backend {
namespace {

namespace json = boost::json;

constexpr std::string_view kScan = "/wechat/scan/", kCodes = "/wechat/codes/", kPng = ".png";
constexpr const char* kPlatform = "wechat";

bool IsUser(const json::value& rules, std::string_view user) { return rules.at("users").as_object().contains(user); }

/// Returns the signed-in family, and checks the signature. Unlike in CheckSignature, only the path is signed, not the
/// whole address.
Family SignedFamily(Call& call) {
  if (!AreEqual(call.request.get_header_value("x-api-key"), Md5Of(call.path + call.request.body))) {
    throw Refusal(401, "x-api-key is not the digest of this call", 401);
  }
  try {
    return SignedInFamily(call);
  } catch (const Refusal& refusal) {
    throw Refusal(refusal.code, refusal.what(), 401);
  }
}

std::string DateOf(std::int64_t time) {
  const std::chrono::sys_seconds at{std::chrono::seconds(time)};
  const auto day = std::chrono::floor<std::chrono::days>(at);
  const std::chrono::year_month_day date(day);
  const std::chrono::hh_mm_ss clock(at - day);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", static_cast<int>(date.year()),
                     static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), clock.hours().count(),
                     clock.minutes().count(), clock.seconds().count());
}

void Follow(Call& call, const std::string& user) {
  Store& store = call.backend.store;
  if (!store.Find("wechat follower", user)) store.Put("wechat follower", user, json::value(DateOf(call.backend.Now())));
  if (const auto family = FindBound(store, kPlatform, user)) {
    Bind(store, *family, kPlatform, user, {{"isFollowingOfficialAccount", true}});
    SendWelcome(call, *family);
  }
}

bool IsPermanent(std::string_view name) { return name == "follow" || name == "teacher"; }

/// Anybody with a family's ticket can link an account with the family. So the ticket is in the query, because queries
/// are never logged.
std::string AddressOf(const Call& call, std::string_view folder, const std::string& name) {
  const std::string_view ending = folder == kCodes ? kPng : "";
  if (IsPermanent(name)) return fmt::format("{}{}{}{}", call.Address(), folder, name, ending);
  return fmt::format("{}{}ticket{}?key={}", call.Address(), folder, ending, name);
}

/// Returns "follow", "teacher" or a ticket.
std::string NameIn(const Call& call, std::string_view folder) {
  std::string name = call.path.substr(folder.size());
  if (name.ends_with(kPng)) name.resize(name.size() - kPng.size());
  return IsPermanent(name) ? name : call.request.get_param_value("key");
}

// --- What the application asks for its family

const Route bindByApp("POST", "/s/wechat/bindByApp", [](Call& call) {
  Store& store = call.backend.store;
  const Family family = SignedFamily(call);
  const std::string key = engine::Digest::Of(Text(call.Body(), "code"));
  const auto signIn = store.Find("wechat sign-in", key);
  store.Remove("wechat sign-in", key);
  if (!signIn || call.backend.Now() >= signIn->at("until").as_int64()) throw Refusal(kCodeExpired, "no such sign-in");
  const std::string user = Text(*signIn, "user");
  Bind(store, family, kPlatform, user,
       {{"isFollowingOfficialAccount", store.Find("wechat follower", user).has_value()}});
  SendWelcome(call, family);
  call.Answer({{"code", kDone}, {"message", ""}});
});

const Route unbind("POST", "/s/wechat/unbind", [](Call& call) {
  Unbind(call.backend.store, SignedFamily(call), kPlatform);
  call.Answer({{"code", kDone}, {"message", ""}});
});

const Route status("GET", "/s/wechat/bind/status", [](Call& call) {
  const Family family = SignedFamily(call);
  const auto bindings = call.backend.store.OwnedBy(family.id, "binding");
  const bool isBound = std::ranges::any_of(
      bindings, [](const auto& binding) { return binding.first.starts_with(std::string(kPlatform) + "/"); });
  call.Answer({{"data", isBound}, {"code", kDone}, {"message", ""}});
});

/// A new code invalidates the family's previous one.
const Route tempQrCode("GET", "/s/wechat/tempQRCode", [](Call& call) {
  Store& store = call.backend.store;
  const Family family = SignedFamily(call);
  for (const auto& [old, ticket] : store.OwnedBy(family.id, "wechat ticket")) store.Remove("wechat ticket", old);
  const std::string name = RandomText(16);
  const std::int64_t life = call.Sample("wechat").at("ticketLife").as_int64();
  store.Put("wechat ticket", name, {{"until", call.backend.Now() + life}, {"isUsed", false}}, family.id);
  call.Answer({{"code", kDone}, {"data", {{"expireAt", life}, {"url", AddressOf(call, kCodes, name)}}}});
});

// --- QR codes, and what they lead to

std::vector<std::uint8_t> DrawCode(const std::string& address) {
  constexpr int kMargin = 4, kPixels = 8;  // for each square of the code
  const std::unique_ptr<QRcode, decltype(&QRcode_free)> code(
      QRcode_encodeString(address.c_str(), 0, QR_ECLEVEL_M, QR_MODE_8, 1), QRcode_free);
  if (!code) throw std::runtime_error("too long for a code");
  engine::Texture picture(glm::ivec2((code->width + 2 * kMargin) * kPixels));
  std::vector<std::uint8_t> pixels(picture.Bytes().size(), 255);
  const int side = picture.Size().x;
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) {
      const int column = x / kPixels - kMargin, row = (side - 1 - y) / kPixels - kMargin;
      const bool isInside = std::min(column, row) >= 0 && std::max(column, row) < code->width;
      if (isInside && (code->data[row * code->width + column] & 1)) std::fill_n(&pixels[4 * (y * side + x)], 3, 0);
    }
  }
  picture.SetBytes(pixels);
  return engine::ImageFile::EncodePng(picture);
}

const Route codes("GET", "/wechat/codes/*", [](Call& call) {
  const std::string name = NameIn(call, kCodes);
  if (!IsPermanent(name) && !call.backend.store.Find("wechat ticket", name)) throw Refusal(404, "no such code", 404);
  call.backend.store.Put("wechat shown", "code", json::value(name));
  const std::vector<std::uint8_t> png = DrawCode(AddressOf(call, kScan, name));
  call.response.set_header("Cache-Control", "no-store");
  call.response.set_content(reinterpret_cast<const char*>(png.data()), png.size(), "image/png");
});

/// Shows a text of "scan" in wechat.json; if it asks a question, with a button for each user.
void ShowScan(Call& call, const char* text, bool asks, bool isDone = false) {
  const json::value rules = call.Sample("wechat"), texts = rules.at("scan").at(text);
  std::string buttons;
  if (asks) {
    for (const auto& [user, name] : rules.at("users").as_object()) {
      buttons += fmt::format(R"(<button class="go" name="user" value="{}">{}</button>)", Escaped(user),
                             Escaped(InLanguageOf(call, name.as_string())));
    }
  }
  AnswerPage(call, "scan.html",
             {{"title", InLanguageOf(call, texts.at(isDone ? "done" : "title").as_string())},
              {"text", isDone ? "" : InLanguageOf(call, texts.at("text").as_string())},
              {"picture", isDone || asks ? "parents/chat" : "ui/snail"},
              {"phone", call.request.get_param_value(call.path == "/wechat/scan" ? "key" : "phone")},
              {"question", asks ? InLanguageOf(call, "{{Go on as|选择微信账号}}") : ""},
              {"buttons", buttons}});
}

/// Returns the text that tells why a ticket is invalid, or null if it is valid.
const char* Fault(Call& call, const std::string& name) {
  if (IsPermanent(name)) return nullptr;
  const auto ticket = call.backend.store.Find("wechat ticket", name);
  if (!ticket || call.backend.Now() >= ticket->at("until").as_int64()) return "expired";
  return ticket->at("isUsed").as_bool() ? "used" : nullptr;
}

const char* TextOf(const std::string& name) {
  return name == "follow" ? "follow" : name == "teacher" ? "teacher" : "ticket";
}

/// Only asks for confirmation, because browsers may open addresses by themselves.
const Route scan("GET", "/wechat/scan/*", [](Call& call) {
  const std::string name = NameIn(call, kScan);
  const char* fault = Fault(call, name);
  ShowScan(call, fault ? fault : TextOf(name), !fault);
});

const Route scanned("POST", "/wechat/scan/*", [](Call& call) {
  Store& store = call.backend.store;
  const std::string name = NameIn(call, kScan), user = call.request.get_param_value("user");
  if (const char* fault = Fault(call, name)) return ShowScan(call, fault, false);
  if (!IsUser(call.Sample("wechat"), user)) throw Refusal(404, "WeChat has no such user", 404);
  if (!IsPermanent(name)) {
    const std::string owner = store.OwnerOf("wechat ticket", name);
    try {
      Bind(store, ReadFamily(store, owner), kPlatform, user);
    } catch (const Refusal& refusal) {
      return ShowScan(call, refusal.code == kOutsideAlreadyBound ? "otherFamily" : "otherUser", false);
    }
    json::value ticket = store.Find("wechat ticket", name).value();
    ticket.as_object()["isUsed"] = true;
    store.Put("wechat ticket", name, ticket, owner);
  }
  if (name == "teacher") {
    SendMessage(call, user, "teacher");
  } else {
    Follow(call, user);
  }
  ShowScan(call, TextOf(name), false, true);
});

/// Scans the code that was shown last, as if a phone were held over the screen.
const Route scanLast("GET", "/wechat/scan", [](Call& call) {
  call.CheckKey();
  const auto shown = call.backend.store.Find("wechat shown", "code");
  if (!shown) return ShowScan(call, "none", false);
  const std::string name = shown->as_string().c_str();
  call.response.set_redirect(AddressOf(call, kScan, name) + (IsPermanent(name) ? "?" : "&") +
                             "phone=" + call.backend.postKey);  // for the way back
});

// --- The WeChat application. Its stand-in on the desktop calls these routes.

std::string KnownUser(Call& call, const json::value& body) {
  std::string user = Text(body, "user");
  if (!IsUser(call.Sample("wechat"), user)) throw Refusal(404, "WeChat has no such user", 404);
  return user;
}

/// Returns a code with which one account can be linked.
const Route authorize("POST", "/wechat/app/authorize", [](Call& call) {
  call.CheckKey();
  const std::string user = KnownUser(call, call.Body()), code = RandomText(16);
  call.backend.store.Put(
      "wechat sign-in", engine::Digest::Of(code),
      {{"user", user}, {"until", call.backend.Now() + call.Sample("wechat").at("signInLife").as_int64()}});
  call.Answer({{"code", kDone}, {"authorization", code}});
});

const Route follow("POST", "/wechat/app/follow", [](Call& call) {
  call.CheckKey();
  Follow(call, KnownUser(call, call.Body()));
  call.Answer({{"code", kDone}});
});

bool IsWebAddress(std::string_view text) { return text.starts_with("http://") || text.starts_with("https://"); }

bool IsPicture(const std::string& base64) {
  const std::string file = engine::FromBase64(base64);
  return engine::ImageFile::IsPicture(std::span(reinterpret_cast<const std::uint8_t*>(file.data()), file.size()));
}

/// {"user": …, "to": "a friend", "title": …, "text": …, "url": …, "image": …}: the image is an address, or a file in
/// Base64.
const Route share("POST", "/wechat/app/share", [](Call& call) {
  call.CheckKey();
  if (std::cmp_greater(call.request.body.size(), call.Sample("wechat").at("largestShare").as_int64())) {
    throw Refusal(413, "too large to share", 413);
  }
  const json::value body = call.Body();
  json::object kept{{"user", KnownUser(call, body)}};
  for (const char* name : {"to", "title", "text", "url", "image"}) kept[name] = Text(body, name);
  const std::string image = Text(body, "image");
  if (!IsWebAddress(image) && !IsPicture(image)) throw Refusal(400, "the image is no picture", 400);
  KeepNewest(call, "wechat share", kept);
  call.Answer({{"code", kDone}});
});

// --- Who follows the official account

const Route follower("GET", "/wechat/followers/user", [](Call& call) {
  const std::string user = call.request.get_param_value("openId");
  if (!IsUser(call.Sample("wechat"), user)) throw Refusal(404, "nobody has this open id", 404);
  const auto since = call.backend.store.Find("wechat follower", user);
  call.Answer({{"openID", user}, {"isFollowing", since.has_value()}, {"initialFollowDate", since.value_or("")}});
});

const Route subscribe("POST", "/wechat/followers/subscribe/oneTimeMessage", [](Call& call) {
  const json::value body = call.Body();
  const std::string user = Text(body, "openId");
  if (!IsUser(call.Sample("wechat"), user)) {
    return call.Answer({{"data", false}, {"code", 1}, {"message", "nobody has this open id"}});
  }
  SendMessage(call, user, "invitation", {}, Text(body, "url"));
  call.Answer({{"data", true}, {"code", kDone}, {"message", ""}});
});

// --- The phone

std::string Link(const std::string& url, const std::string& text) {
  return IsWebAddress(url) || url.starts_with('/') ? fmt::format(R"(<a href="{}">{}</a>)", Escaped(url), Escaped(text))
                                                   : Escaped(text);
}

std::string Picture(const std::string& image) {
  if (image.empty()) return {};
  return fmt::format(R"(<img src="{}{}" alt="">)", IsWebAddress(image) ? "" : "data:;base64,", Escaped(image));
}

const Route phone("GET", "/wechat/", [](Call& call) {
  call.CheckKey();
  SendReminders(call);
  Store& store = call.backend.store;
  const json::object users = call.Sample("wechat").at("users").as_object();
  const auto say = [&](std::string_view text) { return InLanguageOf(call, text); };
  const auto nameOf = [&](const json::value& user) { return say(users.at(user.as_string()).as_string()); };
  std::string follows, messages, shares;
  for (const auto& [user, name] : users) {
    const auto since = store.Find("wechat follower", user);
    follows += fmt::format("<p>{} {}", Escaped(say(name.as_string())),
                           since ? Fill(say("{{has followed Inkleaf since {day}|从 {day} 起关注墨叶}}"),
                                        {{"day", std::string(since->as_string(), 0, 10)}})
                                 : say("{{doesn't follow Inkleaf yet|还没有关注墨叶}}"));
  }
  auto sent = store.All("wechat message"), shared = store.All("wechat share");
  for (const auto& [number, message] : sent) {
    const std::string url = call.Renewed(Text(message, "url"));
    messages = fmt::format(R"(<p class="card"><small>→ {}</small>{})", Escaped(nameOf(message.at("to"))),
                           Link(url, Fill(say(Text(message, "text")), message.as_object()))) +
               messages;
  }
  for (const auto& [number, entry] : shared) {
    const std::string title = Text(entry, "title"), url = call.Renewed(Text(entry, "url"));
    shares = fmt::format(R"(<p class="card"><small>{} → {}</small>{}{} {})", Escaped(nameOf(entry.at("user"))),
                         Escaped(Text(entry, "to")), Picture(call.Renewed(Text(entry, "image"))), Link(url, title),
                         Escaped(Text(entry, "text"))) +
             shares;
  }
  AnswerPage(call, "wechat.html",
             {{"key", call.backend.postKey},
              {"follows", follows},
              {"messages", messages.empty() ? say("<p>{{None yet.|还没有消息。}}") : messages},
              {"shares", shares.empty() ? say("<p>{{Nothing yet.|还没有分享。}}") : shares}});
});

}  // namespace
}  // namespace backend
