#pragma once

#include <httplib.h>

#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// What differs between the versions of the HTTP library: 0.11 in Debian 12, 0.18 in Debian 13, and 0.41 after it.
namespace backend {

/// A field or a file of a form. It lives as long as the request.
struct FormPart {
  std::string_view name, fileName, contentType, content;
};

#ifdef CPPHTTPLIB_VERSION_NUM  // 0.41

class HttpStream : public httplib::Stream {
 public:
  virtual bool is_writable() const = 0;
  bool wait_readable() const final { return is_readable(); }
  bool wait_writable() const final { return is_writable(); }
  time_t duration() const final { return 0; }  // only clients ask for it
};

inline std::vector<FormPart> PartsOf(const httplib::Request& request) {
  std::vector<FormPart> parts;
  for (const auto& [name, field] : request.form.fields) parts.push_back({name, "", "", field.content});
  for (const auto& [name, file] : request.form.files) {
    parts.push_back({name, file.filename, file.content_type, file.content});
  }
  return parts;
}

#else

using HttpStream = httplib::Stream;

inline std::vector<FormPart> PartsOf(const httplib::Request& request) {
  std::vector<FormPart> parts;
  for (const auto& [name, part] : request.files) {
    parts.push_back({name, part.filename, part.content_type, part.content});
  }
  return parts;
}

#endif

/// Returns what a form has under this name, or an empty text.
inline std::string ContentOf(const httplib::Request& request, std::string_view name) {
  for (const FormPart& part : PartsOf(request)) {
    if (part.name == name) return std::string(part.content);
  }
  return {};
}

class HttpServer : public httplib::Server {
 protected:
  /// Reads a request from the connection and answers it. Returns false if that failed.
  bool Process(HttpStream& connection, bool& isLast, const std::function<void(httplib::Request&)>& onHead) {
    // Version 0.11 asks the connection for its addresses.
    const auto process = [&](auto& server) {
      if constexpr (requires { server.process_request(connection, false, isLast, onHead); }) {
        return server.process_request(connection, false, isLast, onHead);
      } else {
        std::string client, own;
        int clientPort = 0, ownPort = 0;
        connection.get_remote_ip_and_port(client, clientPort);
        connection.get_local_ip_and_port(own, ownPort);
        return server.process_request(connection, client, clientPort, own, ownPort, false, isLast, onHead);
      }
    };
    return process(*this);
  }
};

}  // namespace backend
