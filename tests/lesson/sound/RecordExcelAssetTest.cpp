#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "lesson/sound/AudioLibrary.h"
#include "lesson/sound/RecordExcelAsset.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

TEST(RecordExcelAsset, KeepsATableOfLinesInOrder) {
  engine::World world;
  const ShippedAssets assets;
  const auto star = engine::Resources::Load<engine::AudioClip>("star");
  RecordExcelAsset table;
  table.allRecordDataList = {{"你好", "zumo", star}, {"再见", "fenno"}, {"花", "teacher", star}};
  table.CheckOldData();
  EXPECT_EQ(table.allRecordDataList.size(), 3u);
  table.RemoveOldData();
  ASSERT_EQ(table.allRecordDataList.size(), 2u);
  table.replaceIndex = 1;
  table.replaceText = "花儿";
  table.ReplaceDataText();
  EXPECT_EQ(table.allRecordDataList[1].soundText, "花儿");
  table.roleInfo = "teacher";
  table.FindData();
  table.replaceIndex = 5;
  table.DeleteByIndex();
  EXPECT_EQ(table.allRecordDataList.size(), 2u) << "there is no such line";

  const auto folder = engine::Files::DataFolder() / "lines";
  WriteFile(folder / "star.mp3", "");
  table.RemoveAudioAssets(folder);
  EXPECT_TRUE(table.allRecordDataList.empty());
}

TEST(AudioLibrary, KnowsItsSoundsBySmallLetters) {
  engine::World world;
  auto sound = std::make_shared<ZMCommon::SoundInfo>();
  sound->name = "Song";
  ZM::LK::Core::AudioLibrary library;
  library.entries = {nullptr, sound};
  EXPECT_EQ(library.ResolveInfo("song"), sound);
  EXPECT_FALSE(library.ContainSound("Song"));
}

}  // namespace
}  // namespace Inkleaf
