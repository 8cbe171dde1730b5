#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Reads and writes whole files. After a crash a file has its old or its new content, never a part of it.
struct Files {
  static std::optional<std::string> ReadText(const std::filesystem::path& file);
  static std::optional<std::vector<std::uint8_t>> ReadBytes(const std::filesystem::path& file);
  /// Writes another file and renames it over this one; makes the folders on the way. False, with a line in the log,
  /// where that fails. Callers must only delete what the file replaces, or was made from, after a success.
  [[nodiscard]] static bool Write(const std::filesystem::path& file, std::string_view text);
  [[nodiscard]] static bool Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);
  /// Writes at the end of a file, or begins it. After a failure the file is as it was; only a kill can leave half of
  /// the text.
  [[nodiscard]] static bool Append(const std::filesystem::path& file, std::string_view text);
  static bool Delete(const std::filesystem::path& file);

  /// Why something couldn't be written since the last call, as an errno value; 0 where all went well. Code that writes
  /// files without these functions reports its errors with NoteWriteError. Both may be called on any thread.
  static int TakeWriteError();
  static void NoteWriteError(int error);

  /// Joins a name from outside to a folder. Null if the name would lead out of the folder.
  static std::optional<std::filesystem::path> Inside(const std::filesystem::path& folder, std::string_view name);

  /// The folder for everything that must be kept: preferences, caches and progress.
  static const std::filesystem::path& DataFolder();
  static void SetDataFolder(std::filesystem::path folder);
  /// Creates the data folder if it is missing and closes it to other users, because it contains children's voices.
  /// Deletes unfinished files of a killed run.
  static void ProtectDataFolder();
};

}  // namespace engine
