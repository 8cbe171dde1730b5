#pragma once

#include <boost/json/value.hpp>
#include <httplib.h>

#include <string>
#include <string_view>

namespace backend {

class Backend;

/// One request with its answer. Calls are answered one at a time, so that a route may read and write
/// the store without a thought of the others.
struct Call {
  const httplib::Request& request;
  httplib::Response& response;
  Backend& backend;
  std::string path;  // without the tier
  std::string tier;  // "production", "preview" or "staging"

  /// "/edition/update" of a path that begins so. That edition then changes the samples, and Address() has it too.
  static std::string_view EditionPart(std::string_view path);

  /// What the client calls this backend: "http://127.0.0.1:8080".
  std::string Address() const;

  /// NAME.json of backend/data/, changed by NAME.VARIANT.json if there is one, then by the edition and by what a test
  /// set.
  /// "{backend}" in its texts becomes Address(). Null when there is none.
  boost::json::value Sample(const std::string& name, const std::string& variant = {}) const;

  /// The body as JSON. Throws when it is none, which answers the call with 400.
  boost::json::value Body() const;

  void Answer(const boost::json::value& value, int status = 200) const;
};

}  // namespace backend
