/*
 * Keeps bundles on disk and tells their state by name alone: the bare digest is a whole bundle,
 * ".part" a download and ".new" a bundle being unpacked. Unpack leads from one to the next and
 * renames last, so Holds needs to look only for the folder. Check reads the files again to find
 * later damage.
 */
#include "engine/remote/BundleCache.h"

#include "engine/base/Digest.h"
#include "engine/files/Files.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <mutex>
#include <stdexcept>
#include <system_error>

namespace engine {
namespace {

namespace fs = std::filesystem;

void AddFile(Digest& digest, const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  std::string piece(256 * 1024, '\0');
  // The last read fails at the end of the file but still counts its bytes: 300 KiB arrive as
  // 262144 and then 45056. A file that can't be opened adds nothing.
  while (in.read(piece.data(), piece.size()), in.gcount() > 0) {
    digest.Add(std::string_view(piece).substr(0, in.gcount()));
  }
}

// Takes the next bytes from where the stream stands, so files must be copied in the bundle's
// order. A size of 0 still creates the file.
void CopyPiece(std::ifstream& from, const fs::path& to, std::uint64_t size) {
  fs::create_directories(to.parent_path());
  std::ofstream out(to, std::ios::binary);
  std::string piece(256 * 1024, '\0');
  while (size > 0 && out) {
    from.read(piece.data(), std::min<std::uint64_t>(size, piece.size()));
    if (from.gcount() == 0) break;
    out.write(piece.data(), from.gcount());
    size -= from.gcount();
  }
  // Closing writes out what is still buffered, so a full disk may show only here. The error code
  // is read at once, before another call can change it.
  out.close();
  const std::error_code why(errno, std::generic_category());
  if (!out) Files::NoteWriteError(why.value());
  if (size > 0 || !out) throw std::system_error(why, "can't write " + to.filename().string());
}

}  // namespace

bool BundleCache::Holds(const RemoteBundle& bundle) const {
  std::error_code none;
  return fs::is_directory(FilesOf(bundle), none);
}

bool BundleCache::HoldsOlder(const RemoteBundle& bundle) const {
  std::error_code none;
  for (const auto& version : fs::directory_iterator(folder / bundle.name, none)) {
    // Names with an extension are unfinished, and don't count as a version.
    if (!version.path().has_extension() && version.path().filename() != bundle.digest) return true;
  }
  return false;
}

fs::path BundleCache::PartOf(const RemoteBundle& bundle) const {
  std::error_code none;  // if the folder can't be created, the download reports it when it writes
  fs::create_directories(folder / bundle.name, none);
  return FilesOf(bundle) += ".part";
}

void BundleCache::Unpack(const RemoteBundle& bundle) const {
  static std::mutex mutex;  // a cancelled download still finishes unpacking, while the next one may have started
  const std::lock_guard lock(mutex);
  // Asked under the lock: whoever waited for another thread finds the work done and the part
  // already gone.
  if (Holds(bundle)) return;
  const fs::path part = PartOf(bundle);
  Digest digest;
  AddFile(digest, part);
  if (digest.Text() != bundle.digest) {
    // If it stayed, its full size would make the next attempt take it for a finished download.
    fs::remove(part);
    throw std::runtime_error(fmt::format("{} arrived damaged", bundle.name));
  }

  const fs::path unpacked = FilesOf(bundle) += ".new";
  fs::remove_all(unpacked);
  fs::create_directories(unpacked);
  std::ifstream bytes(part, std::ios::binary);
  try {
    for (const auto& file : bundle.files) CopyPiece(bytes, unpacked / file.path, file.size);
  } catch (...) {
    fs::remove_all(unpacked);
    throw;
  }
  fs::rename(unpacked, FilesOf(bundle));
  fs::remove(part);
}

void BundleCache::Check(const RemoteBundle& bundle) const {
  Digest digest;
  // The download is these files one after the other, so hashing them in the same order must give
  // the same digest.
  for (const auto& file : bundle.files) AddFile(digest, FilesOf(bundle) / file.path);
  if (digest.Text() == bundle.digest) return;
  fs::remove_all(FilesOf(bundle));
  throw std::runtime_error(fmt::format("{} was damaged on this device and must be loaded again", bundle.name));
}

void BundleCache::Remove(const RemoteBundle& bundle) const { fs::remove_all(folder / bundle.name); }

void BundleCache::RemoveOlder(const RemoteBundles& bundles) const {
  std::error_code none;  // what can't be deleted now is deleted after the next update
  for (const auto& bundle : bundles) {
    for (const auto& version : fs::directory_iterator(folder / bundle->name, none)) {
      // Comparing only the start also spares the ".part" and ".new" of the version that is wanted.
      if (!version.path().filename().string().starts_with(bundle->digest)) fs::remove_all(version.path(), none);
    }
  }
}

}  // namespace engine
