#include "analytics/AnalyticsRequests.h"

#include "framework/web/ZMWebRequest.h"

#include <boost/json/parse.hpp>

namespace Inkleaf::AnalyticsRequests {

ENGINE_DESCRIBE(Answer::Data, (), (channel, url, optedOut))
ENGINE_DESCRIBE(Answer, (), (code, msg, data))

void Send(engine::WebRequest request, engine::Callback<engine::WebTransfer&> done) {
  request.patience = 10;
  ZM::Base::ZMWebRequest::AddForcedRegion(request);
  engine::WebClient::Get().Send(std::move(request), std::move(done));
}

Answer Read(const engine::WebTransfer& transfer) {
  if (!transfer.Error().empty()) return {.msg = transfer.Error()};
  boost::system::error_code error;
  boost::json::parse(transfer.Text(), error);
  // for instance from the login page of a hotel's network
  if (error) return {.msg = "unreadable answer: " + error.message()};
  return ReadAnswer<Answer>(transfer.Text());
}

}  // namespace Inkleaf::AnalyticsRequests
