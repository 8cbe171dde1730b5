#pragma once

#include "framework/web/ZMWebRequest.h"

namespace ZM::Account {

/// Fetches the text of the terms of service.
class ZMAccountDataTosFetcher : public engine::Owner {
 public:
  engine::Event<std::string> OnTosFetched;
  engine::Event<> OnTosFetchFailed;

  /// Replaces a fetch that is still running.
  void FetchTos(const std::string& tosUrl) {
    TryStopFetching();
    request = Base::ZMWebRequest::Make(Base::ZMWebRequest::GetRequestConfiguration(tosUrl));
    request->OnRequestDone.Add(this, [this](const Base::ZMWebRequestResponseData& answer) {
      if (answer.hasError) {
        OnTosFetchFailed();
      } else {
        OnTosFetched(std::string(answer.TextData()));
      }
    });
  }
  void TryStopFetching() {
    if (request) request->StopRequest();
  }

 private:
  std::shared_ptr<Base::ZMWebRequest> request;
};

}  // namespace ZM::Account
