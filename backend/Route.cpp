#include "Route.h"

#include <utility>
#include <vector>

namespace backend {
namespace {

std::vector<const Route*>& Routes() {
  static std::vector<const Route*> routes;
  return routes;
}

}  // namespace

Route::Route(std::string method, std::string path, Handler handler)
    : method(std::move(method)), path(std::move(path)), handler(std::move(handler)) {
  Routes().push_back(this);
}

const Route* Route::Find(std::string_view method, std::string_view path) {
  const Route* best = nullptr;
  for (const Route* route : Routes()) {
    if (route->method != method || !Fits(route->path, path)) continue;
    if (!best || route->path.size() > best->path.size()) best = route;
  }
  return best;
}

bool Fits(std::string_view pattern, std::string_view path) {
  if (!pattern.ends_with('*')) return pattern == path;
  pattern.remove_suffix(1);
  return path.starts_with(pattern);
}

}  // namespace backend
