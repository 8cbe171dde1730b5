#include "devtools/commands/Commands.h"
#include "engine/fields/Enum.h"
#include "engine/run/ScriptCommands.h"
#include "video/player/ZMStreamVideoController.h"

namespace Inkleaf {

using namespace engine;

namespace {

bool Holds(const ScriptLine& line, const ZMStreamVideoController& player) {
  const std::string& what = line.Text(0);
  if (what == "at") return std::abs(player.GetCurrentVideoTimeInSeconds() - line.Number(1)) < 0.1;
  if (what == "is") return EnumName(player.State()) == line.Text(1);
  if (what == "lines") return player.MediaPlayer().Size().y == line.Number(1);
  throw ScriptError("expected at, is or lines, got " + what);
}

Routine Film(ScriptLine line) {
  const double limit = line.Number(2, 40);
  const auto holds = [line] {
    const auto* player = World::Get().Find<ZMStreamVideoController>();
    return player && Holds(line, *player);
  };
  if (co_await Until(holds, limit, &Time::UnscaledNow)) co_return;
  const auto* player = World::Get().Find<ZMStreamVideoController>();
  if (!player) throw ScriptError("there is no film");
  throw ScriptError(fmt::format("expected it within {} s, but the film is {} at {:.2f} s with {} lines", limit,
                                EnumName(player->State()), player->GetCurrentVideoTimeInSeconds(),
                                player->MediaPlayer().Size().y));
}

Routine Narrow(ScriptLine line) {
  World::Get().Part<VideoPlayer::TestFaults>().mostLines = line.Number(0, std::numeric_limits<int>::max());
  co_return;
}

}  // namespace

void AddFilmCommands() {
  ScriptCommands::Add({"film", "WHAT VALUE [SECONDS]",
                       "waits for a film: at 10, is Paused, lines 360; fails after SECONDS (40)", Film});
  ScriptCommands::Add(
      {"narrow", "[LINES]", "makes the network too slow for films with more LINES; alone, restores it", Narrow});
}

}  // namespace Inkleaf
