#pragma once

#include "engine/routine/Task.h"

#include <filesystem>
#include <functional>
#include <string>

namespace engine {

/// Writes whole files like Files::Write, but on a worker thread, in the order of the calls.
///
///     if (!co_await FileWriter::Write(file, std::move(text))) …
struct FileWriter {
  /// The result is true once the file is on the disk. Cancelling the task doesn't stop the writing.
  static Task<bool> Write(std::filesystem::path file, std::string content);
  /// The same, but the worker thread also creates the content.
  static Task<bool> Write(std::filesystem::path file, std::function<std::string()> make);
  /// Like Files::Append.
  static Task<bool> Append(std::filesystem::path file, std::string text);
  /// Blocks the program until all files are written.
  static void Finish();
};

}  // namespace engine
