#pragma once

namespace engine {

void RegisterRun();

}  // namespace engine
