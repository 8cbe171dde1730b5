#include "analytics/AnalyticsRequests.h"

#include <boost/json.hpp>

namespace Inkleaf::AnalyticsRequests {

void Send(engine::WebRequest request, engine::Callback<engine::WebTransfer&> done) {
  request.patience = 10;
  engine::WebClient::Get().Send(std::move(request), std::move(done));
}

Answer Read(const engine::WebTransfer& transfer, int codeIfLeftOut) {
  if (!transfer.Error().empty()) return {.msg = transfer.Error()};
  try {
    const boost::json::value json = boost::json::parse(transfer.Text());
    const auto take = []<class T>(const boost::json::value& record, const char* name, T& field) {
      const auto* value = record.as_object().if_contains(name);
      if (value && !value->is_null()) field = boost::json::value_to<T>(*value);
    };
    Answer answer{.code = codeIfLeftOut};
    take(json, "code", answer.code);
    take(json, "msg", answer.msg);
    if (const auto* data = json.as_object().if_contains("data"); data && data->is_object()) {
      take(*data, "channel", answer.data.channel);
      take(*data, "url", answer.data.url);
      take(*data, "optedOut", answer.data.optedOut);
    }
    return answer;
  } catch (const std::exception& error) {
    return {.msg = std::string("unreadable answer: ") + error.what()};
  }
}

}  // namespace Inkleaf::AnalyticsRequests
