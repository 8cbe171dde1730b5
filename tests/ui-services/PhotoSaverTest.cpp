#include "engine/files/Files.h"
#include "engine/native/DeviceSettings.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/NativeDialogs.h"
#include "engine/native/Permissions.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"
#include "ui-services/native/ZMMyCenterUtils.h"
#include "ui-services/permissions/ZMPermissionHandler.h"

#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using engine::Files;
using testing::ElementsAre;

struct PhotoSaverTest : testing::Test {
  const ShippedAssets assets;
  engine::World world;
  ZMPermissionHandler permissions;
  std::optional<ZMMyCenterUtils_PhotoSaver> saver;
  std::vector<std::string> story;
  const std::filesystem::path photo = Files::DataFolder() / "photo.png";
  const std::filesystem::path gallery = Files::DataFolder() / "Pictures/Inkleaf";

  PhotoSaverTest() {
    ZM::Base::ZMBase::Instance().RuntimeCoreData().baseInformationData.killOutgoingTraffic = true;
    permissions.Initialize();
    world.Settle();
    std::filesystem::remove_all(gallery);
    engine::WallClock::Set(std::chrono::sys_days(std::chrono::year(2024) / 6 / 1));
    saver.emplace();
    saver->OnSavedPhotoSucceed.Add(&*saver, [this] { story.emplace_back("saved"); });
    saver->OnSavedPhotoFailed.Add(&*saver, [this] { story.emplace_back("failed"); });
    saver->OnDenied.Add(&*saver, [this] { story.emplace_back("denied"); });
  }
  void Save(std::string_view content) {
    WriteFile(photo, content);
    saver->TrySavePhoto(photo);
    saver->TrySavePhoto(photo);  // one is under way
    world.Run(0.2);
  }
  std::vector<std::string> Saved() const {
    std::vector<std::string> texts;
    if (!std::filesystem::exists(gallery)) return texts;
    for (const auto& file : std::filesystem::directory_iterator(gallery)) {
      texts.push_back(Files::ReadText(file.path()).value());
    }
    std::ranges::sort(texts);
    return texts;
  }
};

TEST_F(PhotoSaverTest, NeverWritesOverAnotherFile) {
  Save("a");
  Save("b");
  EXPECT_THAT(Saved(), ElementsAre("a", "b"));
  saver->TrySavePhoto(Files::DataFolder() / "missing.png");
  world.Run(0.2);
  Save("c");
  EXPECT_THAT(story, ElementsAre("saved", "saved", "failed", "saved"));
}

TEST_F(PhotoSaverTest, SavesNothingAfterANoHoweverOthersAreAnswered) {
  const auto device = engine::NativeClasses::Static("com.zumoko.permissionhelper.PermissionHelper");
  dynamic_cast<engine::Permissions&>(*device).Set("android.permission.WRITE_EXTERNAL_STORAGE", false);
  Save("a");
  EXPECT_THAT(story, testing::Each("denied"));
  permissions.OnPermissionRequestAuthorized(ZMPermissionType::AndroidWriteExternalStorage);
  world.Run(0.2);
  EXPECT_THAT(Saved(), testing::IsEmpty());
}

TEST_F(PhotoSaverTest, AsksFirstWhereNobodyHasAnswered) {
  for (const char* answer : {"Don't allow", "Allow"}) {
    engine::DeviceSettings::Instance().SetInteger("android.permission.WRITE_EXTERNAL_STORAGE", -1);
    engine::NativeDialogs::Instance().AnswerNext(answer);
    Save("a");
  }
  EXPECT_THAT(story, ElementsAre("denied", "saved"));
  EXPECT_THAT(Saved(), ElementsAre("a"));
}

}  // namespace
}  // namespace Inkleaf
