#pragma once

#include <string>
#include <string_view>

namespace ZM::Base {

/// How the backend says whether it could answer.
struct ZMBaseDataFetcherResponse {
  /// Of a whole answer, which may be large: the rest is only passed over. Throws where it is no JSON.
  static ZMBaseDataFetcherResponse Read(std::string_view answer);

  std::string msg, message;
  int code = -1;
};

}  // namespace ZM::Base
