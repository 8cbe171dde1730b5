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
  /// True once it is on the disk. Cancelling the task doesn't keep it from there.
  static Task<bool> Write(std::filesystem::path file, std::string content);
  /// The content is made on the worker, too.
  static Task<bool> Write(std::filesystem::path file, std::function<std::string()> make);
  /// Like Files::Append.
  static Task<bool> Append(std::filesystem::path file, std::string text);
  /// Halts the program until all are written.
  static void Finish();
};

}  // namespace engine
