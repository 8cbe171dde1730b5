#pragma once

#include "support/BackendProcess.h"

#include <boost/json.hpp>
#include <httplib.h>

#include <string>

/// Speaks to the backend as a signed-in application does.
struct Caller {
  std::string address;  // the backend's
  std::string token;
  std::string language = "English";

  httplib::Headers Headers() const {
    httplib::Headers headers = {{"Language", language}};
    if (!token.empty()) headers.emplace("Authorization", token);
    return headers;
  }
  httplib::Result Get(const std::string& path) const { return httplib::Client(address).Get(path, Headers()); }
  httplib::Result Post(const std::string& path, const boost::json::value& body) const {
    return httplib::Client(address).Post(path, Headers(), boost::json::serialize(body), "application/json");
  }
  httplib::Result Upload(const std::string& bytes) const {
    return httplib::Client(address).Post("/s/zmf/upload", Headers(), {{"file", bytes, "voice.mp3", "audio/mpeg"}});
  }
};

inline boost::json::value Json(const httplib::Result& answer) {
  return answer ? boost::json::parse(answer->body) : boost::json::value();
}
inline int CodeOf(const httplib::Result& answer) {
  const boost::json::value json = Json(answer);
  return json.is_object() ? json.at("code").to_number<int>() : -1;
}
