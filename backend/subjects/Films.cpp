#include "Backend.h"
#include "ReadFile.h"
#include "Route.h"
#include "engine/files/Files.h"

/// The course's films, which tools/make-films creates.
namespace backend {
namespace {

/// "/films/NAME/FILE". The server cuts out the range that a player asks for.
const Route films("GET", "/films/*", [](Call& call) {
  const std::string name = call.path.substr(std::string_view("/films/").size());
  if (name == "list") return call.Answer(call.Sample("configuration/customGameData"));
  const auto file = engine::Files::Inside(call.backend.options.films, name);
  const auto bytes = file ? ReadFile(*file) : std::nullopt;
  if (!bytes) return call.Answer({{"code", 404}, {"msg", "no such film; tools/make-films makes them"}}, 404);
  call.response.set_content(*bytes, name.ends_with(".m3u8") ? "application/vnd.apple.mpegurl"
                                    : name.ends_with(".ts") ? "video/mp2t"
                                                            : "video/mp4");
});

}  // namespace
}  // namespace backend
