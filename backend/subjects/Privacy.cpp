#include "Route.h"

/// The version of the current privacy policy, and its address.
namespace backend {
namespace {

const Route policy("GET", "/gms/privacy/",
                   [](Call& call) { call.Answer({{"code", 0}, {"msg", ""}, {"data", call.Sample("privacy")}}); });

}  // namespace
}  // namespace backend
