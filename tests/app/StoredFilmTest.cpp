#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"
#include "video/player/ZMVideoController.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::World;

struct StoredFilm : testing::Test {
  /// How the film is once it has come, or hasn't.
  VideoPlayerState Open(const std::string& url) {
    auto& player = ZMVideoController::CrateNewVideoPlayerObject(VideoPlayType::PreDownload, &page);
    player.url = url;
    player.Initialize();
    for (int i = 0; i < 600 && player.State() == VideoPlayerState::Preparing; ++i) world.Step();
    player.Object().Destroy();
    return player.State();
  }

  const ShippedAssets assets;
  BackendProcess backend;
  World world;
  engine::SceneObject& page = engine::SceneObject::Make("Page");
};

TEST_F(StoredFilm, IsDownloadedOnceAndWholeOrNotAtAll) {
  page.Add<engine::Canvas>();
  const std::string url = backend.Address() + "/films/cart/film.mp4";
  backend.AddFault(R"({"path": "/films/*", "times": 1, "cutAfter": 10000})");
  EXPECT_EQ(Open(url), VideoPlayerState::Error);
  EXPECT_FALSE(std::filesystem::exists(ZMVideoController::LocalCopy(url)));
  EXPECT_EQ(Open(url), VideoPlayerState::Ready);
  const std::size_t requests = backend.Requests("/films/*").size();
  backend.AddFault(R"({"path": "/films/*", "refuse": true})");
  EXPECT_EQ(Open(url), VideoPlayerState::Ready);
  EXPECT_EQ(backend.Requests("/films/*").size(), requests);
  // Another address is another film, though its name is the same.
  EXPECT_EQ(Open(backend.Address() + "/films/home/film.mp4"), VideoPlayerState::Error);
}

}  // namespace
}  // namespace Inkleaf
