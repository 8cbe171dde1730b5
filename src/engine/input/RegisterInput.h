#pragma once

namespace engine {

void RegisterInput();

}  // namespace engine
