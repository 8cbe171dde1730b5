#include "engine/ui/SightCommands.h"

#include "engine/run/PageChange.h"
#include "engine/run/ScriptCommands.h"
#include "engine/run/ShownText.h"
#include "engine/scene/Time.h"
#include "engine/ui/ObjectSearch.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace engine {
namespace {

Routine See(ScriptLine line) {
  const std::string& name = line.Text(0);
  const double limit = line.Number(1, 10);
  const double end = Time::Real() + limit;
  while (!ObjectSearch::Seen(name) || !PageChange::Running().empty()) {
    if (Time::Real() >= end) {
      const auto changes = PageChange::Running();
      throw ScriptError(fmt::format("expected it on the screen within {} s: {}", limit,
                                    ObjectSearch::Seen(name)
                                        ? fmt::format("{} is still running", fmt::join(changes, ", "))
                                        : ObjectSearch::WhyUnseen(name)));
    }
    co_await NextFrame();
  }
}

Routine Gone(ScriptLine line) {
  const double limit = line.Number(1, 0);
  const double end = Time::Real() + limit;
  while (const SceneObject* seen = ObjectSearch::Seen(line.Text(0))) {
    if (Time::Real() >= end) throw ScriptError(fmt::format("{} is on the screen after {} s", seen->Path(), limit));
    co_await NextFrame();
  }
}

Routine Hops(ScriptLine line) {
  const Ref<SceneObject> object = &ObjectSearch::NeedSeen(line.Text(0));
  const double limit = line.Number(1, 10), end = Time::Real() + limit;
  const auto height = [&object] { return object->transform.LocalPosition().y; };
  for (float lowest = height(); height() < lowest + 0.1f; lowest = std::min(lowest, height())) {
    if (Time::Real() >= end) throw ScriptError(fmt::format("{} didn't rise within {} s", object->Path(), limit));
    co_await NextFrame();
  }
}

Routine ShowsText(ScriptLine line) {
  const SceneObject& object = ObjectSearch::NeedSeen(line.Text(0));
  const auto shown = object.GetAllBelow<ShownText>();
  if (shown.empty()) throw ScriptError(fmt::format("{} shows no text at all", object.Path()));
  std::vector<std::string> texts;
  for (const ShownText* one : shown) texts.push_back(one->TextOnScreen());
  if (std::ranges::find(texts, line.Text(1)) == texts.end()) {
    throw ScriptError(fmt::format("it shows \"{}\"", fmt::join(texts, "\", \"")));
  }
  co_return;
}

}  // namespace

void AddSightCommands() {
  ScriptCommands::Add({"see", "OBJECT [SECONDS]",
                       "waits until it is on the screen and no page is changing; fails after SECONDS (10)", See});
  ScriptCommands::Add(
      {"gone", "OBJECT [SECONDS]", "waits until it isn't on the screen; fails after SECONDS (0)", Gone});
  ScriptCommands::Add({"hops", "OBJECT [SECONDS]", "waits until it hops; fails after SECONDS (10)", Hops});
  ScriptCommands::Add({"text", "OBJECT TEXT", "fails unless it shows this text", ShowsText});
}

}  // namespace engine
