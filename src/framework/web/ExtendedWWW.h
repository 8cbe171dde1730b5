#pragma once

#include "engine/web/WebClient.h"

#include <memory>
#include <string>

namespace Inkleaf {

/// A download that restarts when it takes too long. Its owner checks every frame whether it has finished.
class ExtendedWWW {
 public:
  float timeOut = 3;   // seconds for each try
  int maxRetries = 8;  // after the first

  explicit ExtendedWWW(std::string url);

  bool isDone();
  /// Empty if there was no error.
  const std::string& Error() const { return error; }
  std::span<const std::byte> Bytes() const { return www->Bytes(); }

 private:
  void Send();

  std::string url;
  std::shared_ptr<engine::WebTransfer> www;
  float timeSpent = 0;
  int retries = 0;
  std::string error;
};

}  // namespace Inkleaf
