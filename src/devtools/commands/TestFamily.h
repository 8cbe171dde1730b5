#pragma once

#include "engine/routine/Task.h"

#include <string>

namespace ZM::Account {

/// Signs in a test family of the local backend, which is always the same for the same name. Its first child has this
/// age, and the second is two years older. Throws if the backend refuses.
engine::Task<> SignInTestFamily(std::string name, int age);

}  // namespace ZM::Account
