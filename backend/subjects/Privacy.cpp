#include "Route.h"

/// Which privacy policy holds, and where to read it.
namespace backend {
namespace {

const Route policy("GET", "/gms/privacy/",
                   [](Call& call) { call.Answer({{"code", 0}, {"msg", ""}, {"data", call.Sample("privacy")}}); });

}  // namespace
}  // namespace backend
