#pragma once

#include "engine/files/Files.h"

#include <stdexcept>

/// Writes a file that a test relies on. Takes what engine::Files::Write takes.
void WriteFile(const std::filesystem::path& file, const auto& content) {
  if (!engine::Files::Write(file, content)) throw std::runtime_error(file.string() + " can't be written");
}
