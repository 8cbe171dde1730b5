/*
 * Computes digests with OpenSSL and writes each byte as two hexadecimal digits, so MD5 gives 32
 * characters and HMAC-SHA1 gives 40.
 */
#include "framework/utilities/ZMBaseCryptoHelper.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <span>

namespace ZM::Base {
namespace {

std::string Hexadecimal(std::span<const unsigned char> bytes) {
  std::string text;
  // Padding keeps the length fixed: byte 10 becomes "0a", not "a".
  for (const unsigned char byte : bytes) text += fmt::format("{:02x}", byte);
  return text;
}

}  // namespace

std::string ZMBaseCryptoHelper::MD5Hash(std::string_view text) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_Digest(text.data(), text.size(), digest, &size, EVP_md5(), nullptr);
  // The buffer fits the longest digest, so only the first `size` bytes are used.
  return Hexadecimal({digest, size});
}

std::string ZMBaseCryptoHelper::HMACSHA1Text(std::string_view text, std::string_view key) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const unsigned char*>(text.data()),
       text.size(), digest, &size);
  return Hexadecimal({digest, size});
}

}  // namespace ZM::Base
