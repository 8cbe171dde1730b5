#pragma once

#include "Call.h"

#include <functional>
#include <string>
#include <string_view>

namespace backend {

/// Who answers an address. A file in subjects/ keeps its routes as static objects, and the backend finds them.
///
///     const Route feed("GET", "/store/feed", [](Call& call) { call.Answer(call.Sample("feed")); });
struct Route {
  using Handler = std::function<void(Call&)>;

  /// A path that ends in "*" stands for all that begin like it.
  Route(std::string method, std::string path, Handler handler);
  Route(const Route&) = delete;
  Route& operator=(const Route&) = delete;

  std::string method;
  std::string path;
  Handler handler;

  /// The route with the longest fitting path, or none.
  static const Route* Find(std::string_view method, std::string_view path);
};

/// Whether a path is the pattern, or begins like a pattern that ends in "*".
bool Fits(std::string_view pattern, std::string_view path);

}  // namespace backend
