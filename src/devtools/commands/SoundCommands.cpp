#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "sound/GeneralUISoundPlayer.h"

#include <fmt/format.h>

#include <algorithm>

using engine::Routine;
using engine::ScriptError;
using engine::ScriptLine;
using engine::Time;

namespace Inkleaf {
namespace {

/// Returns whether a sound is playing. Accepts a SoundPlayer's name for it, or the path or name of its clip.
bool IsHeard(const std::string& sound) {
  engine::World& world = engine::World::Get();
  const auto knows = [&](const SoundPlayer* player) { return player->IsSoundPlaying(sound); };
  const auto plays = [&](const engine::AudioSource* source) {
    return source->clip && source->IsPlaying() && (source->clip.Path() == sound || source->clip.Name() == sound);
  };
  return std::ranges::any_of(world.FindAll<SoundPlayer>(), knows) ||
         std::ranges::any_of(world.FindAll<engine::AudioSource>(), plays);
}

Routine Hear(ScriptLine line) {
  const double limit = line.Number(1, 1);
  if (!co_await engine::Until([&line] { return IsHeard(line.Text(0)); }, limit, &Time::Real)) {
    throw ScriptError(fmt::format("expected to hear it within {} s", limit));
  }
}

Routine Play(ScriptLine line) {
  GeneralUISoundPlayer& player = GeneralUISoundPlayer::Instance();
  player.PlayUISound(line.Text(0), true);
  if (!player.IsSoundPlaying(line.Text(0))) throw ScriptError("the interface has no such sound");
  co_return;
}

Routine Stop(ScriptLine line) {
  if (!IsHeard(line.Text(0))) throw ScriptError("it isn't playing");
  GeneralUISoundPlayer::Instance().StopUISound(line.Text(0));
  co_return;
}

}  // namespace

void AddSoundCommands() {
  using engine::ScriptCommands;
  ScriptCommands::Add(
      {"hear", "SOUND [SECONDS]", "waits until a sound of this name plays; fails after SECONDS (1)", Hear});
  ScriptCommands::Add({"play", "SOUND", "plays a sound of the interface, or restarts it", Play});
  ScriptCommands::Add({"stop", "SOUND", "stops a sound of the interface, which may fade out", Stop});
}

}  // namespace Inkleaf
