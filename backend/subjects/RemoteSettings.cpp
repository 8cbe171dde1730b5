#include "Route.h"

/// Switches for features, as the maker sets them from afar.
namespace backend {
namespace {

const Route settings("POST", "/remote-settings",
                     [](Call& call) { call.Answer({{"settings", call.Sample("remoteSettings")}}); });

}  // namespace
}  // namespace backend
