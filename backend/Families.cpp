#include "Families.h"

#include "Backend.h"
#include "Messages.h"
#include "Secrets.h"
#include "engine/base/Digest.h"
#include "engine/base/Utf8.h"

#include <boost/json/array.hpp>
#include <boost/json/serialize.hpp>
#include <boost/json/value_from.hpp>
#include <boost/json/value_to.hpp>

#include <algorithm>
#include <array>
#include <cctype>
#include <chrono>
#include <cstdio>
#include <regex>

namespace backend {

namespace json = boost::json;

namespace {

constexpr std::int64_t kHour = 3600;

/// After a renewal a device has two tokens, and the new one names the old one.
struct Token {
  std::string family;
  std::int64_t used = 0, renewed = 0;
  std::string replaces;  // the key of the old token, which is removed when this one is first used
};
BOOST_DESCRIBE_STRUCT(Token, (), (family, used, renewed, replaces))

std::string KeepToken(Backend& backend, const Token& token) {
  const std::string text = RandomText(32);
  backend.store.Put("token", engine::Digest::Of(text), json::value_from(token), token.family);
  return text;
}

/// Returns how many digits of an international number are the dial code.
std::size_t DialCodeLength(std::string_view digits) {
  if (digits.starts_with('1') || digits.starts_with('7')) return 1;
  constexpr std::array three = {"21", "22", "23", "24", "25", "26", "29", "35", "37", "38", "42", "50",
                                "59", "67", "68", "69", "80", "85", "87", "88", "96", "97", "99"};
  return std::ranges::find(three, digits.substr(0, 2)) == three.end() ? 2 : 3;
}

/// Returns "13812345678" for "+8613812345678".
std::string WithoutDialCode(std::string_view number) {
  number.remove_prefix(1);
  return std::string(number.substr(DialCodeLength(number)));
}

bool IsDigits(std::string_view text) {
  return std::ranges::all_of(text, [](unsigned char c) { return std::isdigit(c); });
}

bool IsEmail(std::string_view text) {
  const auto at = text.find('@');
  const std::string_view host = text.substr(std::min(at + 1, text.size()));
  const auto isPlain = [](unsigned char c) {
    return c > ' ' && c != 127 && std::string_view("<>()[],;:\\\"").find(c) == std::string_view::npos;
  };
  return at != std::string_view::npos && at > 0 && text.size() <= 254 && host.find('@') == std::string_view::npos &&
         host.find('.') != std::string_view::npos && !host.starts_with('.') && !host.ends_with('.') &&
         host.find("..") == std::string_view::npos && std::ranges::all_of(text, isPlain);
}

/// Removes blanks and narrows wide characters, because input fields and web pages treat them differently.
std::string PlainPassword(std::string_view typed) {
  std::string plain;
  for (const char32_t character : engine::utf8::Characters(typed)) {
    if (!engine::utf8::IsBlank(character)) engine::utf8::Append(plain, engine::utf8::Narrowed(character));
  }
  return plain;
}

void Put(Store& store, const Family& family) {
  for (const auto& [address, id] : store.OwnedBy(family.id, "address")) {
    if (address != family.Address()) store.Remove("address", address);
  }
  store.Put("family", family.id, json::value_from(family), family.id);
  store.Put("address", family.Address(), true, family.id);
  store.ChangeOwner(family.Address(), family.id);  // letters that the address got before it had a family
  if (IsNumber(family.Address())) {
    store.Put("number " + WithoutDialCode(family.Address()), family.Address(), true, family.id);
  }
}

std::string KeyOfGuesses(const Family& family) { return "password " + family.id; }

std::chrono::year_month_day DateOf(std::int64_t now) {
  return std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(now)));
}

}  // namespace

std::string KeyOfToken(const Call& call) {
  std::string token = call.request.get_header_value("Authorization");
  constexpr std::string_view carriers = "Ruvo ";  // the carrier's SDK puts this before the token
  if (token.starts_with(carriers)) token.erase(0, carriers.size());
  return engine::Digest::Of(token);
}

Family HolderOfToken(Call& call) {
  Store& store = call.backend.store;
  const std::int64_t now = call.backend.Now();
  const std::string key = KeyOfToken(call);
  const auto found = store.Find("token", key);
  if (!found && (call.path == "/s/zmf/get" || call.path.starts_with("/recordings/"))) {
    const auto reader = store.Find("report key", key);
    if (reader && now < reader->at("until").as_int64()) return ReadFamily(store, store.OwnerOf("report key", key));
  }
  if (!found && store.Find("ended token", key)) throw Refusal(kAccountGone, "the account was deleted");
  if (!found) throw Refusal(kTokenInvalid, "nobody has this token");
  auto token = json::value_to<Token>(*found);
  if (now - token.used > call.backend.rules.tokenRest) throw Refusal(kTokenExpired, "the token has lapsed");
  if (!token.replaces.empty() || now - token.used > kHour) {
    if (!token.replaces.empty()) store.Remove("token", std::exchange(token.replaces, {}));
    token.used = now;
    store.Put("token", key, json::value_from(token), token.family);
  }
  return ReadFamily(store, token.family);
}

Family SignedInFamily(Call& call) {
  Family family = HolderOfToken(call);
  if (family.isSuspended) throw Refusal(kTokenInvalid, "the account is suspended");
  return family;
}

std::string NewToken(Backend& backend, const Family& family) {
  return KeepToken(backend, {.family = family.id, .used = backend.Now(), .renewed = backend.Now()});
}

std::string NewReportKey(Backend& backend, const Family& family) {
  std::string text = RandomText(32);
  backend.store.Put("report key", engine::Digest::Of(text), {{"until", backend.Now() + backend.rules.tokenRest}},
                    family.id);
  return text;
}

std::optional<std::string> RenewedToken(Call& call) {
  const std::string key = KeyOfToken(call);
  const std::int64_t now = call.backend.Now();
  auto token = json::value_to<Token>(call.backend.store.Find("token", key).value());
  if (now - token.renewed < call.backend.rules.tokenRenewal) return std::nullopt;
  token.renewed = now;
  call.backend.store.Put("token", key, json::value_from(token), token.family);
  return KeepToken(call.backend, {.family = token.family, .used = now, .renewed = now, .replaces = key});
}

void EndTokens(Store& store, const Family& family, const std::string& exceptKey) {
  for (const auto& [key, token] : store.OwnedBy(family.id, "token")) {
    if (key != exceptKey) store.Remove("token", key);
  }
}

void CheckSignature(const Call& call) {
  // A tester's region is added to the address after it was signed.
  static const std::regex region("[?&]forcedregion=[^&]*$");
  const std::string address =
      "http://" + call.request.get_header_value("Host") + std::regex_replace(call.request.target, region, "");
  if (!AreEqual(call.request.get_header_value("x-api-key"), Md5Of(address + call.request.body))) {
    throw Refusal(401, "x-api-key is not the digest of this call", 401);
  }
}

std::string HashOfNew(Call& call, const std::string& typed) {
  const Rules& rules = call.backend.rules;
  const std::string password = PlainPassword(typed);
  const int characters = engine::utf8::Count(password);
  if (characters < rules.shortestPassword || characters > rules.longestPassword) {
    throw Refusal(kPasswordUnfit,
                  fmt::format("a password has {} to {} characters", rules.shortestPassword, rules.longestPassword));
  }
  std::string hash;
  call.backend.Aside([&] { hash = HashOf(password); });
  return hash;
}

void SetPassword(Store& store, Family& family, const std::string& hash) {
  family.password = hash;
  store.Remove("times", KeyOfGuesses(family));
}

Family CheckPassword(Call& call, const Family& family, const std::string& typed) {
  Backend& backend = call.backend;
  const std::string guesses = KeyOfGuesses(family);
  // Counts the guess before checking it, because many guesses may be checked at the same time.
  Count(backend, {backend.rules.wrongPasswords}, guesses, family.id);
  bool isRight = false;
  backend.Aside([&] { isRight = IsPassword(PlainPassword(typed), family.password); });
  const auto now = backend.store.Find("family", family.id);
  auto current = now ? json::value_to<Family>(*now) : Family();
  if (!isRight || current.password != family.password) throw Refusal(kPasswordWrong, "another password");
  backend.store.Remove("times", guesses);
  return current;
}

std::string ReadAddress(std::string_view text) {
  std::string address(text);
  std::ranges::transform(address, address.begin(), [](unsigned char c) { return std::tolower(c); });
  if (IsEmail(address)) return address;
  if (address.size() == 11 && address.starts_with('1')) address.insert(0, "+86");
  const bool isNumber = address.starts_with('+') && IsDigits(address.substr(1)) && address.size() > 8 &&
                        address.size() <= 16 && address[1] != '0';
  if (!isNumber || (address.starts_with("+86") && (address.size() != 14 || address[3] != '1'))) {
    throw Refusal(kAddressUnfit, "neither a number nor an e-mail address");
  }
  return address;
}

bool IsNumber(std::string_view address) { return address.starts_with('+'); }

std::optional<Family> FindFamily(Store& store, const std::string& address) {
  const std::string id = store.OwnerOf("address", address);
  return id.empty() ? std::nullopt : std::optional(ReadFamily(store, id));
}

Family ReadFamily(Store& store, const std::string& id) {
  const auto family = store.Find("family", id);
  if (!family) throw StoreError("the store is damaged: a family's record is missing");
  return json::value_to<Family>(*family);
}

Family NewFamily(Call& call, const std::string& address) {
  Family family{.id = RandomText(8)};
  (IsNumber(address) ? family.phoneNumber : family.email) = address;
  const bool isChinese = call.request.get_header_value("Language").starts_with("Chinese");
  family.kids = {{.id = call.backend.store.NextNumber("kid"),
                  .name = isChinese ? "小芽" : "Sprout",
                  .birthday = BirthdayOf(call.backend.rules.firstAge, call.backend.Now())}};
  return family;
}

void Add(Store& store, const Family& family) { Put(store, family); }

Family Change(Store& store, const std::string& id, const std::function<void(Family&)>& change) {
  const Family before = ReadFamily(store, id);
  Family family = before;
  change(family);
  if (before.Address() != family.Address() || before.password != family.password) EndLinks(store, family);
  Put(store, family);
  return family;
}

void Remove(Backend& backend, const Family& family) {
  Store& store = backend.store;
  // The device may still send analytics events of these sessions.
  for (const auto& [session, is] : store.OwnedBy(family.id, "session")) store.Put("forgotten session", session, true);
  store.Put("forgotten family", family.id, true);
  // The family's devices learn from this that the account was deleted, and delete their own data, even years later.
  for (const auto& [key, token] : store.OwnedBy(family.id, "token")) store.Put("ended token", key, true);
  store.RemoveOwnedBy(family.id);
}

std::string BirthdayOf(int age, std::int64_t now) {
  auto day = DateOf(now) - std::chrono::years(age);
  if (!day.ok()) day = day.year() / day.month() / std::chrono::last;  // born on the 29th of February
  return fmt::format("{:04}-{:02}-{:02}", static_cast<int>(day.year()), static_cast<unsigned>(day.month()),
                     static_cast<unsigned>(day.day()));
}

int AgeOf(const Kid& kid, std::int64_t now) {
  int year = 0;
  unsigned month = 0, day = 0;
  std::sscanf(kid.birthday.c_str(), "%d-%u-%u", &year, &month, &day);
  const auto today = DateOf(now);
  const bool isBefore =
      std::pair(static_cast<unsigned>(today.month()), static_cast<unsigned>(today.day())) < std::pair(month, day);
  return static_cast<int>(today.year()) - year - isBefore;
}

void CheckBinding(Store& store, const Family& family, const std::string& platform, const std::string& account) {
  const std::string key = platform + "/" + account, owner = store.OwnerOf("binding", key);
  if (!owner.empty() && owner != family.id) throw Refusal(kOutsideAlreadyBound, "it belongs to another family");
  for (const auto& [other, facts] : store.OwnedBy(family.id, "binding")) {
    if (other != key && other.starts_with(platform + "/")) throw Refusal(kFamilyAlreadyBound, "the family has another");
  }
}

void Bind(Store& store, const Family& family, const std::string& platform, const std::string& account,
          json::object facts) {
  CheckBinding(store, family, platform, account);
  facts["platformName"] = platform;
  for (const char* fact : {"isFollowingOfficialAccount", "isFollowingWeCorpAccount", "isFollowingScrmWeCorpAccount"}) {
    facts.emplace(fact, false);
  }
  store.Put("binding", platform + "/" + account, facts, family.id);
  store.ChangeOwner(platform + "/" + account, family.id);  // messages that the account got before it was linked
}

void Unbind(Store& store, const Family& family, const std::string& platform) {
  for (const auto& [key, facts] : store.OwnedBy(family.id, "binding")) {
    if (key.starts_with(platform + "/")) store.Remove("binding", key);
  }
  for (const auto& [key, until] : store.OwnedBy(family.id, "report key")) store.Remove("report key", key);
}

void UnbindAll(Store& store, const Family& family) {
  // a ticket whose code is still shown could be scanned
  for (const char* kind : {"binding", "report key", "wechat ticket"}) {
    for (const auto& [key, document] : store.OwnedBy(family.id, kind)) store.Remove(kind, key);
  }
}

std::optional<Family> FindBound(Store& store, const std::string& platform, const std::string& account) {
  const std::string id = store.OwnerOf("binding", platform + "/" + account);
  return id.empty() ? std::nullopt : std::optional(ReadFamily(store, id));
}

json::object ProfileOf(Call& call, const Family& family) {
  json::array kids, platforms;
  for (const Kid& kid : family.kids) {
    kids.push_back({{"id", kid.id},
                    {"name", kid.name},
                    {"birthday", kid.birthday},
                    {"age", AgeOf(kid, call.backend.Now())},
                    {"gender", kid.gender}});
  }
  for (const auto& [key, platform] : call.backend.store.OwnedBy(family.id, "binding")) platforms.push_back(platform);
  const bool isChinese = IsNumber(family.Address());
  return {{"id", family.id},
          {"userLoginIdentifier", family.Address()},
          {"phoneNumber", family.phoneNumber},
          {"email", family.email},
          {"boundPlatformDatas", std::move(platforms)},
          {"kidProfileDatas", std::move(kids)},
          {"vipData",
           {{"vipChannels",
             json::array{{{"type", "Referral"}, {"data", json::serialize(call.Sample("referralChannel"))}}}}}},
          {"isSuspended", family.isSuspended},
          {"isEmailUnconfirmed", !family.email.empty() && !family.isConfirmed},
          {"region", isChinese ? "China" : "Global"},
          {"countryCode", isChinese ? "CN" : "US"}};
}

void AnswerProfile(Call& call, const Family& family, int code) {
  call.Answer({{"code", code}, {"message", ""}, {"data", ProfileOf(call, family)}});
}

void AnswerSignIn(Call& call, const Family& family, int code) {
  if (!family.isSuspended) call.response.set_header("Authorization", NewToken(call.backend, family));
  AnswerProfile(call, family, code);
}

}  // namespace backend
