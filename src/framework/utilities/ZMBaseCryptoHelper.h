#pragma once

#include <string>
#include <string_view>

namespace ZM::Base {

/// Digests in lower-case hexadecimal digits, as the backend's interfaces require. They aren't secure.
struct ZMBaseCryptoHelper {
  static std::string MD5Hash(std::string_view text);
  static std::string HMACSHA1Text(std::string_view text, std::string_view key);
};

}  // namespace ZM::Base
