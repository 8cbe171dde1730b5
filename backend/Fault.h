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

/// What goes wrong with the next answers of a path. Set over "/control/faults".
struct Fault {
  std::string path;                          // "/gms/privacy/" or "/content/*", without the tier
  std::optional<int> times;                  // none: always
  std::optional<boost::json::value> answer;  // {"status", "headers", "body"} in place of the real one
  std::optional<std::size_t> cutAfter;       // the connection ends after so many bytes of the body
  bool unsized = false;                      // the answer does not tell its length
  bool refuse = false;                       // the connection ends before there is an answer
  bool silent = false;                       // no answer comes for as long as the client waits

  int killAtWrite = 0;  // the backend is killed at this write to its store

  static Fault From(const boost::json::value& json);

  /// Puts the planned answer in place of the real one.
  void Replace(httplib::Response& response) const;
  /// Cuts, delays or drops an answer that is ready.
  void Spoil(const httplib::Request& request, httplib::Response& response) const;
};

}  // namespace backend
