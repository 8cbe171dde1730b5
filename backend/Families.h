#pragma once

#include "Call.h"

#include <optional>

namespace backend {

/// The profile of the family whose token the call carries. Without one the call has been answered with an error.
std::optional<boost::json::value> SignedInFamily(Call& call);

}  // namespace backend
