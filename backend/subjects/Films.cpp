#include "Backend.h"
#include "Route.h"

#include <fstream>
#include <sstream>

/// The course's films, as tools/make-films has made them.
namespace backend {
namespace {

/// "/films/NAME/FILE". The server cuts out the range that a player asks for.
const Route films("GET", "/films/*", [](Call& call) {
  const std::string name = call.path.substr(std::string_view("/films/").size());
  if (name == "list") return call.Answer(call.Sample("configuration/customGameData"));
  std::ifstream file;
  if (name.find("..") == std::string::npos && !name.starts_with('/')) file.open(call.backend.options.films / name);
  if (!file) return call.Answer({{"code", 404}, {"msg", "no such film; tools/make-films makes them"}}, 404);
  std::ostringstream bytes;
  bytes << file.rdbuf();
  call.response.set_content(bytes.str(), name.ends_with(".m3u8") ? "application/vnd.apple.mpegurl"
                                         : name.ends_with(".ts") ? "video/mp2t"
                                                                 : "video/mp4");
});

}  // namespace
}  // namespace backend
