#include "Route.h"

/// Feature switches, which the application fetches at its start.
namespace backend {
namespace {

const Route settings("POST", "/remote-settings",
                     [](Call& call) { call.Answer({{"settings", call.Sample("remoteSettings")}}); });

}  // namespace
}  // namespace backend
