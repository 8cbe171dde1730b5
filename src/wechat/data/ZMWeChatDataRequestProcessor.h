#pragma once

#include "engine/base/Event.h"
#include "framework/web/ZMWebRequest.h"

#include <cstdint>

namespace ZM::WeChat {

/// Asks who follows the official account, and fetches the picture of the invitation. One request of each kind runs at a
/// time: a newer one takes its place.
class ZMWeChatDataRequestProcessor : public engine::Owner {
 public:
  using Bytes = std::vector<std::uint8_t>;
  using TextAnswer = engine::Callback<const std::string&>;  // empty where it failed

  engine::Event<const Bytes&> OnPopupImageRequestComplete;

  void RequestUserData(const std::string& userBackendURL, const std::string& openID, TextAnswer answer);
  /// Subscribes to a message, and then asks for that user's data.
  void SendOpenIDAndURLToBackend(const std::string& userBackendURL, const std::string& openID, const std::string& h5Url,
                                 TextAnswer answer);
  void RequestPopupImage(const std::string& url);

 private:
  using Request = std::shared_ptr<Base::ZMWebRequest>;
  using Handler = engine::Callback<const Base::ZMWebRequestResponseData&>;
  void Replace(Request& running, Base::ZMWebRequest::Configuration configuration, Handler handler);

  Request userData, subscription, popupImage;
};

}  // namespace ZM::WeChat
