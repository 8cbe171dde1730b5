#include "engine/remote/BundleCache.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <fstream>
#include <memory>
#include <stdexcept>

namespace engine {
namespace {

namespace fs = std::filesystem;

/// The bytes of a file while they go by, and their digest in the end.
template <class Take>
std::string Digest(const fs::path& path, Take take) {
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
  std::ifstream file(path, std::ios::binary);
  std::string piece(256 * 1024, '\0');
  while (file.read(piece.data(), piece.size()), file.gcount() > 0) {
    EVP_DigestUpdate(context.get(), piece.data(), file.gcount());
    take(std::string_view(piece.data(), file.gcount()));
  }
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_DigestFinal_ex(context.get(), digest, &size);
  std::string text;
  for (unsigned i = 0; i < size; ++i) text += fmt::format("{:02x}", digest[i]);
  return text;
}

}  // namespace

bool BundleCache::Holds(const RemoteBundle& bundle) const {
  std::error_code none;
  return fs::file_size(FileOf(bundle), none) == bundle.size && !none;
}

fs::path BundleCache::PartFile(const RemoteBundle& bundle) const {
  std::error_code none;  // what can't be made is reported when the download writes
  fs::create_directories(folder / bundle.name, none);
  return FileOf(bundle) += ".part";
}

void BundleCache::Keep(const RemoteBundle& bundle) const {
  const fs::path part = PartFile(bundle);
  if (Digest(part, [](std::string_view) {}) != bundle.digest) {
    fs::remove(part);
    throw std::runtime_error(fmt::format("{} arrived damaged", bundle.name));
  }
  fs::rename(part, FileOf(bundle));
  for (const auto& old : fs::directory_iterator(folder / bundle.name)) {
    if (old.path() != FileOf(bundle)) fs::remove(old.path());
  }
}

std::string BundleCache::Read(const RemoteBundle& bundle) const {
  std::string bytes;
  bytes.reserve(bundle.size);
  if (Digest(FileOf(bundle), [&](std::string_view piece) { bytes += piece; }) != bundle.digest) {
    fs::remove(FileOf(bundle));
    throw std::runtime_error(fmt::format("{} was damaged on this device and must be loaded again", bundle.name));
  }
  return bytes;
}

void BundleCache::Remove(const RemoteBundle& bundle) const { fs::remove_all(folder / bundle.name); }

}  // namespace engine
