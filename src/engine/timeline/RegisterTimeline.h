#pragma once

namespace engine {

void RegisterTimeline();

}  // namespace engine
