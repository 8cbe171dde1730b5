#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

using namespace engine;

namespace {

enum class Mood { Calm, Wild };
ENGINE_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Meal {
  std::string what;
  int count = 1;
};
ENGINE_DESCRIBE(Meal, (), (what, count))

struct Snail : Component {
  float speed = 1;
  Mood mood = Mood::Calm;
  Color shell;
  glm::vec2 size{};
  std::vector<Meal> meals;
  Ref<SceneObject> house;
  std::vector<Ref<Snail>> friends;
  WiredEvent<> onTouched;
  int naps = 0;
  void Nap(int hours) { naps = hours; }
};
ENGINE_DESCRIBE(Snail, (Component), (speed, mood, shell, size, meals, house, friends, onTouched, Nap))

}  // namespace

/// Whatever a template says, its tree can be made, copied, played and destroyed.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  static World world;
  static const bool ready = [] {
    log::SetEcho(false);
    RegisterClasses<Snail>();
    return true;
  }();
  (void)ready;
  const auto read = Template::Parse({reinterpret_cast<const char*>(data), size}, "fuzz");
  if (!read) return 0;
  SceneObject& made = read->Make();
  SceneObject& copy = Duplicate(made);
  for (Snail* snail : copy.GetAllBelow<Snail>(Include::Inactive)) snail->onTouched();
  world.Frame(0.02);
  made.DestroyNow();
  copy.DestroyNow();
  return 0;
}
