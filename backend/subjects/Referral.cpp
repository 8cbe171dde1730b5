#include "Families.h"
#include "Html.h"
#include "Route.h"

/// Inviting friends: the pages that the application opens for it, and the teacher's.
namespace backend {
namespace {

const Route teacher("POST", "/s/uis/distribution/pullQrCode", [](Call& call) {
  CheckSignature(call);
  SignedInFamily(call);
  call.Answer({{"code", kDone}, {"message", ""}, {"data", {{"url", call.Address() + "/pages/teacher.html"}}}});
});

/// A page for one family, which its address names by the token.
void ShowOwnPage(Call& call, const std::string& page) {
  httplib::Request request = call.request;
  request.headers.erase("Authorization");
  request.set_header("Authorization", call.request.get_param_value("zmtoken"));
  Call signedIn{request, call.response, call.backend, call.path, call.tier};
  try {
    const Family family = SignedInFamily(signedIn);
    AnswerPage(call, page, {{"region", IsNumber(family.Address()) ? "China" : "Global"}});
  } catch (const Refusal&) {
    AnswerPage(call, "sign-in-first.html", {}, 401);
  }
}

const Route monthly("GET", "/pages/monthly.html", [](Call& call) { ShowOwnPage(call, "monthly.html"); });
const Route rewards("GET", "/pages/rewards.html", [](Call& call) { ShowOwnPage(call, "rewards.html"); });

}  // namespace
}  // namespace backend
