#pragma once

#include "engine/web/WebTransfer.h"

#include <memory>
#include <string>

namespace ZM::Base {

/// How a web request ended.
struct ZMWebRequestResponseData {
  std::shared_ptr<engine::WebTransfer> webRequest;  // for all else that one may want to know
  std::int64_t responseCode = 0;
  std::string requestUrl;  // as it was configured
  std::string uriData;     // as it was asked, with what was added
  bool hasError = false;
  std::string errorMessage;
  std::string customData;  // the asker's own tag

  const engine::WebFields& ResponseHeaders() const { return webRequest->ResponseHeaders(); }
  std::string_view TextData() const { return webRequest->Text(); }
  std::span<const std::byte> BinaryData() const { return webRequest->Bytes(); }
};

}  // namespace ZM::Base
