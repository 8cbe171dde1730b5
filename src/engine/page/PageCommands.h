#pragma once

namespace engine {

/// Gives scripts `tap page`, `see page`, `gone page`, `page` and `browser`.
void AddPageCommands();

}  // namespace engine
