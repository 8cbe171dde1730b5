#pragma once

#include "Call.h"

#include <functional>
#include <string>
#include <string_view>

namespace backend {

/// The handler for an address. Each file in subjects/ defines its routes as static objects, which register themselves.
///
///     const Route feed("GET", "/store/feed", [](Call& call) { call.Answer(call.Sample("feed")); });
struct Route {
  using Handler = std::function<void(Call&)>;

  /// A path that ends in "*" matches all paths with this beginning.
  Route(std::string method, std::string path, Handler handler);
  Route(const Route&) = delete;
  Route& operator=(const Route&) = delete;

  std::string method;
  std::string path;
  Handler handler;

  /// Returns the route with the longest matching path, or null.
  static const Route* Find(std::string_view method, std::string_view path);
};

/// Returns whether the pattern, which may end in "*", matches the path.
bool Fits(std::string_view pattern, std::string_view path);

}  // namespace backend
