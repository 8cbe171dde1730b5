#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The connection between a WebPage and its host, the program that runs WebKit for it. A message is a list of texts;
/// the first is its type. host/PageHost.cpp handles them. Neither side ever waits for the other.
class PageWire {
 public:
  using Message = std::vector<std::string>;

  // The host gets its end of the connection, and the memory that it draws to, as these file descriptors.
  static constexpr int kHostSocket = 3, kHostPixels = 4;
  static constexpr int kLargestSide = 8192;
  static constexpr std::size_t kPixelBytes = std::size_t(kLargestSide) * kLargestSide * 4;  // most of it is never used

  explicit PageWire(int socket) : socket(socket) {}
  ~PageWire();
  PageWire(const PageWire&) = delete;

  void Send(const Message& message);
  /// Returns the next message that has arrived completely. Also continues sending messages that had to wait.
  std::optional<Message> Receive();
  /// Whether the other side has closed the connection.
  bool IsClosed() const { return closed; }
  bool HasUnsent() const { return !out.empty(); }
  void Flush();

 private:
  int socket;
  std::string in, out;
  bool closed = false;
};

/// Whether an address lies on a server such as "https://example.com": the same scheme, the whole host, the same port.
bool LiesOn(std::string_view address, std::string_view server);

}  // namespace engine
