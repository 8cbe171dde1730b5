#include "Fault.h"

#include <httplib.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace backend {
namespace {

/// The HTTP library hides its sockets, so this searches for the one that is connected to the request's port.
int SocketOf(const httplib::Request& request) {
  for (int candidate = 3; candidate < 4096; ++candidate) {
    sockaddr_in peer{}, own{};
    socklen_t size = sizeof peer, ownSize = sizeof own;
    if (getpeername(candidate, reinterpret_cast<sockaddr*>(&peer), &size) != 0) continue;
    if (getsockname(candidate, reinterpret_cast<sockaddr*>(&own), &ownSize) != 0) continue;
    if (ntohs(peer.sin_port) == request.remote_port && ntohs(own.sin_port) == request.local_port) return candidate;
  }
  return -1;
}

}  // namespace

Fault Fault::From(const boost::json::value& json) {
  constexpr std::string_view known[] = {"path",    "times",  "answer", "cutAfter",
                                        "unsized", "refuse", "silent", "killAtWrite"};
  const auto& fields = json.as_object();
  for (const auto& field : fields) {
    if (std::ranges::find(known, std::string_view(field.key())) == std::end(known)) {
      throw std::invalid_argument("a fault has no field \"" + std::string(field.key()) + "\"");
    }
  }
  Fault fault;
  fault.path = fields.at("path").as_string();
  if (const auto* times = fields.if_contains("times")) fault.times = times->to_number<int>();
  if (const auto* answer = fields.if_contains("answer")) fault.answer = *answer;
  if (const auto* bytes = fields.if_contains("cutAfter")) fault.cutAfter = bytes->to_number<std::size_t>();
  if (const auto* unsized = fields.if_contains("unsized")) fault.unsized = unsized->as_bool();
  if (const auto* refuse = fields.if_contains("refuse")) fault.refuse = refuse->as_bool();
  if (const auto* silent = fields.if_contains("silent")) fault.silent = silent->as_bool();
  if (const auto* write = fields.if_contains("killAtWrite")) fault.killAtWrite = write->to_number<int>();
  return fault;
}

void Fault::Replace(httplib::Response& response) const {
  const auto& fields = answer->as_object();
  const auto* status = fields.if_contains("status");
  response.status = status ? status->to_number<int>() : 200;
  if (const auto* headers = fields.if_contains("headers")) {
    for (const auto& [name, value] : headers->as_object()) response.set_header(name, value.as_string().c_str());
  }
  const auto* body = fields.if_contains("body");
  const std::string type = response.get_header_value("Content-Type");
  response.set_content(body ? std::string(body->as_string()) : std::string(), type.empty() ? "text/plain" : type);
}

void Fault::Spoil(const httplib::Request& request, httplib::Response& response) const {
  if (silent) {
    pollfd client{SocketOf(request), POLLRDHUP};
    poll(&client, 1, -1);
    return;
  }
  if (refuse) {
    // A client may repeat the request by itself if a reused connection closes without any bytes. An incomplete header
    // prevents that.
    const int socket = SocketOf(request);
    constexpr std::string_view broken = "HTTP/1.1 200 OK\r\nContent-";
    (void)!send(socket, broken.data(), broken.size(), MSG_NOSIGNAL);
    shutdown(socket, SHUT_RDWR);
    return;
  }
  if (!cutAfter && !unsized) return;

  auto body = std::make_shared<std::string>(std::move(response.body));
  response.body.clear();
  const std::string type = response.get_header_value("Content-Type");
  response.headers.erase("Content-Type");
  if (unsized) {
    response.set_chunked_content_provider(type, [body, cut = cutAfter](std::size_t offset, httplib::DataSink& sink) {
      const std::size_t end = std::min(body->size(), cut.value_or(body->size()));
      const std::size_t size = std::min<std::size_t>(end - offset, 64 * 1024);
      if (size > 0) return sink.write(body->data() + offset, size);
      if (cut && *cut < body->size()) return false;
      sink.done();
      return true;
    });
  } else {
    response.set_content_provider(
        body->size(), type,
        [body, left = *cutAfter](std::size_t offset, std::size_t length, httplib::DataSink& sink) mutable {
          const std::size_t size = std::min(length, left);
          left -= size;
          return size > 0 && sink.write(body->data() + offset, size);
        });
  }
}

}  // namespace backend
