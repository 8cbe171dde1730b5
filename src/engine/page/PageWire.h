#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The line between a WebPage and its host, the program that runs WebKit for it. A message is a list of texts, of
/// which the first says what it is about; host/PageHost.cpp answers them. Neither side ever waits for the other.
class PageWire {
 public:
  using Message = std::vector<std::string>;

  // The host finds its end of the line, and the memory into which it draws, as these files.
  static constexpr int kHostSocket = 3, kHostPixels = 4;
  static constexpr int kLargestSide = 8192;
  static constexpr std::size_t kPixelBytes = std::size_t(kLargestSide) * kLargestSide * 4;  // mostly never touched

  explicit PageWire(int socket) : socket(socket) {}
  ~PageWire();
  PageWire(const PageWire&) = delete;

  void Send(const Message& message);
  /// The next one that has come in whole. It also sends on what the line had no room for.
  std::optional<Message> Receive();
  /// The other side is gone.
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
