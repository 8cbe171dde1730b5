/*
 * Gives static access to the developer console and passes changes of its visibility on to
 * listeners. The list belongs to the world and subscribes to the console when it is constructed,
 * which is before the first listener is added.
 */
#include "framework/testmode/ZMConsole.h"

#include "engine/base/Ref.h"
#include "framework/proxies/ZMBaseProxyManager.h"

#include <algorithm>

namespace ZM::Base {
namespace {

using Listener = engine::Ref<ZMConsole::IZMConsoleListener>;

struct DeveloperConsole : ZMBaseProxyManager<DeveloperConsole, IZMDeveloperConsole> {};

struct Listeners : engine::Owner {
  std::vector<Listener> all;

  Listeners() { DeveloperConsole::Instance().OnVisibilityChanged.Add(this, &Listeners::Tell); }

  void Tell(bool isVisible) {
    // Works on a copy, so a listener may register or unregister others during the call; such
    // changes count from the next one. References that have become empty are skipped.
    for (std::vector<Listener> left = all; !left.empty(); left.pop_back()) {
      if (left.back()) left.back()->HandleOnConsoleToggled(isVisible);
    }
  }
};

std::vector<Listener>& ConsoleListeners() { return engine::World::Get().Part<Listeners>().all; }

}  // namespace

void ZMConsole::Toggle(bool isVisible) {
  IZMDeveloperConsole& console = DeveloperConsole::Instance();
  // A repeated request does nothing, so the console isn't loaded twice.
  if (isVisible == console.IsLoaded()) return;
  if (isVisible) {
    console.Load();
  } else {
    console.Unload();
  }
}

bool ZMConsole::IsVisible() { return DeveloperConsole::Instance().IsVisible(); }
bool ZMConsole::IsVisibleAndMaximized() { return IsVisible() && DeveloperConsole::Instance().IsMaximized(); }

void ZMConsole::RegisterListener(IZMConsoleListener& listener) {
  auto& all = ConsoleListeners();
  // Registering again adds no second entry and keeps the earlier position in the calling order.
  if (std::ranges::find(all, &listener, &Listener::Get) == all.end()) all.emplace_back(&listener);
}

void ZMConsole::UnregisterListener(const IZMConsoleListener& listener) {
  std::erase_if(ConsoleListeners(), [&](const Listener& one) { return one == &listener; });
}

}  // namespace ZM::Base
