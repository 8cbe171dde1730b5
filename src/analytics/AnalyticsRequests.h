#pragma once

#include "common/text/BackendAnswer.h"
#include "engine/web/WebClient.h"

/// How analytics talks to servers: beside the framework's requests, so that it takes none of their six places and a
/// server that is away is no error of the application.
namespace Inkleaf::AnalyticsRequests {

struct Answer {
  struct Data {
    std::string channel;
    std::string url;  // of a service's privacy page
    bool optedOut = false;
  };
  int code = kBrokenAnswer;  // 0: all is well
  std::string msg;
  Data data;
};

void Send(engine::WebRequest request, engine::Callback<engine::WebTransfer&> done);
/// A failed request gives kBrokenAnswer, with the reason as the message.
Answer Read(const engine::WebTransfer& transfer);

}  // namespace Inkleaf::AnalyticsRequests
