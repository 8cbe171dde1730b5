#include "engine/sound/AudioClip.h"
#include "support/TestSounds.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

TEST(AudioClip, KnowsItsLengthAndReadsAnyStretch) {
  for (const std::string ending : {".wav", ".ogg", ".mp3"}) {
    SCOPED_TRACE(ending);
    const TestFile file("stairs" + ending);
    WriteSound(file.path, 3.5, Stairs);
    const auto fromFile = AudioClip::FromFile(file.path),
               fromBytes = AudioClip::FromBytes("Greeting", ReadBytes(file.path));
    EXPECT_EQ(fromFile->Name(), file.path.stem());
    EXPECT_EQ(fromBytes->Name(), "Greeting");
    for (const auto& clip : {fromFile, fromBytes}) {
      EXPECT_DOUBLE_EQ(clip->Length(), 3.5);
      EXPECT_NEAR(Peak(*clip, 2.2, 2.8), 0.3, 0.02);
      EXPECT_NEAR(Peak(*clip, 0.2, 0.8), 0.1, 0.02);
      EXPECT_EQ(Peak(*clip, 3.5, 4), 0) << "silence follows the end";
    }
  }
}

TEST(AudioClip, AnMp3WithoutATrueClaimIsMeasured) {
  const TestFile file("measured.mp3");
  WriteSound(file.path, 20, [](double second) { return second < 10 ? 0 : Stairs(second - 10); });
  auto bytes = ReadBytes(file.path);
  const auto cut =
      AudioClip::FromBytes("cut off", {bytes.begin(), bytes.begin() + static_cast<long>(bytes.size() / 2)});
  EXPECT_NEAR(cut->Length(), 10, 0.5);

  // The first packet of a tagged file holds only its claims.
  const auto isPacket = [&](std::size_t i) { return bytes[i] == std::byte{0xFF} && bytes[i + 1] == std::byte{0xFB}; };
  std::size_t second = 4;
  while (!isPacket(second)) ++second;
  bytes.erase(bytes.begin(), bytes.begin() + static_cast<long>(second));
  EXPECT_NEAR(AudioClip::FromBytes("untagged", bytes)->Length(), 20, 0.1);
}

TEST(AudioClip, SaysWhichSoundIsBroken) {
  const TestFile whole("whole.ogg"), surround("surround.wav");
  WriteSound(whole.path, 20, Stairs);
  WriteSound(surround.path, 0.1, Stairs, 44100, 6);
  auto cut = ReadBytes(whole.path);
  cut.resize(cut.size() / 2);

  const auto thrown = [](const auto& make) -> std::string {
    try {
      make();
    } catch (const std::runtime_error& error) {
      return error.what();
    }
    return "nothing";
  };
  EXPECT_THAT(thrown([] { AudioClip::FromFile("no/such.ogg"); }), testing::HasSubstr("no/such.ogg"));
  EXPECT_THAT(thrown([] { AudioClip::FromBytes("Empty", {}); }), testing::HasSubstr("Empty"));
  EXPECT_THAT(thrown([] { AudioClip::FromBytes("Page", std::vector(500, std::byte{'<'})); }),
              testing::HasSubstr("Page"));
  EXPECT_THAT(thrown([&] { EXPECT_LT(AudioClip::FromBytes("Half", cut)->Length(), 15); }),
              testing::AnyOf(testing::HasSubstr("Half: is cut off"), "nothing"))
      << "newer versions of libsndfile play the half that is there";
  EXPECT_THAT(thrown([&] { AudioClip::FromFile(surround.path); }), testing::HasSubstr("6 channels"));
}

}  // namespace
}  // namespace engine
