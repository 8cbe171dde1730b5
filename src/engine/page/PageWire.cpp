#include "engine/page/PageWire.h"

#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdint>
#include <cstring>
#include <iterator>

namespace engine {

PageWire::~PageWire() { close(socket); }

// A message is sent as its length, followed by each text with a terminating zero.
void PageWire::Send(const Message& message) {
  std::string body;
  for (const std::string& text : message) {
    std::ranges::remove_copy(text, std::back_inserter(body), '\0');
    body += '\0';
  }
  const auto length = static_cast<std::uint32_t>(body.size());
  out.append(reinterpret_cast<const char*>(&length), sizeof length).append(body);
  Flush();
}

void PageWire::Flush() {
  if (out.empty()) return;
  const ssize_t sent = send(socket, out.data(), out.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
  if (sent > 0) out.erase(0, static_cast<std::size_t>(sent));
}

std::optional<PageWire::Message> PageWire::Receive() {
  Flush();
  for (char buffer[16384]; !closed;) {
    const ssize_t size = recv(socket, buffer, sizeof buffer, MSG_DONTWAIT);
    if (size < 0 && (errno == EAGAIN || errno == EINTR)) break;
    closed = size <= 0;
    if (!closed) in.append(buffer, static_cast<std::size_t>(size));
  }
  std::uint32_t length = 0;
  if (in.size() < sizeof length) return std::nullopt;
  std::memcpy(&length, in.data(), sizeof length);
  const std::size_t end = sizeof length + length;
  if (in.size() < end) return std::nullopt;
  Message message;
  for (std::size_t at = sizeof length; at < end; at += message.back().size() + 1) message.emplace_back(in.c_str() + at);
  in.erase(0, end);
  return message;
}

bool LiesOn(std::string_view address, std::string_view server) {
  const std::size_t host = server.find("://");
  if (host == server.npos) return false;
  server = server.substr(0, server.find('/', host + 3));
  return address.substr(0, address.find_first_of("/?#", host + 3)) == server;
}

}  // namespace engine
