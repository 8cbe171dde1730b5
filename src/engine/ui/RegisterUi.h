#pragma once

namespace engine {

void RegisterUi();

}  // namespace engine
