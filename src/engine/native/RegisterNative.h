#pragma once

namespace engine {

void RegisterNative();

}  // namespace engine
