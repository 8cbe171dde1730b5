#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/ui/MonkeyCommands.h"
#include "engine/ui/ScreenPlace.h"
#include "ui-services/lock/ZMParentsLockChinaEasy.h"
#include "ui-services/lock/ZMParentsLockChinaHard.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/lock/ZMParentsLockYearOfBirth.h"

#include <fmt/format.h>

namespace Inkleaf {
namespace {

using namespace engine;

std::string Middle(const Component& of) {
  const glm::vec2 middle = ScreenPlace::Around(of.Object()).Center();
  return fmt::format("{:.0f} {:.0f}", middle.x, middle.y);
}

/// Returns the move that passes the lock, or one wrong answer.
std::string Move(const ZMParentsLockBase& lock, bool rightly) {
  const auto key = [&lock](auto isWanted) -> std::string {
    for (const auto* one : lock.Object().GetAllBelow<ZMParentsLockChinaHardKeyPad>()) {
      if (isWanted(one->Number)) return "tap " + Middle(*one) + "\n";
    }
    throw ScriptError("the lock has no such number");
  };
  if (const auto* easy = dynamic_cast<const ZMParentsLockChinaEasy*>(&lock)) {
    const Box way = Rectangle::Of(*easy->slider->handle).Outer()->WorldBox();
    return fmt::format("drag {} {:.0f} {:.0f}", Middle(*easy->slider->handle), rightly ? way.max.x : way.Center().x + 9,
                       way.Center().y);
  }
  if (const auto* hard = dynamic_cast<const ZMParentsLockChinaHard*>(&lock)) {
    const int result = hard->Formula().value().GetResult();
    return key([&](int number) { return (number == result) == rightly; });
  }
  std::string taps;
  for (const char digit : std::string(rightly ? "1985" : "2999")) {
    taps += key([&](int number) { return number == digit - '0'; });
  }
  return taps;
}

Routine Unlock(ScriptLine line) {
  if (line.Has(0) && line.Text(0) != "wrongly") throw ScriptError("a lock is passed, or answered wrongly");
  constexpr double kPatience = 5;
  const auto lock = [] {
    const auto* open = ZMParentsLockManager::Current();
    return open && open->CanBeUsed() ? open : nullptr;
  };
  if (!co_await Until([lock] { return lock() != nullptr; }, kPatience))
    throw ScriptError("no parents' lock waits for an answer");
  co_await PlayMoves(Move(*lock(), !line.Has(0)));
  co_await Until([lock] { return lock() || !ZMParentsLockManager::IsActiveAndVisible(); },
                 kPatience);  // the panel shakes or closes
}

}  // namespace

void AddLockCommands() {
  ScriptCommands::Add({"unlock", "[wrongly]", "gives the open parents' lock the right answer, or a wrong one", Unlock});
}

}  // namespace Inkleaf
