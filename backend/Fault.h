#pragma once

#include <boost/json/value.hpp>

#include <cstddef>
#include <optional>
#include <string>

namespace httplib {
struct Request;
struct Response;
}  // namespace httplib

namespace backend {

/// A fault that a test has planned for the next requests to a path, with "/control/faults".
struct Fault {
  std::string path;                          // "/gms/privacy/" or "/content/*", without the tier
  std::optional<int> times;                  // none: always
  std::optional<boost::json::value> answer;  // {"status", "headers", "body"} in place of the real one
  std::optional<std::size_t> cutAfter;       // the connection closes after this many bytes of the body
  bool unsized = false;                      // the answer has no Content-Length
  bool refuse = false;                       // the connection closes without an answer
  bool silent = false;                       // no answer comes until the client gives up

  int killAtWrite = 0;  // the number of the write to the store at which the backend is killed

  static Fault From(const boost::json::value& json);

  /// Puts the planned answer in place of the real one.
  void Replace(httplib::Response& response) const;
  /// Cuts, delays or drops an answer that is ready.
  void Spoil(const httplib::Request& request, httplib::Response& response) const;
};

}  // namespace backend
