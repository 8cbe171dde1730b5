#pragma once

#include <boost/json/fwd.hpp>

#include <memory>
#include <string>

namespace ZM::Base {

/// An answer of the backend, parsed once for everybody who uses it.
struct ZMBaseDataFetcherResponse {
  /// Call this on a worker, because the answer may be large.
  static ZMBaseDataFetcherResponse Read(std::string_view answer);

  // How the backend says whether it could answer.
  std::string msg, message;
  int code = -1;

  std::shared_ptr<const boost::json::value> document;  // null if it isn't JSON
  std::string fault;                                   // the parser's error in that case
};

}  // namespace ZM::Base
