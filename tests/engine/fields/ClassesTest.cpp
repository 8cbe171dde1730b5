#include "engine/assets/Template.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

using namespace engine;

namespace Garden {
struct Lamp : Component {};
ENGINE_DESCRIBE(Lamp, (Component), ())
}  // namespace Garden

namespace Street {
struct Lamp : Component {};
ENGINE_DESCRIBE(Lamp, (Component), ())
}  // namespace Street

TEST(Classes, TheFirstOfOneNameKeepsItAndTheOthersAreWrittenInFull) {
  World world;
  LogLines log;
  RegisterClasses<Garden::Lamp, Street::Lamp>();
  EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("\"Street.Lamp\"")));

  const SceneObject& lamps = Template::Parse(R"({ "Lamp": {}, "Street.Lamp": {} })", "lamps")->Make();
  EXPECT_TRUE(lamps.Get<Garden::Lamp>());
  EXPECT_TRUE(lamps.Get<Street::Lamp>());
}
