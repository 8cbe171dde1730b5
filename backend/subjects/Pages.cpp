#include "Backend.h"
#include "Route.h"

#include <fstream>
#include <sstream>

/// The web pages that the records lead to.
namespace backend {
namespace {

const Route pages("GET", "/pages/*", [](Call& call) {
  const std::string name = call.path.substr(std::string_view("/pages/").size());
  std::ifstream file;
  if (name.find('/') == std::string::npos) file.open(call.backend.options.data / "pages" / name);
  if (!file) {
    call.Answer({{"code", 404}, {"msg", "no such page"}}, 404);
    return;
  }
  std::ostringstream text;
  text << file.rdbuf();
  call.response.set_content(text.str(), name.ends_with(".css") ? "text/css" : "text/html; charset=utf-8");
});

}  // namespace
}  // namespace backend
