#include "Outside.h"

#include "Backend.h"
#include "Messages.h"
#include "Route.h"
#include "Secrets.h"
#include "engine/base/Digest.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <boost/json/parse.hpp>

/// The servers of a phone's carrier and maker. On a desktop, the stand-ins for their SDKs call these routes.
namespace backend {
namespace {

namespace json = boost::json;

/// {"phoneNumber": "13812345678", "regionCode": "86"}
std::string Number(const json::value& body) {
  const std::string number = Text(body, "phoneNumber");
  return ReadAddress(number.starts_with('+') ? number : "+" + Text(body, "regionCode") + number);
}

void AnswerLoginCode(Call& call, const std::string& number, const std::string& clientId) {
  const std::string code = RandomText(16);
  call.backend.store.Put(
      "login code", engine::Digest::Of(code),
      {{"number", number}, {"clientId", clientId}, {"until", call.backend.Now() + call.backend.rules.loginCodeLife}},
      OwnerOf(call.backend.store, number));
  call.Answer({{"code", kDone}, {"loginCode", code}});
}

const Route sendCode("POST", "/outside/carrier/code", [](Call& call) {
  call.CheckKey();
  PostCode(call, Number(call.Body()), kForCarrier);
  call.Answer({{"code", kDone}});
});

/// Signs in with the code of a text message.
const Route login("POST", "/outside/carrier/login", [](Call& call) {
  call.CheckKey();
  const json::value body = call.Body();
  const std::string number = Number(body);
  CheckCode(call, number, kForCarrier, Text(body, "code"));
  EndCode(call, number, kForCarrier);
  AnswerLoginCode(call, number, Text(body, "clientId"));
});

/// Returns the number of the phone's SIM card, for the carrier's sign-in page.
const Route simCard("GET", "/outside/carrier/sim", [](Call& call) {
  call.CheckKey();
  call.Answer({{"code", kDone},
               {"Number", call.backend.rules.simCard.substr(3)},
               {"OperatorId", "CM"},
               {"PrivacyName", "中国移动政策"},
               {"PrivacyUrl", call.Address() + "/pages/carrier.html"}});
});

/// The carrier knows the SIM card, so one tap is enough.
const Route oneClick("POST", "/outside/carrier/one-click", [](Call& call) {
  call.CheckKey();
  AnswerLoginCode(call, call.backend.rules.simCard, Text(call.Body(), "clientId"));
});

/// {"user": "me"}, which may be left out: signs in at the phone's maker. Answers with the proof that its SDK passes on
/// to the application.
const Route maker("POST", "/outside/maker/*", [](Call& call) {
  call.CheckKey();
  Store& store = call.backend.store;
  const std::string platform = call.path.substr(std::string_view("/outside/maker/").size());
  const std::string user = call.request.body.empty() ? "me" : Text(call.Body(), "user");
  const std::string account = platform + "/" + user, proof = RandomText(16);
  std::string owner = store.OwnerOf("binding", account);
  if (owner.empty()) owner = account;
  store.Put("proof", engine::Digest::Of(proof),
            {{"platform", platform}, {"id", user}, {"until", call.backend.Now() + call.backend.rules.proofLife}},
            owner);
  std::string name = platform;
  if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
  const std::string chinese = platform == "xiaomi" ? "小米" : platform == "huawei" ? "华为" : name;
  PostLetter(call, name, owner, "maker", {{"maker", LanguageOf(call) == "zh" ? chinese : name}});
  call.Answer({{"code", kDone}, {"id", user}, {"proof", proof}});
});

}  // namespace

std::string LowerCase(std::string text) { return boost::algorithm::to_lower_copy(text); }

std::optional<Maker> ReadMaker(Call& call, const std::string& platformName, const std::string& bindingData) {
  if (platformName.empty() || bindingData.empty()) return std::nullopt;
  // The application escapes each quotation mark with a backslash.
  const json::value data = json::parse(boost::algorithm::replace_all_copy(bindingData, "\\\"", "\""));
  Maker maker{LowerCase(platformName), Text(data, "id"), Text(data, "proof")};
  const auto proof = call.backend.store.Find("proof", engine::Digest::Of(maker.proof));
  if (!proof || call.backend.Now() >= proof->at("until").as_int64() || Text(*proof, "platform") != maker.platform ||
      Text(*proof, "id") != maker.id) {
    throw Refusal(400, "the phone's maker knows nothing of this sign-in");
  }
  return maker;
}

void EndProof(Call& call, const Maker& maker) { call.backend.store.Remove("proof", engine::Digest::Of(maker.proof)); }

std::string NumberOfLoginCode(Call& call, const std::string& code, const std::string& clientId) {
  const auto found = call.backend.store.Find("login code", engine::Digest::Of(code));
  if (!found || call.backend.Now() >= found->at("until").as_int64() || Text(*found, "clientId") != clientId) {
    throw Refusal(kCodeExpired, "no such login code");
  }
  return Text(*found, "number");
}

void EndLoginCode(Call& call, const std::string& code) {
  call.backend.store.Remove("login code", engine::Digest::Of(code));
}

}  // namespace backend
