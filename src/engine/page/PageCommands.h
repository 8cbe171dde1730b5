#pragma once

namespace engine {

/// Adds the script commands for web pages: `tap page`, `see page`, `gone page`, `page` and `browser`.
void AddPageCommands();

}  // namespace engine
