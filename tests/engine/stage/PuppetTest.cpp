#include "engine/assets/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"
#include "engine/stage/Puppet.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Puppet, ItsPartsTurnWhereTheyAreHinged) {
  World world;
  SceneObject& zumo = SceneObject::Make("Zumo");
  zumo.Add<Puppet>([](Puppet& puppet) { puppet.parts = PictureParts::Load("tests/engine/drawing/data/puppet.svg"); });

  SceneObject* arm = zumo.Find("body/arm");
  ASSERT_TRUE(arm);
  const auto reach = [arm] { return arm->transform.ToWorld({arm->Need<Picture>().LocalBounds().max.x, 0, 0}); };
  EXPECT_NEAR(reach().x, 0.8, 1e-4);
  arm->transform.SetLocalAngles({0, 0, 90});
  EXPECT_NEAR(reach().x, 0.3, 1e-4);
  EXPECT_NEAR(reach().y, 0.6, 1e-4);
  EXPECT_FALSE(zumo.Find("body/surprised")->IsActive());
}
