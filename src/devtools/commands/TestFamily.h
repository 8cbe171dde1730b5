#pragma once

#include "engine/routine/Task.h"

#include <string>

namespace ZM::Account {

/// Signs in a family that the local backend makes up: the same one for the same name. Its first child has that age,
/// its second is two years older. Throws where the backend doesn't play along.
engine::Task<> SignInTestFamily(std::string name, int age);

}  // namespace ZM::Account
