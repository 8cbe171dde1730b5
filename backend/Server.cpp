#include "Server.h"

#include <arpa/inet.h>
#include <boost/json/object.hpp>
#include <boost/json/serialize.hpp>
#include <fmt/format.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <optional>
#include <thread>
#include <utility>

namespace backend {
namespace {

using Clock = std::chrono::steady_clock;

constexpr std::size_t kMostConnections = 256;
constexpr std::size_t kLargestHead = 64 << 10;  // the first line of a request, and its headers
constexpr std::size_t kLargestBody = 8 << 20;   // more than any route takes
// In milliseconds. A client may be busy between connecting and its first request, for instance while its window opens.
constexpr int kUntilRequest = 10'000, kUntilNextBytes = 5'000;

/// Returns whether the request comes from the application or from our own pages. A browser lets any web page call this
/// machine, even under the page's own host name.
bool IsOurs(const httplib::Request& request) {
  const auto names = {fmt::format("127.0.0.1:{}", request.local_port), fmt::format("localhost:{}", request.local_port)};
  const auto isOurs = [&](const std::string& host) { return std::ranges::find(names, host) != names.end(); };
  const std::string origin = request.get_header_value("Origin");
  // For a picture or script in a foreign page, browsers send this header instead of Origin. It is "none" if the user
  // has opened the address.
  const std::string site = request.get_header_value("Sec-Fetch-Site");
  return isOurs(request.get_header_value("Host")) && (site.empty() || site == "same-origin" || site == "none") &&
         (!request.has_header("Origin") || (origin.starts_with("http://") && isOurs(origin.substr(7))));
}

/// Returns null if the size is unknown. The library keeps the whole body in memory, and only applies its limit to
/// uncompressed bodies with a Content-Length.
std::optional<std::size_t> SizeOfBody(const httplib::Request& request) {
  if (request.has_header("Transfer-Encoding") || request.has_header("Content-Encoding")) return std::nullopt;
  if (request.has_header("Content-Length")) {
    return std::strtoull(request.get_header_value("Content-Length").c_str(), nullptr, 10);
  }
  return request.method == "GET" || request.method == "HEAD" ? std::optional(0) : std::nullopt;
}

std::string Refusal(int status, std::string_view why) {
  return boost::json::serialize(boost::json::object{{"code", status}, {"msg", why}});
}

httplib::Server::HandlerResponse Refuse(httplib::Response& response, int status, std::string_view why) {
  response.status = status;
  response.set_content(Refusal(status, why), "application/json");
  return httplib::Server::HandlerResponse::Handled;
}

}  // namespace

class Server::Connection : public HttpStream {
 public:
  /// The connection of the current thread.
  static thread_local Connection* current;

  explicit Connection(int socket) : handle(socket) {}
  ~Connection() override { close(handle); }
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  bool AwaitRequest() {
    waitsSince = Clock::now();
    unread = kLargestHead;
    isHandled = false;
    return begin < end || Await(POLLIN, kUntilRequest);
  }
  void AwaitBody(std::optional<std::size_t> size) { unread = size.value_or(std::string::npos); }
  void Handle() { isHandled = true; }
  /// Returns whether the connection can take another request. Unread bytes of a body would be taken for the next
  /// request, and a foreign page can choose them.
  bool GoesOn() const { return isHandled && unread == 0; }

  /// Returns since when the server waits for the client; null while a request is handled and after End.
  std::optional<Clock::time_point> WaitsSince() const {
    return isWaiting && !isEnded ? std::optional(waitsSince.load()) : std::nullopt;
  }
  void End() {
    shutdown(handle, SHUT_RDWR);
    isEnded = true;
  }

  bool is_readable() const override { return begin < end || Await(POLLIN, kUntilNextBytes); }
  bool is_writable() const override { return Await(POLLOUT, kUntilNextBytes); }

  ssize_t read(char* bytes, std::size_t size) override {
    if (unread == 0) return -1;
    if (begin == end) {
      const ssize_t came = is_readable() ? recv(handle, buffer, sizeof buffer, 0) : -1;
      if (came <= 0) return came;
      begin = 0, end = came;
    }
    size = std::min({size, unread, end - begin});
    std::memcpy(bytes, buffer + begin, size);
    begin += size, unread -= size;
    return static_cast<ssize_t>(size);
  }
  ssize_t write(const char* bytes, std::size_t size) override {
    return is_writable() ? send(handle, bytes, size, MSG_NOSIGNAL | MSG_DONTWAIT) : -1;
  }

  void get_remote_ip_and_port(std::string& ip, int& port) const override { ReadAddress(getpeername, ip, port); }
  void get_local_ip_and_port(std::string& ip, int& port) const override { ReadAddress(getsockname, ip, port); }
  socket_t socket() const override { return handle; }

 private:
  bool Await(short event, int milliseconds) const {
    pollfd wanted{handle, event, 0};
    isWaiting = true;
    const int ready = poll(&wanted, 1, milliseconds);
    isWaiting = false;
    return ready > 0;
  }
  void ReadAddress(decltype(getpeername) ask, std::string& ip, int& port) const {
    sockaddr_in address{};
    socklen_t size = sizeof address;
    if (ask(handle, reinterpret_cast<sockaddr*>(&address), &size) != 0) return;
    char text[INET_ADDRSTRLEN] = "";
    ip = inet_ntop(AF_INET, &address.sin_addr, text, sizeof text);
    port = ntohs(address.sin_port);
  }

  const int handle;
  char buffer[4096];
  std::size_t begin = 0, end = 0;  // the unread part of the buffer
  std::size_t unread = 0;          // how many bytes the current request may still have
  bool isHandled = false;
  bool isEnded = false;  // guarded by Server::mutex
  mutable std::atomic<bool> isWaiting = false;
  std::atomic<Clock::time_point> waitsSince = Clock::now();
};

thread_local Server::Connection* Server::Connection::current = nullptr;

Server::Server(Handler handler) {
  const auto handle = [handler = std::move(handler)](const httplib::Request& request, httplib::Response& response) {
    Connection::current->Handle();
    handler(request, response);
  };
  Get(".*", handle).Post(".*", handle).Put(".*", handle).Delete(".*", handle);
  set_payload_max_length(kLargestBody);
  set_keep_alive_timeout(kUntilRequest / 1000);  // only announced to clients: AwaitRequest applies it
  set_keep_alive_max_count(1'000'000);
  // Prevents clickjacking: a foreign page could show ours invisibly, so that a parent taps our buttons.
  set_default_headers({{"Content-Security-Policy", "frame-ancestors 'none'"}});
  set_pre_routing_handler([](const httplib::Request& request, httplib::Response& response) {
    if (!IsOurs(request)) return Refuse(response, 403, "only our own pages may ask this");
    if (!SizeOfBody(request)) return Refuse(response, 411, "a body comes with its length, and not packed");
    return HandlerResponse::Unhandled;
  });
  set_post_routing_handler([](const httplib::Request& request, httplib::Response& response) {
    if (Connection::current->GoesOn()) {
      // Version 0.41 of the library would also close the connection after every error.
      if (request.get_header_value("Connection") != "close") response.headers.erase("Connection");
      return;
    }
    response.headers.erase("Keep-Alive");
    response.headers.erase("Connection");
    response.set_header("Connection", "close");
  });
  set_tcp_nodelay(true);
}

Server::~Server() = default;

int Server::Open(int port) {
  if (port == 0) {
    port = bind_to_any_port("127.0.0.1");
  } else if (!bind_to_port("127.0.0.1", port)) {
    return -1;
  }
  // The library's queue holds five connections, but the application opens dozens at once, and each that doesn't fit is
  // delayed by a second.
  ::listen(svr_sock_, SOMAXCONN);
  return port;
}

void Server::Serve() {
  while (true) {
    const int socket = accept4(svr_sock_, nullptr, nullptr, SOCK_CLOEXEC);
    if (socket >= 0) {
      Accept(socket);
      continue;
    }
    const bool isFull = errno == EMFILE || errno == ENFILE;
    std::unique_lock lock(mutex);
    if (isFull && MakeRoom(lock)) continue;
    lock.unlock();
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
}

void Server::Accept(int socket) {
  std::unique_lock lock(mutex);
  const bool hasRoom = connections.size() < kMostConnections || MakeRoom(lock);
  const auto connection = connections.emplace(connections.end(), socket);
  try {
    if (!hasRoom) throw std::system_error(std::make_error_code(std::errc::too_many_files_open));
    std::thread([this, connection] {
      Answer(*connection);
      const std::lock_guard lock(mutex);
      connections.erase(connection);
      hasLeft.notify_one();
    }).detach();
  } catch (const std::system_error&) {  // also thrown if no thread can be started
    const std::string body = Refusal(503, "too many ask at the same time");
    connection->httplib::Stream::write(
        fmt::format("HTTP/1.1 503 Service Unavailable\r\nContent-Type: application/json\r\nContent-Length: {}\r\n"
                    "Connection: close\r\n\r\n{}",
                    body.size(), body));
    connections.erase(connection);
  }
}

void Server::Answer(Connection& connection) {
  Connection::current = &connection;
  const auto onHead = [&](httplib::Request& request) {
    connection.AwaitBody(SizeOfBody(request));
    // Each range would take as much memory as the whole file, and players only request one.
    if (request.ranges.size() > 1) request.ranges.clear();
  };
  bool isLast = false;
  while (!isLast && connection.AwaitRequest() && Process(connection, isLast, onHead) && connection.GoesOn()) {
  }
}

bool Server::MakeRoom(std::unique_lock<std::mutex>& lock) {
  Connection* longest = nullptr;
  auto earliest = Clock::time_point::max();
  for (Connection& connection : connections) {
    const auto since = connection.WaitsSince();
    if (since && *since < earliest) longest = &connection, earliest = *since;
  }
  if (!longest) return false;
  longest->End();
  // The closed connection's thread ends soon. Wait for it only if many such threads are still there.
  return hasLeft.wait_for(lock, std::chrono::seconds(1), [&] { return connections.size() < 2 * kMostConnections; });
}

}  // namespace backend
