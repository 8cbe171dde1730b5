#pragma once

#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Whole files, read and written so that a crash leaves the old one or the new one, never a half.
struct Files {
  static std::optional<std::string> ReadText(const std::filesystem::path& file);
  static std::optional<std::vector<std::uint8_t>> ReadBytes(const std::filesystem::path& file);
  /// Writes another file and renames it over this one; makes the folders on the way. False, with a line in the
  /// log, where that fails. What it replaces, or was made from, is only deleted after a success.
  [[nodiscard]] static bool Write(const std::filesystem::path& file, std::string_view text);
  [[nodiscard]] static bool Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes);
  /// Writes at the end of a file, or begins it. After a failure the file is as it was; only a kill can leave half of
  /// the text.
  [[nodiscard]] static bool Append(const std::filesystem::path& file, std::string_view text);
  static bool Delete(const std::filesystem::path& file);

  /// Why something couldn't be written since the last call, as an errno value; 0 where all went well. Who writes in
  /// ways of its own notes its errors here. Both may be called on any thread.
  static int TakeWriteError();
  static void NoteWriteError(int error);

  /// Joins a name from outside to a folder. Null if the name would lead out of the folder.
  static std::optional<std::filesystem::path> Inside(const std::filesystem::path& folder, std::string_view name);

  /// The folder for everything that must be kept: preferences, caches and progress.
  static const std::filesystem::path& DataFolder();
  static void SetDataFolder(std::filesystem::path folder);
  /// Makes it, where it isn't there, and closes it to other users: it holds children's voices. What a killed run has
  /// left half-written is deleted.
  static void ProtectDataFolder();
};

}  // namespace engine
