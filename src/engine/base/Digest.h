#pragma once

#include <memory>
#include <string>
#include <string_view>

struct evp_md_ctx_st;

namespace engine {

/// The SHA-256 of bytes that come in pieces.
class Digest {
 public:
  Digest();
  void Add(std::string_view bytes);
  /// Returns 64 hexadecimal digits. Nothing can be added afterwards.
  std::string Text();

  static std::string Of(std::string_view bytes);

 private:
  std::unique_ptr<evp_md_ctx_st, void (*)(evp_md_ctx_st*)> context;
};

}  // namespace engine
