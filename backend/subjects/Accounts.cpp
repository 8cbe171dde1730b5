#include "Backend.h"
#include "Messages.h"
#include "Outside.h"
#include "Route.h"
#include "engine/base/Utf8.h"

#include <boost/json/value_to.hpp>

#include <algorithm>

/// Signing in and up, and what a family changes of its account.
namespace backend {
namespace {

namespace json = boost::json;

/// Returns a text field of the body, or an empty text if it is missing.
std::string MaybeText(const json::value& body, const char* name) {
  const auto* text = body.as_object().if_contains(name);
  return text && text->is_string() ? text->as_string().c_str() : "";
}

/// Makes a route for a call that the application signs.
Route Account(const char* path, void (*answer)(Call& call, const json::value& body)) {
  return Route("POST", path, [answer](Call& call) {
    CheckSignature(call);
    const json::value body = call.Body();
    const std::string bundle = MaybeText(body, "bundleId");
    const auto& known = call.backend.rules.bundleIds;
    if (!bundle.empty() && std::ranges::find(known, bundle) == known.end()) {
      throw Refusal(kUnknownBundle, "another application");
    }
    answer(call, body);
  });
}

void Done(Call& call, const json::object& data = {}) {
  call.Answer({{"code", kDone}, {"message", ""}, {"data", data}});
}

std::string ReadNumber(std::string_view key) {
  std::string address = ReadAddress(key);
  if (!IsNumber(address)) throw Refusal(kAddressUnfit, "not a phone number");
  return address;
}
std::string ReadEmail(std::string_view key) {
  std::string address = ReadAddress(key);
  if (IsNumber(address)) throw Refusal(kAddressUnfit, "not an e-mail address");
  return address;
}

Family KnownFamily(Call& call, const std::string& address) {
  const auto family = FindFamily(call.backend.store, address);
  if (!family) throw Refusal(kUnknownAccount, "nobody has this address");
  return *family;
}

Family SignedInByEmail(Call& call) {
  Family family = SignedInFamily(call);
  if (family.email.empty()) throw Refusal(kUnknownAccount, "the account has no e-mail address");
  return family;
}

/// Refuses a family whose e-mail address isn't confirmed, and sends the confirmation link again.
void NeedConfirmed(Call& call, const Family& family) {
  if (family.isConfirmed) return;
  try {
    PostLink(call, family, "confirm");
  } catch (const Refusal&) {
    if (!HasLink(call, family, "confirm")) throw;  // refused for sending too often, and no earlier link is valid
  }
  throw Refusal(kNotConfirmed, "the address is not confirmed");
}

const Route sendCode = Account("/code/send", [](Call& call, const json::value& body) {
  const std::string number = ReadNumber(Text(body, "key"));
  const int type = std::stoi(Text(body, "type"));
  const auto types = {kForRegistration, kForPassword, kForLogin, kForLoginOrBinding, kForDeletion, kForBinding};
  if (std::ranges::find(types, type) == types.end()) throw std::runtime_error("no code has this type");
  if (type == kForLogin) KnownFamily(call, number);
  PostCode(call, number, type);
  Done(call);
});

const Route exists("GET", "/account/exist-qds", [](Call& call) {
  CheckSignature(call);
  const std::string& asker = call.request.remote_addr;
  Count(call.backend, {call.backend.rules.existChecks}, "exists " + asker, "");
  const std::string key = call.request.get_param_value("key");
  constexpr std::size_t kShortest = 5;
  const bool isBare =
      key.size() >= kShortest && std::ranges::all_of(key, [](unsigned char c) { return std::isdigit(c); });
  const bool exist = isBare ? !call.backend.store.All("number " + key).empty()
                            : FindFamily(call.backend.store, ReadNumber(key)).has_value();
  Done(call, {{"exist", exist}});
});

/// Signs in with a phone number, with a phone maker's account, or with both, which links them. The number may be empty.
void SignInByPhone(Call& call, const json::value& body, const std::string& number) {
  Store& store = call.backend.store;
  const auto maker = ReadMaker(call, MaybeText(body, "platformName"), MaybeText(body, "bindingData"));
  std::optional<Family> family;
  if (!number.empty()) {
    family = FindFamily(store, number);
  } else if (maker) {
    family = FindBound(store, maker->platform, maker->id);
    if (!family) throw Refusal(kOutsideUnbound, "no family has linked this account");
  } else {
    throw std::runtime_error("neither a number nor another account");
  }
  const bool isNew = !family;
  if (isNew) family = NewFamily(call, number);
  if (maker) CheckBinding(store, *family, maker->platform, maker->id);

  if (isNew) Add(store, *family);
  if (maker && !family->isSuspended) {
    Bind(store, *family, maker->platform, maker->id);
    EndProof(call, *maker);
  }
  AnswerSignIn(call, *family, isNew ? kNewAccount : kDone);
}

const Route signInWithCode = Account("/account/mobile-login-register-bind", [](Call& call, const json::value& body) {
  const std::string key = MaybeText(body, "key"), number = key.empty() ? "" : ReadNumber(key);
  if (!number.empty()) CheckCode(call, number, kForLoginOrBinding, Text(body, "code"));
  SignInByPhone(call, body, number);
  EndCode(call, number, kForLoginOrBinding);
});

const Route signInWithCarrier = Account("/account/qds-login-register-bind", [](Call& call, const json::value& body) {
  const std::string code = MaybeText(body, "loginCode");
  const std::string number = code.empty() ? "" : NumberOfLoginCode(call, code, Text(body, "clientId"));
  SignInByPhone(call, body, number);
  EndLoginCode(call, code);
});

const Route signIn = Account("/account/login", [](Call& call, const json::value& body) {
  const std::string address = ReadAddress(Text(body, "key"));
  Family family = KnownFamily(call, address);
  if (IsNumber(address)) {
    CheckCode(call, address, kForLogin, Text(body, "code"));
    EndCode(call, address, kForLogin);
  } else {
    family = CheckPassword(call, family, Text(body, "password"));
    NeedConfirmed(call, family);
  }
  AnswerSignIn(call, family);
});

/// Returns whether this repeats a sign-up whose answer was lost. Once its address is confirmed, a family has to log in.
bool SignsUpAgain(Call& call, const Family& family, const std::string& password) {
  try {
    return !family.isConfirmed && !CheckPassword(call, family, password).isConfirmed;
  } catch (const Refusal&) {
    return false;
  }
}

/// Limits how many sign-ups run at the same time: each computes up to two slow hashes, and too many would delay
/// log-ins.
class SigningUp {
 public:
  SigningUp() {
    constexpr int kMost = 4;
    if (running == kMost) throw Refusal(503, "too many sign up at the same time", 503);
    ++running;
  }
  ~SigningUp() { --running; }
  SigningUp(const SigningUp&) = delete;
  SigningUp& operator=(const SigningUp&) = delete;

 private:
  inline static int running = 0;
};

const Route signUp = Account("/account/register", [](Call& call, const json::value& body) {
  const SigningUp place;
  const std::string address = ReadEmail(Text(body, "key")), typed = Text(body, "password");
  const std::string password = HashOfNew(call, typed);
  const bool wantsNews = MaybeText(body, "registerForNewsletter") == "True";
  Store& store = call.backend.store;
  if (const auto before = FindFamily(store, address)) {
    if (!SignsUpAgain(call, *before, typed)) throw Refusal(kAccountExists, "the address is taken");
    return AnswerSignIn(call, Change(store, before->id, [&](Family& family) { family.wantsNews = wantsNews; }));
  }
  Family family = NewFamily(call, address);
  family.password = password;
  family.wantsNews = wantsNews;
  Add(store, family);
  PostLink(call, family, "confirm");
  AnswerSignIn(call, family);
});

const Route forgetPassword = Account("/gaccount/forget-pass", [](Call& call, const json::value& body) {
  PostLink(call, KnownFamily(call, ReadEmail(Text(body, "email"))), "password");
  Done(call);
});

const Route refresh = Account("/account/refresh", [](Call& call, const json::value&) {
  const Family family = HolderOfToken(call);
  const auto token = family.isSuspended ? std::nullopt : RenewedToken(call);
  if (token) call.response.set_header("Authorization", *token);
  AnswerProfile(call, family);
});

const Route changeKid = Account("/s/kid/upsert", [](Call& call, const json::value& body) {
  const std::string familyId = SignedInFamily(call).id;
  const Rules& rules = call.backend.rules;
  const std::string name = Text(body, "name"), gender = Text(body, "gender");
  const int age = body.at("birthday").to_number<int>();  // the application sends the age under this name
  const auto letters = std::ranges::count_if(name, [](char c) { return (c & 0xC0) != 0x80; });
  if (letters > rules.longestName || age < 0 || age > rules.oldestAge ||
      (gender != "N" && gender != "M" && gender != "F")) {
    throw std::runtime_error("no such child");
  }

  if (std::ranges::none_of(engine::utf8::Characters(name), engine::utf8::IsLetterOrDigit)) {
    throw std::runtime_error("a child without a name");
  }
  const auto id = body.at("id").to_number<std::int64_t>();
  const Family changed = Change(call.backend.store, familyId, [&](Family& family) {
    auto kid = std::ranges::find(family.kids, id, &Kid::id);
    if (id == 0) {
      const json::value record = call.Sample("configuration/accountData");
      const auto* most = record.as_object().if_contains("profileLimit");
      const int limit = most ? most->to_number<int>() : 0;
      if (limit > 0 && std::ssize(family.kids) >= limit) throw Refusal(kTooManyKids, "no more children");
      kid = family.kids.insert(family.kids.end(), {.id = call.backend.store.NextNumber("kid")});
    } else if (kid == family.kids.end()) {
      throw Refusal(kUnknownAccount, "the family has no such child");
    }
    kid->name = name;
    kid->gender = gender;
    if (kid->birthday.empty() || AgeOf(*kid, call.backend.Now()) != age) {
      kid->birthday = BirthdayOf(age, call.backend.Now());
    }
  });
  AnswerProfile(call, changed);
});

// Changing the address and deleting the account need only the password while the address is unconfirmed: if it is
// mistyped, no letter ever arrives.
const Route changeAddress = Account("/account/reset-email", [](Call& call, const json::value& body) {
  const Family family = CheckPassword(call, SignedInByEmail(call), Text(body, "password"));
  const std::string address = ReadEmail(Text(body, "newEmail"));
  if (FindFamily(call.backend.store, address)) throw Refusal(kAccountExists, "the address is taken");
  PostLink(call, family, "address", address);
  Done(call);
});

const Route changePassword = Account("/account/reset-pass-url", [](Call& call, const json::value&) {
  const Family family = SignedInByEmail(call);
  NeedConfirmed(call, family);
  Done(call, {{"url", NewLink(call, family, "change", {.token = KeyOfToken(call)})}});
});

const Route deleteByLink = Account("/account/delete", [](Call& call, const json::value& body) {
  const Family family = CheckPassword(call, SignedInByEmail(call), Text(body, "password"));
  if (!family.isConfirmed) {
    Remove(call.backend, family);
    throw Refusal(kAccountGone, "the account was deleted");
  }
  PostLink(call, family, "delete");
  Done(call);
});

const Route deleteByCode = Account("/s/account/delete", [](Call& call, const json::value& body) {
  const Family family = SignedInFamily(call);
  CheckCode(call, family.phoneNumber, kForDeletion, Text(body, "code"));
  Remove(call.backend, family);
  Done(call);
});

/// Returns the family of the token. Refuses the call if the address in its body is another family's.
Family NamedFamily(Call& call, const json::value& body) {
  Family family = SignedInFamily(call);
  if (ReadAddress(Text(body, "key")) != family.Address()) throw Refusal(kTokenInvalid, "the token of another family");
  return family;
}

const Route bind = Account("/account/bind", [](Call& call, const json::value& body) {
  const Family family = NamedFamily(call, body);
  const auto maker = ReadMaker(call, Text(body, "platformName"), Text(body, "bindingData"));
  if (!maker) throw std::runtime_error("the maker's proof is missing");
  CheckBinding(call.backend.store, family, maker->platform, maker->id);
  const std::string code = MaybeText(body, "validationCode");
  if (code.empty()) {
    try {
      PostCode(call, family.Address(), kForBinding);
    } catch (const Refusal&) {
      if (!HasCode(call, family.Address(), kForBinding)) throw;
    }
    throw Refusal(kCodeNeeded, "a code was sent");
  }
  CheckCode(call, family.Address(), kForBinding, code);
  EndCode(call, family.Address(), kForBinding);
  EndProof(call, *maker);
  Bind(call.backend.store, family, maker->platform, maker->id);
  AnswerProfile(call, family);
});

const Route unbind = Account("/account/unbind", [](Call& call, const json::value& body) {
  const Family family = NamedFamily(call, body);
  Unbind(call.backend.store, family, LowerCase(Text(body, "platformName")));
  AnswerProfile(call, family);
});

const Route referralSeen = Account("/s/uis/referral/confirmPopup", [](Call& call, const json::value&) {
  Change(call.backend.store, SignedInFamily(call).id, [](Family& family) { family.hasSeenReferral = true; });
  Done(call);
});

}  // namespace
}  // namespace backend
