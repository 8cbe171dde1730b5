#pragma once

namespace engine {

void RegisterSound();

}  // namespace engine
