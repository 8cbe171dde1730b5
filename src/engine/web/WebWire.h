#pragma once

#include "engine/scene/World.h"
#include "engine/web/WebTransfer.h"

#include <curl/curl.h>

#include <memory>
#include <optional>

namespace engine {

/// The libcurl side of a running transfer. Only for the files in this folder.
struct WebTransfer::Wire {
  template <auto free>
  struct Free {
    template <class T>
    void operator()(T* handle) const {
      free(handle);
    }
  };

  explicit Wire(WebRequest request) : request(std::move(request)) {}
  ~Wire();

  WebRequest request;
  std::unique_ptr<CURL, Free<curl_easy_cleanup>> easy;
  std::unique_ptr<curl_slist, Free<curl_slist_free_all>> headers;
  std::unique_ptr<curl_mime, Free<curl_mime_free>> form;
  void* multi = nullptr;  // libcurl's handle for all transfers, while this one is added to it
  char message[CURL_ERROR_SIZE] = "";
  std::string statusLine;
  bool headersEnded = false;
  std::size_t headBytes = 0;
  int file = -1;
  std::uint64_t held = 0;  // bytes that the file already has from an earlier attempt
  std::string brokenOff;   // why we aborted the transfer

  std::optional<World::Pending> pending;  // empty while a test delays the transfer on purpose

  // The faults that a test has set, in game time.
  double leavesAt = 0;
  double stall = 0;
  std::size_t stallAt = 0;
  double drip = 0;
  std::size_t dripped = 0;
  double stalledUntil = 0;
  bool stalled = false;

  /// Sets the headers to send. Returns false if a header contains characters that could inject another one.
  bool AddHeaders();
  void AddBody();
  bool WriteFile(const char* bytes, std::size_t size, bool append);
  /// Returns 0, which ends the transfer.
  std::size_t BreakOff(std::string why);

  // Callbacks for libcurl.
  static std::size_t OnHeader(char* bytes, std::size_t, std::size_t size, void* self);
  static std::size_t OnBody(char* bytes, std::size_t, std::size_t size, void* self);
  static int OnProgress(void* self, curl_off_t toCome, curl_off_t, curl_off_t toSend, curl_off_t sent);
};

}  // namespace engine
