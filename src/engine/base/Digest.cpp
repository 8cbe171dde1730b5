/*
 * Feeds bytes to an OpenSSL SHA-256 context, which the object owns and frees, and writes the
 * result as lowercase hexadecimal.
 */
#include "engine/base/Digest.h"

#include <fmt/format.h>
#include <openssl/evp.h>

namespace engine {

Digest::Digest() : context(EVP_MD_CTX_new(), EVP_MD_CTX_free) {
  EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
}

void Digest::Add(std::string_view bytes) { EVP_DigestUpdate(context.get(), bytes.data(), bytes.size()); }

std::string Digest::Text() {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  EVP_DigestFinal_ex(context.get(), digest, &size);
  std::string text;
  // Two digits with a leading zero keep the length fixed: byte 10 becomes 0a.
  for (unsigned i = 0; i < size; ++i) text += fmt::format("{:02x}", digest[i]);
  return text;
}

std::string Digest::Of(std::string_view bytes) {
  Digest digest;
  digest.Add(bytes);
  return digest.Text();
}

}  // namespace engine
