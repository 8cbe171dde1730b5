#pragma once

#include "engine/base/Event.h"
#include "engine/web/WebRequest.h"
#include "framework/web/ZMWebRequestResponseData.h"

#include <memory>
#include <string>

namespace ZM::Base {

enum class ZMWebRequestState { None, Pending, Timeout, Completed };

/// A request to a server. It may wait for other requests, and is sent again if there is no progress for too long.
///
///     const auto request = ZMWebRequest::Make(ZMWebRequest::GetRequestConfiguration(address));
///     request->OnRequestDone.Add(this, &Page::HandleAnswer);
///
/// The request continues even if nobody keeps the pointer.
class ZMWebRequest : public engine::Owner, public std::enable_shared_from_this<ZMWebRequest> {
 public:
  struct Configuration {
    std::string url;
    engine::WebFields headers;
    std::string requestType;  // "GET" or "POST"
    std::string customData;   // returned with the answer
    bool autoStart = true;
    bool isAwaited = false;  // somebody watches a loading ring, and may give up (ZMWebRequestManager::GiveUpAwaited)

    // The content of a POST. If there are sections of a form, they are sent instead of the plain body.
    std::string requestBody, contentType;
    std::vector<engine::WebSection> formData;
  };
  struct GetRequestConfiguration : Configuration {
    explicit GetRequestConfiguration(std::string url, engine::WebFields headers = {});
  };
  struct PostRequestConfiguration : Configuration {
    PostRequestConfiguration(std::string url, std::string requestBody, std::string contentType);
    PostRequestConfiguration(std::string url, engine::WebFields headers, std::string requestBody,
                             std::string contentType);
    PostRequestConfiguration(std::string url, engine::WebFields headers, std::vector<engine::WebSection> formData);
  };

  /// Tells the server which region a tester has chosen in the test mode. Make does so itself.
  static void AddForcedRegion(engine::WebRequest& request);

  /// The answer arrives in a later frame, so there is time to add handlers.
  static std::shared_ptr<ZMWebRequest> Make(Configuration configuration);

  engine::Event<const ZMWebRequestResponseData&> OnRequestDone;  // once, unless it is stopped before
  engine::Event<int> OnRequestWillRestart;                       // how often it was sent so far

  /// Call this once for a request that doesn't start automatically.
  void StartRequest();
  /// Cancels the request for good. OnRequestDone isn't raised.
  void StopRequest();

  ZMWebRequestState State() const { return state; }
  /// How often the request is sent before it fails.
  void SetRequestRequestAttemptsLimit(int limit) { attemptsLimit = limit; }
  /// For calls that must not reach the backend twice. The only attempt has the time-out that others have for their last
  /// one.
  void SendOnlyOnce();

 private:
  friend class ZMWebRequestManager;
  explicit ZMWebRequest(Configuration configuration);

  // For the manager, which updates the request in each frame.
  void Send();
  bool IsUnderWay();  // false once it is done or has stalled
  bool TryRestart();
  bool IsAwaited() const { return configuration.isAwaited; }
  bool HasStalled() const;
  void GiveUp();
  void RaiseDone();

  Configuration configuration;
  engine::WebRequest request;
  std::shared_ptr<engine::WebTransfer> transfer;
  ZMWebRequestState state = ZMWebRequestState::None;
  bool isStarted = false;
  int attempts = 0, attemptsLimit = 3;
  int firstTimeOut;  // seconds without progress; each further attempt has a little more
  float uploaded = -1;
  std::uint64_t received = 0;
  double movedAt = 0;  // in game time: while that is stopped, nothing times out
};

}  // namespace ZM::Base
