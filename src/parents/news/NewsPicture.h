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

/// A picture from an address of the backend. It is downloaded once and then cached on the device.
class NewsPicture : public engine::Owner {
 public:
  engine::Event<> OnLoaded;

  /// Replaces the current picture.
  void Load(const std::string& url);
  /// Returns null until the picture is loaded.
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
