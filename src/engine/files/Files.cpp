#include "engine/files/Files.h"

#include "engine/base/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fstream>

namespace engine {
namespace {

template <class Container>
std::optional<Container> ReadAll(const std::filesystem::path& file) {
  std::error_code error;
  if (std::filesystem::is_directory(file, error)) return std::nullopt;
  std::ifstream stream(file, std::ios::binary | std::ios::ate);
  if (!stream) return std::nullopt;
  Container content(static_cast<std::size_t>(stream.tellg()), {});
  stream.seekg(0);
  stream.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()));
  if (!stream && !content.empty()) return std::nullopt;
  return content;
}

std::filesystem::path& TheDataFolder() {
  static std::filesystem::path folder = [] {
    if (const char* given = std::getenv("XDG_DATA_HOME"); given && *given == '/')
      return std::filesystem::path(given) / "inkleaf";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/inkleaf";
  }();
  return folder;
}

/// Unfinished files of the data folder are all in one folder, so that those of a killed run can be found and deleted.
std::filesystem::path Unfinished() { return TheDataFolder() / ".inkleaf-unfinished"; }
std::filesystem::path PlaceToWrite(const std::filesystem::path& file) {
  return file.string().starts_with(TheDataFolder().string()) ? Unfinished() / file.filename() : file;
}

/// True once it is on the disk.
bool WriteAll(int handle, std::span<const std::uint8_t> bytes) {
  while (!bytes.empty()) {
    const ssize_t written = ::write(handle, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    bytes = bytes.subspan(static_cast<std::size_t>(written));
  }
  return ::fsync(handle) == 0;
}

std::span<const std::uint8_t> BytesOf(std::string_view text) {
  return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

std::atomic<int> writeError = 0;

void ReportWriteError(const std::filesystem::path& file) {
  Files::NoteWriteError(errno);
  log::Error("{} can't be written: {}", file.filename().string(), std::strerror(errno));
}

}  // namespace

int Files::TakeWriteError() { return writeError.exchange(0); }
void Files::NoteWriteError(int error) { writeError = error; }

std::optional<std::string> Files::ReadText(const std::filesystem::path& file) { return ReadAll<std::string>(file); }
std::optional<std::vector<std::uint8_t>> Files::ReadBytes(const std::filesystem::path& file) {
  return ReadAll<std::vector<std::uint8_t>>(file);
}

bool Files::Write(const std::filesystem::path& file, std::string_view text) { return Write(file, BytesOf(text)); }

bool Files::Write(const std::filesystem::path& file, std::span<const std::uint8_t> bytes) {
  std::error_code ignored;
  const std::filesystem::path place = PlaceToWrite(file);
  for (const auto& folder : {file.parent_path(), place.parent_path()}) {
    if (!folder.empty()) std::filesystem::create_directories(folder, ignored);
  }
  std::string beside = place.string() + ".XXXXXX";
  const int handle = mkstemp(beside.data());
  if (handle < 0) {
    ReportWriteError(file);
    return false;
  }
  bool good = WriteAll(handle, bytes);
  good = ::close(handle) == 0 && good;
  good = good && ::rename(beside.c_str(), file.c_str()) == 0;
  if (!good) {
    ReportWriteError(file);
    ::unlink(beside.c_str());
  }
  return good;
}

bool Files::Append(const std::filesystem::path& file, std::string_view text) {
  std::error_code ignored;
  std::filesystem::create_directories(file.parent_path(), ignored);
  const int handle = ::open(file.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
  const off_t end = handle < 0 ? -1 : ::lseek(handle, 0, SEEK_END);
  const bool good = end >= 0 && WriteAll(handle, BytesOf(text));
  if (!good) ReportWriteError(file);
  if (!good && end >= 0 && ::ftruncate(handle, end) != 0) ReportWriteError(file);
  if (handle >= 0) ::close(handle);
  return good;
}

bool Files::Delete(const std::filesystem::path& file) {
  std::error_code error;
  return std::filesystem::remove(file, error);
}

std::optional<std::filesystem::path> Files::Inside(const std::filesystem::path& folder, std::string_view name) {
  if (name.empty() || name.find('\0') != std::string_view::npos) return std::nullopt;
  const std::filesystem::path path(name);
  if (path.is_absolute()) return std::nullopt;
  for (const auto& part : path) {
    if (part == "..") return std::nullopt;
  }
  return folder / path;
}

const std::filesystem::path& Files::DataFolder() { return TheDataFolder(); }
void Files::SetDataFolder(std::filesystem::path folder) { TheDataFolder() = std::move(folder); }

void Files::ProtectDataFolder() {
  std::error_code ignored;  // if the folder can't be created, the first write reports it
  if (std::filesystem::create_directories(TheDataFolder(), ignored)) {  // an existing one keeps its permissions
    std::filesystem::permissions(TheDataFolder(), std::filesystem::perms::owner_all, ignored);
  }
  constexpr auto kLongestWrite = std::chrono::minutes(1);  // of a run that has not ended
  const auto before = std::filesystem::file_time_type::clock::now() - kLongestWrite;
  for (const auto& left : std::filesystem::directory_iterator(Unfinished(), ignored)) {
    if (left.last_write_time(ignored) < before) Delete(left);
  }
}

}  // namespace engine
