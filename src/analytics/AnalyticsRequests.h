#pragma once

#include "common/text/BackendAnswer.h"
#include "engine/web/WebClient.h"

/// Web requests for analytics. They bypass the framework's queue, so that they take none of its six slots, and an
/// unreachable server isn't logged as an error.
namespace Inkleaf::AnalyticsRequests {

struct Answer {
  struct Data {
    std::string channel;
    std::string url;  // the service's privacy page
    bool optedOut = false;
  };
  int code = kBrokenAnswer;  // 0: success
  std::string msg;
  Data data;
};

void Send(engine::WebRequest request, engine::Callback<engine::WebTransfer&> done);
/// A failed request gives kBrokenAnswer, with the reason as the message.
Answer Read(const engine::WebTransfer& transfer);

}  // namespace Inkleaf::AnalyticsRequests
