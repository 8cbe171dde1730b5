#include "Families.h"
#include "Html.h"
#include "Route.h"

/// The pages for inviting friends, and the page of the family's teacher.
namespace backend {
namespace {

const Route teacher("POST", "/s/uis/distribution/pullQrCode", [](Call& call) {
  CheckSignature(call);
  SignedInFamily(call);
  call.Answer({{"code", kDone}, {"message", ""}, {"data", {{"url", call.Address() + "/pages/teacher.html"}}}});
});

/// Shows a page to a signed-in family, whose token is in the page's address.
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
