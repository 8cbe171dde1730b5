#pragma once

#include "engine/web/WebTransfer.h"

#include <memory>
#include <string>

namespace ZM::Base {

/// How a web request ended.
struct ZMWebRequestResponseData {
  std::shared_ptr<engine::WebTransfer> webRequest;  // for further details
  std::int64_t responseCode = 0;
  std::string requestUrl;  // as it was configured
  std::string uriData;     // as it was sent, with the added parameters
  bool hasError = false;
  std::string errorMessage;
  std::string customData;  // the caller's own tag

  const engine::WebFields& ResponseHeaders() const { return webRequest->ResponseHeaders(); }
  std::string_view TextData() const { return webRequest->Text(); }
  std::span<const std::byte> BinaryData() const { return webRequest->Bytes(); }
};

}  // namespace ZM::Base
