#pragma once

#include "engine/fields/Describe.h"

#include <string>
#include <string_view>

namespace ZM::Base {

/// How the backend says whether it could answer.
struct ZMBaseDataFetcherResponse {
  static constexpr int kUnreadable = -1;

  /// Of a whole answer. What it holds else is not looked at.
  static ZMBaseDataFetcherResponse Read(std::string_view answer);

  std::string msg, message;
  int code = kUnreadable;
};
ENGINE_DESCRIBE(ZMBaseDataFetcherResponse, (), (msg, message, code))

}  // namespace ZM::Base
