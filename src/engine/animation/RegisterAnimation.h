#pragma once

namespace engine {

void RegisterAnimation();

}  // namespace engine
