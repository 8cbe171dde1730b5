#include "Secrets.h"

#include <fmt/format.h>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <mutex>
#include <random>
#include <stdexcept>
#include <vector>

namespace backend {
namespace {

constexpr std::size_t kSaltDigits = 32;

std::string Hex(const unsigned char* bytes, std::size_t count) {
  std::string text;
  for (std::size_t i = 0; i < count; ++i) text += fmt::format("{:02x}", bytes[i]);
  return text;
}

/// Computes one hash at a time in each queue, because a hash takes 16 MB and a whole processor.
std::string Hash(std::string_view password, std::string_view salt, std::mutex& queue) {
  const std::lock_guard lock(queue);
  unsigned char hash[32];
  const int done = EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()),
                                  salt.size(), 1 << 14, 8, 5, 64 << 20, hash, sizeof hash);
  if (!done) throw std::runtime_error("scrypt failed");
  return Hex(hash, sizeof hash);
}

}  // namespace

std::string RandomText(std::size_t bytes) {
  std::vector<unsigned char> random(bytes);
  if (RAND_bytes(random.data(), static_cast<int>(bytes)) != 1) throw std::runtime_error("no random bytes");
  return Hex(random.data(), bytes);
}

std::string RandomCode() {
  std::random_device device;
  return fmt::format("{:06}", std::uniform_int_distribution(0, 999'999)(device));
}

std::string Md5Of(std::string_view text) {
  unsigned char digest[16];
  EVP_Digest(text.data(), text.size(), digest, nullptr, EVP_md5(), nullptr);
  return Hex(digest, sizeof digest);
}

std::string HashOf(std::string_view password) {
  const std::string salt = RandomText(kSaltDigits / 2);
  static std::mutex queue;
  return salt + Hash(password, salt, queue);
}

bool IsPassword(std::string_view password, std::string_view hash) {
  static std::mutex queue;  // separate from the queue of new passwords, so that signing in doesn't wait for sign-ups
  return hash.size() > kSaltDigits &&
         AreEqual(Hash(password, hash.substr(0, kSaltDigits), queue), hash.substr(kSaltDigits));
}

bool AreEqual(std::string_view one, std::string_view other) {
  return one.size() == other.size() && CRYPTO_memcmp(one.data(), other.data(), one.size()) == 0;
}

}  // namespace backend
