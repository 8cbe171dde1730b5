#include "engine/web/WebClient.h"

#include "engine/base/Log.h"
#include "engine/web/WebWire.h"

#include <algorithm>
#include <utility>

namespace engine {

WebClient& WebClient::Get() { return World::Get().Part<WebClient>(); }

WebClient::WebClient() {
  static const CURLcode once = curl_global_init(CURL_GLOBAL_DEFAULT);
  (void)once;
  multi = curl_multi_init();
  // Further requests wait inside libcurl. Each connection needs a file descriptor here and a thread or more on the
  // server.
  curl_multi_setopt(multi, CURLMOPT_MAX_TOTAL_CONNECTIONS, 64L);
  World::Get().AddToPhase(Phase::Answers, this, [this] { Poll(); });
}

WebClient::~WebClient() {
  for (const auto& transfer : std::exchange(transfers, {})) transfer->Abort();
  curl_multi_cleanup(multi);
}

std::shared_ptr<WebTransfer> WebClient::Send(WebRequest request, Callback<WebTransfer&> done) {
  const std::shared_ptr<WebTransfer> transfer(new WebTransfer(std::move(request), std::move(done)));
  ApplyFaults(*transfer);
  if (transfer->wire->leavesAt <= Time::Now()) transfer->wire->pending.emplace(AddressForLog(transfer->address));
  transfers.push_back(transfer);
  return transfer;
}

void WebClient::ApplyFaults(WebTransfer& transfer) {
  const auto fault = std::ranges::find_if(faults, [&](const TestFault& fault) {
    return fault.times > 0 && transfer.address.find(fault.address) != std::string::npos;
  });
  if (fault == faults.end()) return;
  --fault->times;
  transfer.wire->leavesAt = Time::Now() + fault->delay;
  transfer.wire->stall = fault->stall;
  transfer.wire->stallAt = fault->stallAt;
  transfer.wire->drip = fault->drip;
}

void WebClient::Poll() {
  const double now = Time::Now();
  for (const auto& transfer : transfers) {
    if (!transfer->wire) continue;
    WebTransfer::Wire& wire = *transfer->wire;
    if (!wire.easy && wire.leavesAt <= now) {
      if (!wire.pending) wire.pending.emplace(AddressForLog(transfer->address));
      if (transfer->Open(trustedCertificates)) {
        wire.multi = multi;
        curl_multi_add_handle(multi, wire.easy.get());
      } else {
        transfer->wire.reset();
        answered.push_back(transfer);
      }
    } else if (wire.stalled && wire.stalledUntil <= now) {
      wire.stalled = false;
      wire.stall = 0;
      wire.pending.emplace(AddressForLog(transfer->address));
      curl_easy_pause(wire.easy.get(), CURLPAUSE_CONT);
    }
  }

  int count = 0;
  curl_multi_perform(multi, &count);
  while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
    if (message->msg != CURLMSG_DONE) continue;
    WebTransfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    transfer->Close(message->data.result);
    answered.push_back(*std::ranges::find(transfers, transfer, &std::shared_ptr<WebTransfer>::get));
  }
  // A callback may block until another answer has arrived; then this function is called recursively.
  while (!answered.empty()) {
    const std::shared_ptr<WebTransfer> transfer = std::move(answered.front());
    answered.pop_front();
    if (transfer->done) continue;  // aborted by the callback of an earlier one
    transfer->done = true;
    if (!transfer->error.empty()) log::Warning("Web: {}: {}", AddressForLog(transfer->address), transfer->error);
    onAnswered(*transfer);
    transfer->ended.Finish();
    std::exchange(transfer->onDone, {})(*transfer);
  }
  std::erase_if(transfers, [](const auto& transfer) { return transfer->done; });
}

}  // namespace engine
