#include "engine/files/BrokenFiles.h"
#include "engine/files/FileWriter.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

#include <optional>

using namespace engine;

namespace {

const std::filesystem::path& File() {
  static const auto file = Files::DataFolder() / "preferences.json";
  return file;
}

TEST(PreferencesTest, LastFromOneRunToTheNext) {
  const std::string text = "Ünicode, \"quotes\" and a \xFF byte";
  {
    const World world;
    EXPECT_EQ(Preferences::Integer("stars", 7), 7);
    EXPECT_FALSE(Preferences::Has("stars"));
    Preferences::SetInteger("stars", -3);
    Preferences::SetNumber("volume", 0.1f);
    Preferences::SetText("name", text);
    Preferences::SetText("gone", "x");
    Preferences::Delete("gone");
    EXPECT_EQ(Preferences::Integer("stars", 7), -3);
    EXPECT_EQ(Preferences::Integer("name", 7), 7) << "a text is no number";
  }
  {
    const World world;
    EXPECT_EQ(Preferences::Integer("stars"), -3);
    EXPECT_EQ(Preferences::Number("volume"), 0.1f);
    EXPECT_EQ(Preferences::Text("name"), text);
    EXPECT_FALSE(Preferences::Has("gone"));
    Preferences::DeleteAll();
  }
  const World world;
  EXPECT_FALSE(Preferences::Has("stars"));
}

TEST(PreferencesTest, AreSavedWhenTheApplicationPauses) {
  World world;
  Preferences::SetInteger("stars", 3);
  EXPECT_FALSE(Files::ReadText(File()));
  world.RaisePause(true);
  EXPECT_EQ(Files::ReadText(File()), "{\"stars\":3}");
}

TEST(PreferencesTest, ReachTheDiskWithinASecondHoweverOftenTheyChange) {
  World world;
  for (int frame = 0; frame < 50; ++frame) {
    Preferences::SetInteger("stars", frame);
    world.Step();
  }
  EXPECT_TRUE(Files::ReadText(File()));
  world.Run(0.9);
  EXPECT_EQ(Files::ReadText(File()), "{\"stars\":49}");
}

TEST(FileWriterTest, WritesInOrderOnAWorkerAndTellsHowItWent) {
  World world;
  const auto file = Files::DataFolder() / "painting";
  const Task<bool> first = FileWriter::Write(file, [] {
    EXPECT_FALSE(MainThread::IsThis());
    return std::string(4 << 20, 'x');
  });
  const Task<bool> second = FileWriter::Write(file, "small");
  EXPECT_FALSE(FileWriter::Write(file / "below a file", "").Wait());
  EXPECT_TRUE(first.Result() && second.Result());
  EXPECT_EQ(Files::ReadText(file), "small");
}

TEST(PreferencesTest, AFileThatCantBeReadStaysAsItIs) {
  std::filesystem::create_directories(File() / "of another user");  // root may read any file, but no folder as one
  {
    const World world;
    EXPECT_FALSE(Preferences::AreReadable());
    Preferences::SetInteger("stars", 1);
    EXPECT_FALSE(Preferences::Save());
  }
  EXPECT_TRUE(std::filesystem::exists(File() / "of another user"));
}

TEST(PreferencesTest, ABrokenFileIsSetAside) {
  for (const char* broken : {"{\"stars\": 3, \"na", "[1]", ""}) {
    WriteFile(File(), broken);
    const World world;
    EXPECT_FALSE(Preferences::Has("stars"));
    EXPECT_TRUE(BrokenFiles::TakeNews());
    Preferences::SetInteger("stars", 1);
  }
  EXPECT_EQ(Files::ReadText(File().string() + ".broken1"), "{\"stars\": 3, \"na");
  EXPECT_EQ(Files::ReadText(File().string() + ".broken2"), "[1]");
}

}  // namespace
