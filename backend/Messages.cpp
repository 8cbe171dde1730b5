#include "Messages.h"

#include "Backend.h"
#include "Html.h"
#include "Secrets.h"
#include "engine/base/Digest.h"

#include <boost/json/value_from.hpp>
#include <boost/json/value_to.hpp>

#include <algorithm>
#include <string_view>
#include <vector>

namespace backend {

namespace json = boost::json;

namespace {

struct Code {
  std::string digits;
  std::int64_t until = 0;
  int triesLeft = 0;
};
BOOST_DESCRIBE_STRUCT(Code, (), (digits, until, triesLeft))

std::string KeyOfCode(const std::string& address, int type) { return std::to_string(type) + " " + address; }

/// Returns the code if it is still valid.
std::optional<Code> FindCode(Backend& backend, const std::string& key) {
  const auto found = backend.store.Find("code", key);
  const Code code = found ? json::value_to<Code>(*found) : Code();
  return code.triesLeft > 0 && backend.Now() < code.until ? std::optional(code) : std::nullopt;
}

/// Returns how many seconds the limit still forbids another attempt; 0 if it allows one.
std::int64_t WaitFor(const std::vector<std::int64_t>& times, const Limit& limit, std::int64_t now) {
  if (times.size() < static_cast<std::size_t>(limit.times)) return 0;
  const std::int64_t first = *(times.end() - limit.times), last = times.back();
  if (limit.shut == 0) return std::max<std::int64_t>(first + limit.seconds - now, 0);
  return last < first + limit.seconds ? std::max<std::int64_t>(last + limit.shut - now, 0) : 0;
}

}  // namespace

void Count(Backend& backend, std::initializer_list<Limit> limits, const std::string& what, const std::string& owner) {
  const auto before = backend.store.Find("times", what);
  auto times = before ? json::value_to<std::vector<std::int64_t>>(*before) : std::vector<std::int64_t>();
  std::erase_if(times, [&](std::int64_t time) { return time > backend.Now(); });  // the clock was ahead then
  std::size_t kept = 0;
  std::int64_t wait = 0;
  for (const Limit& limit : limits) {
    wait = std::max(wait, WaitFor(times, limit, backend.Now()));
    kept = std::max<std::size_t>(kept, limit.times);
  }
  if (wait > 0) {
    Refusal refusal(kLimitReached, "too often");
    refusal.data["wait"] = wait;
    throw refusal;  // NOLINT(misc-throw-by-value-catch-by-reference): it needs its data first
  }
  times.push_back(backend.Now());
  if (times.size() > kept) times.erase(times.begin(), times.end() - kept);
  backend.store.Put("times", what, json::value_from(times), owner);
}

std::string OwnerOf(Store& store, const std::string& address) {
  const std::string family = store.OwnerOf("address", address);
  return family.empty() ? address : family;
}

void PostCode(Call& call, const std::string& address, int type) {
  Backend& backend = call.backend;
  const Rules& rules = backend.rules;
  const std::string key = KeyOfCode(address, type), owner = OwnerOf(backend.store, address);
  Count(backend, {rules.messagesInARow, rules.messagesADay}, "code " + key, owner);
  const Code code{RandomCode(), backend.Now() + rules.codeLife, rules.codeTries};
  backend.store.Put("code", key, json::value_from(code), owner);
  PostLetter(call, address, owner, "code", {{"code", code.digits}, {"minutes", rules.codeLife / 60}});
}

bool HasCode(Call& call, const std::string& address, int type) {
  return FindCode(call.backend, KeyOfCode(address, type)).has_value();
}

void CheckCode(Call& call, const std::string& address, int type, std::string_view digits) {
  Store& store = call.backend.store;
  const std::string key = KeyOfCode(address, type);
  auto code = FindCode(call.backend, key);
  if (!code) throw Refusal(kCodeExpired, "no such code");
  if (AreEqual(digits, code->digits)) return;
  --code->triesLeft;
  store.Put("code", key, json::value_from(*code), OwnerOf(store, address));
  throw Refusal(kCodeWrong, "another code was sent");
}

void EndCode(Call& call, const std::string& address, int type) {
  call.backend.store.Remove("code", KeyOfCode(address, type));
}

std::string NewLink(Call& call, const Family& family, const std::string& purpose, Link link) {
  link.purpose = purpose;
  link.family = family.id;
  link.language = LanguageOf(call);
  link.until = call.backend.Now() + call.backend.rules.linkLife;
  const std::string name = RandomText(16);
  call.backend.store.Put("link", engine::Digest::Of(name), json::value_from(link), family.id);
  return call.Address() + "/links?key=" + name;
}

void PostLink(Call& call, const Family& family, const std::string& purpose, const std::string& newAddress) {
  const Rules& rules = call.backend.rules;
  const std::string counted = "link " + purpose + " " + (newAddress.empty() ? family.id : newAddress);
  Count(call.backend, {rules.messagesInARow, rules.messagesADay}, counted, family.id);
  if (!newAddress.empty()) EndLinks(call.backend.store, family, purpose);
  const std::string link = NewLink(call, family, purpose, {.newAddress = newAddress});
  PostLetter(call, newAddress.empty() ? family.Address() : newAddress, family.id, purpose, {{"link", link}});
}

bool HasLink(Call& call, const Family& family, const std::string& purpose) {
  return std::ranges::any_of(call.backend.store.OwnedBy(family.id, "link"), [&](const auto& found) {
    const auto link = json::value_to<Link>(found.second);
    return link.purpose == purpose && call.backend.Now() < link.until;
  });
}

void EndLinks(Store& store, const Family& family, const std::string& purpose) {
  for (const auto& [key, link] : store.OwnedBy(family.id, "link")) {
    if (purpose.empty() || json::value_to<Link>(link).purpose == purpose) store.Remove("link", key);
  }
}

void PostLetter(Call& call, const std::string& to, const std::string& owner, const std::string& name,
                const json::object& values) {
  Store& store = call.backend.store;
  const std::int64_t number = store.NextNumber("letter");
  const json::value texts = call.Sample("letters").at(name).at(LanguageOf(call));
  json::object letter = values;
  letter["to"] = to;
  letter["at"] = call.backend.Now();
  for (const char* part : {"subject", "text"}) letter[part] = Fill(texts.at(part).as_string(), values);
  store.Put("letter", std::to_string(number), letter, owner);
  call.response.set_header("X-Post", std::to_string(number));
}

void RemoveOutdated(Backend& backend) {
  constexpr std::int64_t kMonth = 30 * 86'400;
  const std::int64_t now = backend.Now();
  Store& store = backend.store;
  store.Begin();
  for (const char* kind : {"code", "link", "login code", "proof", "report key"}) store.RemoveBelow(kind, "until", now);
  store.RemoveBelow("letter", "at", now - 2 * kMonth);
  store.RemoveBelow("analytics", "at", (now - 2 * kMonth) * 1000);
  store.Commit();
}

std::string LanguageOf(const Call& call) {
  const httplib::Request& request = call.request;
  return request.get_header_value("Language").starts_with("Chinese") ||
                 request.get_header_value("Accept-Language").starts_with("zh")
             ? "zh"
             : "en";
}

}  // namespace backend
