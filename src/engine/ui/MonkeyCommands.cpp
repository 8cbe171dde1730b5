/*
 * Gives scripts random touches and a loop that repeats moves until an object shows up. Hands
 * writes its moves as script text and PlayMoves parses and plays them, so they run through the
 * same commands as written ones. Monkey asks for the next moves when the last have ended, so each
 * place is picked from what is in the world at that moment.
 */
#include "engine/ui/MonkeyCommands.h"

#include "engine/run/Screen.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/ui/Control.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/ScreenPlace.h"

#include <fmt/format.h>

namespace engine {

// One roll from 0 to 100 picks the move, and each limit ends its share: 40 in 100 are single taps,
// the next 8 triple ones. All three places are drawn first, even if the move needs none, and each
// draw advances the dice.
std::string Hands::NextMoves(bool withBackKey, std::string_view spared) {
  const double what = Between(0, 100);
  const std::string a = Place(spared), b = Place(spared), c = Place(spared);
  if (what < 40) return fmt::format("tap {}", a);
  if (what < 48) return fmt::format("tap {0}\ntap {0}\ntap {0}", a);
  if (what < 64) return fmt::format("drag {} {}", a, b);
  if (what < 70) return fmt::format("fling {} {}", a, b);
  if (what < 76) return fmt::format("hold {} {:.2f}", a, Between(0.3, 1.5));
  if (what < 83) return fmt::format("press {} 1\npress {} 2\nlift 2\nlift 1", a, b);
  // The second touch outlasts the first and ends where that one began.
  if (what < 90) return fmt::format("press {} 1\npress {} 2\nmove {} 1\nlift 1\nmove {} 2\nlift 2", a, b, c, a);
  if (what < 93) return fmt::format("press {}\nmove {}\npause\nlift", a, b);
  if (what < 95) return "pause 5";
  // Rolls from 95 to 97 wait, and so do higher ones without the back key.
  if (what >= 97 && withBackKey) return "key Escape";
  return fmt::format("wait {:.2f}", Between(0.1, 1.5));
}

std::string Hands::Place(std::string_view spared) {
  const Box screen{{0, 0}, Screen::Size()};
  std::vector<Box> targets;
  for (const Collider* collider : World::Get().FindAll<Collider>()) {
    const Box box = collider->WorldBounds();
    const auto low = ScreenPlace::Of(collider->Object(), {box.min, 0}),
               high = ScreenPlace::Of(collider->Object(), {box.max, 0});
    if (collider->IsRunning() && low && high) targets.push_back({*low, *high});
  }
  for (const Control* control : World::Get().FindAll<Control>())
    targets.push_back(ScreenPlace::Around(control->Object()));
  std::erase_if(targets, [&](const Box& box) { return box.Empty() || !screen.Contains(box.Center()); });

  // The 1.4 lets some rolls go past the last target: with 10 targets, those from 10 to 14 aim
  // anywhere on the screen. Without targets, every roll does.
  const double which = Between(0, 1.4) * static_cast<double>(targets.size());
  const auto index = static_cast<std::size_t>(which);
  const Box aim = index < targets.size() ? targets[index] : screen;
  const double x = Between(aim.min.x, aim.max.x), y = Between(aim.min.y, aim.max.y);
  const SceneObject* object = spared.empty() ? nullptr : ObjectSearch::Seen(spared);
  // Tested in whole numbers, as the move will name them. A hit on the spared object draws a new
  // place.
  if (object && ScreenPlace::Around(*object).Contains({std::round(x), std::round(y)})) return Place(spared);
  return fmt::format("{:.0f} {:.0f}", x, y);
}

namespace {

Routine Monkey(ScriptLine line) {
  Hands hands(static_cast<unsigned>(line.Number(1, 1)));
  // The time is checked between moves, so the last one may run past the end.
  const double start = Time::UnscaledNow(), seconds = line.Number(0);
  const std::string spared = line.Has(2) ? line.Text(2) : "";
  // Leaving a page and coming back would hide what the touches have broken, so the back key is only used at the start.
  while (Time::UnscaledNow() < start + seconds)
    co_await PlayMoves(hands.NextMoves(Time::UnscaledNow() < start + seconds / 4, spared));
}

/// Plays a command. If that is impossible now, adds the reason to `refused`.
Routine Try(std::string move, std::shared_ptr<std::string> refused) {
  try {
    co_await PlayMoves(move);
  } catch (const ScriptError& error) {
    *refused += fmt::format("\n  {}: {}", move, error.what());
  }
}

Routine RepeatUntil(ScriptLine line) {
  constexpr double patience = 120;
  const std::span moves = std::span(line.arguments).subspan(1);
  for (const std::string& move : moves) Script::Parse(move, "until");  // a misspelt command must fail at once

  const double end = Time::UnscaledNow() + patience;
  while (!ObjectSearch::Seen(line.Text(0))) {
    // Begun anew in each round, so that the final error lists the refusals of the last round only.
    const auto refused = std::make_shared<std::string>();
    for (const std::string& move : moves) {
      if (ObjectSearch::Seen(line.Text(0))) co_return;
      co_await Try(move, refused);
    }
    // Checked after a whole round, so a slow round can exceed the patience.
    if (Time::UnscaledNow() > end)
      throw ScriptError(fmt::format("these moves didn't lead there in {} s{}", patience, *refused));
    co_await Seconds(0.25);
  }
}

}  // namespace

// The whole text is parsed before the first move plays, and the script lives in the routine for as
// long as its lines are being played.
Routine PlayMoves(std::string moves) {
  const Script script = Script::Parse(moves, "moves");
  for (const ScriptLine& move : script.Lines()) co_await ScriptCommands::Find(move.command)->play(move);
}

// The routines read their arguments by position, so the order in these usage texts must match
// theirs.
void AddMonkeyCommands() {
  ScriptCommands::Add(
      {"monkey", "SECONDS [SEED] [OBJECT]", "random touches, back keys and pauses; OBJECT is never touched", Monkey});
  ScriptCommands::Add({"until", "OBJECT MOVE…",
                       "repeats the quoted commands, skipping impossible ones, until it is on the screen",
                       RepeatUntil});
}

}  // namespace engine
