/*
 * Holds the strings that name why the start stays offline; the prefix takes an error code, so code
 * 7 gives "BaseCDF7".
 */
#pragma once

namespace ZM::Base {

/// Why the application isn't online.
struct ZMBaseConnectionErrors {
  static constexpr auto DataFetchingErrorPrefix = "BaseCDF";
  static constexpr auto ConnectToZMBackendCanceledByUser = "ConnectToZMBackendCanceledByUser";
  static constexpr auto ConnectToZMBackendFailed = "ConnectToZMBackendFailed";
  static constexpr auto DataFetchNotAllowed = "DataFetchNotAllowed";
};

}  // namespace ZM::Base
