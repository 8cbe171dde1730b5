#pragma once

#include "engine/base/Event.h"
#include "engine/web/WebTransfer.h"

#include <deque>
#include <limits>
#include <memory>
#include <string>
#include <vector>

namespace engine {

/// Sends web requests, many at the same time and without blocking a frame.
///
///     WebClient::Get().Send(WebRequest::Get(address), Bind(this, &Page::OnLoaded));
class WebClient : public Owner {
 public:
  static WebClient& Get();
  WebClient();
  ~WebClient() override;

  /// The answer arrives between two later frames, exactly once, unless the transfer is aborted before.
  std::shared_ptr<WebTransfer> Send(WebRequest request, Callback<WebTransfer&> done = {});

  /// Raised for each answer, before the sender gets it.
  Event<const WebTransfer&> onAnswered;

  /// Faults for tests, in game time.
  struct TestFault {
    std::string address;      // applies to addresses that contain this text
    double delay = 0;         // seconds before the request leaves
    double stall = 0;         // seconds in which nothing moves…
    std::size_t stallAt = 0;  // …after so many bytes of the answer
    double drip = 0;          // seconds from one byte of the answer to the next
    int times = std::numeric_limits<int>::max();
  };
  std::vector<TestFault>& TestFaults() { return faults; }
  /// A file of certificates to trust in place of the system's.
  void SetTrustedCertificates(std::string file) { trustedCertificates = std::move(file); }

 private:
  void Poll();
  void ApplyFaults(WebTransfer& transfer);

  void* multi;                                          // libcurl's handle for all of them
  std::vector<std::shared_ptr<WebTransfer>> transfers;  // unfinished ones, in the order in which they were sent
  std::deque<std::shared_ptr<WebTransfer>> answered;    // finished ones whose answer hasn't been delivered yet
  std::vector<TestFault> faults;
  std::string trustedCertificates;
};

}  // namespace engine
