#include "engine/sound/AudioClip.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(SpokenLine, TheBuildSpeaksWhatIsWrittenAndTheEngineFindsIt) {
  World world;
  const ShippedAssets assets;
  const std::string name = "zumo: 你好！ [nǐ hǎo]";
  const Asset<AudioClip> clip = Resources::Load<AudioClip>(name);
  ASSERT_TRUE(clip);
  EXPECT_GT(clip->Length(), 0.5);
  EXPECT_EQ(SpokenLine::Read(name)->text, "你好！");
  EXPECT_EQ(SpokenLine::Read(name)->reading, "nǐ hǎo");
  EXPECT_FALSE(SpokenLine::Read("voices/bird"));
}

}  // namespace
}  // namespace engine
