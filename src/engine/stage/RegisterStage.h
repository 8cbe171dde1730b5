#pragma once

namespace engine {

void RegisterStage();

}  // namespace engine
