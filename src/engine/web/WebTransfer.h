#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Task.h"
#include "engine/web/WebRequest.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace engine {

/// A request that is being sent, and its answer. WebClient::Send creates it; it can be read at any time.
class WebTransfer {
 public:
  ~WebTransfer();
  WebTransfer(const WebTransfer&) = delete;
  WebTransfer& operator=(const WebTransfer&) = delete;

  /// Ends it without an answer. Does nothing if it has finished.
  void Abort();
  /// Returns a pointer that aborts the transfer when its last copy is destroyed: for tasks, which may be cancelled
  /// while they wait.
  static std::shared_ptr<WebTransfer> Lease(std::shared_ptr<WebTransfer> transfer);

  bool IsDone() const { return done; }
  /// `co_await transfer->Ended()` waits for the answer, good or bad. An abort cancels the wait.
  Task<> Ended() const { return ended.GetTask(); }

  /// There is no complete answer: no connection, a broken one, an untrusted server, a full disk.
  bool IsNetworkError() const { return networkError; }
  /// The answer is an error (400 and above).
  bool IsHttpError() const { return httpError; }
  /// The reason, for both kinds of errors; empty if there was none.
  const std::string& Error() const { return error; }

  /// From 0 to 1. They increase with every byte, even if the total size is unknown.
  float UploadProgress() const { return uploadProgress; }
  float DownloadProgress() const { return downloadProgress; }
  std::uint64_t BytesReceived() const { return bytesReceived; }

  /// 0 before an answer begins.
  std::int64_t ResponseCode() const { return code; }
  const WebFields& ResponseHeaders() const { return headers; }
  /// Empty if there is no header of this name. Case doesn't matter.
  std::string_view ResponseHeader(std::string_view name) const;
  /// The address that answered, after redirects.
  const std::string& Address() const { return address; }
  std::string_view Text() const { return body; }
  std::span<const std::byte> Bytes() const { return std::as_bytes(std::span(body)); }

 private:
  friend class WebClient;
  struct Wire;
  WebTransfer(WebRequest request, Callback<WebTransfer&> done);

  /// Makes the libcurl handle. False, with the error set, when the request can't be sent as it is.
  bool Open(const std::string& trustedCertificates);
  void Close(int result);
  void Fail(std::string why);

  std::unique_ptr<Wire> wire;  // the connection to libcurl; null after the end
  Callback<WebTransfer&> onDone;
  TaskSource<> ended;
  bool done = false, networkError = false, httpError = false;
  float uploadProgress = 0, downloadProgress = 0;
  std::uint64_t bytesReceived = 0;
  std::int64_t code = 0;
  std::string error, address, body;
  WebFields headers;
};

}  // namespace engine
