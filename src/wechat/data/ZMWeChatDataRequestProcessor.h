#pragma once

#include "engine/base/Event.h"
#include "framework/web/ZMWebRequest.h"

#include <cstdint>

namespace ZM::WeChat {

/// Requests the data of the user who follows the official account, and the picture of the invitation. A new request
/// cancels a running one of the same kind.
class ZMWeChatDataRequestProcessor : public engine::Owner {
 public:
  using Bytes = std::vector<std::uint8_t>;
  using TextAnswer = engine::Callback<const std::string&>;  // empty if the request has failed

  engine::Event<const Bytes&> OnPopupImageRequestComplete;

  void RequestUserData(const std::string& userBackendURL, const std::string& openID, TextAnswer answer);
  /// Subscribes the user to a message, and then requests the user's data.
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
