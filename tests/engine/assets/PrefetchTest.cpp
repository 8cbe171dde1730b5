#include "engine/assets/AssetFolders.h"
#include "engine/assets/Prefetch.h"
#include "engine/assets/Template.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>

#include <atomic>

using namespace engine;

namespace {

struct Scroll {
  std::string text;
  bool readOnMain;
};
std::atomic<int> scrollsRead = 0;

}  // namespace

template <>
struct engine::AssetKind<Scroll> {
  static constexpr std::string_view folder = "scrolls";
  static constexpr std::string_view endings[] = {".txt"};
  static std::shared_ptr<Scroll> Read(const std::filesystem::path& file, const std::string&) {
    ++scrollsRead;
    return std::make_shared<Scroll>(*Files::ReadText(file), MainThread::IsThis());
  }
};

namespace prefetching {

struct Chest : DataAsset {
  std::vector<Asset<Scroll>> scrolls;
};
ENGINE_DESCRIBE(Chest, (DataAsset), (scrolls))

struct Scholar : Component {
  Asset<Scroll> scroll;
  Asset<Chest> chest;
};
ENGINE_DESCRIBE(Scholar, (Component), (scroll, chest))

class PrefetchTest : public testing::Test {
 protected:
  PrefetchTest() {
    static const bool once = (RegisterClasses<Chest, Scholar>(), Prefetch::AddKind<Scroll>(), true);
    (void)once;
    scrollsRead = 0;
    for (const std::string name : {"near", "used", "deep"}) WriteFile(folder / "scrolls" / (name + ".txt"), name);
    WriteFile(folder / "data/chest.json", R"({ "Chest": { "scrolls": ["deep", "near"] } })");
    WriteFile(folder / "templates/Pupil.json", R"({ "Scholar": { "scroll": "used", "chest": "chest" } })");
    WriteFile(folder / "templates/scenes/School.json",
              R"({ "children": [{ "name": "Teacher", "Scholar": "near" }, { "use": "Pupil" }] })");
    Resources::AddFolder(folder);
  }
  ~PrefetchTest() override { Resources::RemoveFolder(folder); }

  const std::filesystem::path folder = Files::DataFolder() / "prefetched";
  World world;
};

TEST_F(PrefetchTest, ASceneComesWithAllThatItNamesReadOnceOnWorkers) {
  const auto loading = world.scenes.LoadAsync("School");
  world.Step();
  ASSERT_TRUE(loading->IsDone());
  EXPECT_FALSE(world.scenes.FindObject("Teacher")->Need<Scholar>().scroll->readOnMain);
  const Scholar& pupil = world.scenes.FindObject("Pupil")->Need<Scholar>();
  EXPECT_FALSE(pupil.scroll->readOnMain);
  EXPECT_FALSE(pupil.chest->scrolls.at(0)->readOnMain);
  EXPECT_EQ(scrollsRead, 3);
}

TEST_F(PrefetchTest, WhatIsLoadedIsSharedAndWhatIsMissingIsEmpty) {
  const Asset<Scroll> before = Resources::Load<Scroll>("near");
  const Asset<Chest> chest = Prefetch::Load<Chest>("chest").Wait();
  EXPECT_EQ(chest->scrolls.at(1), before);
  EXPECT_EQ(scrollsRead, 2);
  EXPECT_FALSE(Prefetch::Load<Scroll>("used").Wait()->readOnMain);
  EXPECT_FALSE(Prefetch::Load<Template>("Nobody").Wait());
}

TEST_F(PrefetchTest, TheLastListedFolderThatHoldsAFileGivesIt) {
  for (const char* name : {"one", "two"}) {
    WriteFile(folder / name / "scrolls/near.txt", name);
    AssetFolders::Get().AddListed(folder / name, {"scrolls/near.txt"});
  }
  for (const char* name : {"two", "one", "near"}) {
    EXPECT_EQ(Resources::Text("scrolls/near.txt"), name);
    Resources::RemoveFolder(folder / name);
  }
}

}  // namespace prefetching
