#pragma once

#include "engine/base/Event.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Texture;
}
namespace ZM::Base {
class ZMWebRequest;
struct ZMWebRequestResponseData;
}  // namespace ZM::Base

namespace Inkleaf {

/// A picture that the backend names. It is downloaded once, and found on the device from then on.
class NewsPicture : public engine::Owner {
 public:
  engine::Event<> OnLoaded;

  /// In place of the one before.
  void Load(const std::string& url);
  /// Null until it is there.
  const std::shared_ptr<engine::Texture>& Texture() const { return texture; }

 private:
  using Bytes = std::vector<std::uint8_t>;
  void HandleAnswer(const ZM::Base::ZMWebRequestResponseData& answer);
  void Take(Bytes bytes);

  std::string fileName;
  std::shared_ptr<ZM::Base::ZMWebRequest> request;
  std::shared_ptr<engine::Texture> texture;
};

}  // namespace Inkleaf
