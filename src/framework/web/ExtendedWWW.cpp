#include "framework/web/ExtendedWWW.h"

#include "engine/scene/Time.h"

namespace Inkleaf {

ExtendedWWW::ExtendedWWW(std::string address) : url(std::move(address)) { Send(); }

void ExtendedWWW::Send() {
  timeSpent = 0;
  www = engine::WebTransfer::Lease(engine::WebClient::Get().Send(engine::WebRequest::Get(url)));
}

bool ExtendedWWW::isDone() {
  timeSpent += engine::Time::Delta();
  if (www->IsDone()) {
    if (error.empty()) error = www->Error();
    return true;
  }
  if (timeSpent <= timeOut) return false;
  if (retries < maxRetries) {
    ++retries;
    Send();
    return false;
  }
  www->Abort();
  error = "Timed out";
  return true;
}

}  // namespace Inkleaf
