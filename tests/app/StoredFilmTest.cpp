/*
 * Tests the video player that downloads a film before it plays it. One test opens films again and
 * again while the backend cuts off or refuses, and looks at the local copy and the number of
 * requests. The other takes one film through play, pause, seek and reset and compares the whole
 * list of states at the end. Both step the world themselves, as nothing loads or plays without it.
 */
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"
#include "video/player/ZMVideoController.h"

#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using engine::World;

struct StoredFilm : testing::Test {
  /// How the film is once it has come, or hasn't.
  VideoPlayerState Open(const std::string& url) {
    auto& player = ZMVideoController::CrateNewVideoPlayerObject(VideoPlayType::PreDownload, &page);
    player.url = url;
    player.Initialize();
    // Stops after 600 steps, so a film that never comes leaves the state at Preparing and fails
    // the check instead of hanging the test.
    for (int i = 0; i < 600 && player.State() == VideoPlayerState::Preparing; ++i) world.Step();
    player.Object().Destroy();
    return player.State();
  }

  const ShippedAssets assets;
  BackendProcess backend;
  World world;
  // Made after the world, since members are initialised in the order of their declaration.
  engine::SceneObject& page = engine::SceneObject::Make("Page");
};

TEST_F(StoredFilm, IsDownloadedOnceAndWholeOrNotAtAll) {
  page.Add<engine::Canvas>();
  const std::string url = backend.Address() + "/films/cart/film.mp4";
  // The first download breaks off after 10000 bytes. It must end as an error and leave no local
  // copy, or the next opening would take the torn file for the film.
  backend.AddFault(R"({"path": "/films/*", "times": 1, "cutAfter": 10000})");
  EXPECT_EQ(Open(url), VideoPlayerState::Error);
  EXPECT_FALSE(std::filesystem::exists(ZMVideoController::LocalCopy(url)));
  EXPECT_EQ(Open(url), VideoPlayerState::Ready);
  const std::size_t requests = backend.Requests("/films/*").size();
  // The film opens although the backend refuses, and the number of requests stays the same, so it
  // comes from the local copy alone.
  backend.AddFault(R"({"path": "/films/*", "refuse": true})");
  EXPECT_EQ(Open(url), VideoPlayerState::Ready);
  EXPECT_EQ(backend.Requests("/films/*").size(), requests);
  // Another address is another film, though its name is the same.
  EXPECT_EQ(Open(backend.Address() + "/films/home/film.mp4"), VideoPlayerState::Error);
}

TEST_F(StoredFilm, ObeysItsPage) {
  page.Add<engine::Canvas>();
  auto& film = ZMVideoController::CrateNewVideoPlayerObject(VideoPlayType::PreDownload, &page);
  const auto& player = film.Object().Need<engine::VideoPlayer>();
  std::vector<VideoPlayerState> states;
  film.OnVideoPlayerStateChanged.Add(&film, [&](VideoPlayerState state) { states.push_back(state); });
  const auto until = [&](VideoPlayerState state) {
    for (int i = 0; i < 600 && film.State() != state; ++i) world.Step();
  };
  film.OpenVideo(backend.Address() + "/films/cart/film.mp4", true);
  // The film is still being prepared, so this call must not add a state of its own. It begins to
  // play only after Ready.
  film.PlayVideo();  // too early
  until(VideoPlayerState::Playing);
  film.OnSeekToPosition(0.5f);
  EXPECT_NEAR(player.PlaybackTime(), player.Duration() / 2, 0.1);
  film.PauseVideo();
  film.RewindVideo();
  // Rewinding stops at the beginning: in a film shorter than twice the step, the middle minus the
  // step would be negative.
  EXPECT_NEAR(player.PlaybackTime(), std::max(player.Duration() / 2 - film.forwardRewindTime, 0.0), 0.1);
  film.CancelVideo();
  world.Run(1);
  // After CancelVideo the film counts as finished and this call does nothing. Only ResetVideo
  // makes it ready to play again, from 0.
  film.PlayVideo();  // it has ended
  film.ResetVideo();
  EXPECT_EQ(player.PlaybackTime(), 0);
  film.PlayVideo();
  world.Run(1);
  EXPECT_GT(player.PlaybackTime(), 0.5);
  film.OnSeekToPosition(0.99f);
  until(VideoPlayerState::Finished);
  using enum VideoPlayerState;
  // Seeking and rewinding leave no trace here. The first Finished comes from CancelVideo, the
  // second Ready from ResetVideo, and the last Finished from reaching the end.
  EXPECT_THAT(states, testing::ElementsAre(Preparing, Ready, Playing, Paused, Finished, Ready, Playing, Finished));

  // The film is as broad as its place, or as high.
  auto& image = film.Object().Need<engine::Image>();
  // Take a film twice as broad as high: at height 100 it is 200 broad. In a place of 300 by 100,
  // filling the height leaves room at the sides, which is Inside, and filling the breadth cuts off
  // top and bottom, which is Cover. In a place of 100 by 100 it is the other way round.
  const float height = 100, aspect = film.GetCurrentVideoAspect();
  for (const bool isBroad : {true, false}) {
    auto& place = engine::Rectangle::Of(film);
    place.SetAnchor(engine::Anchor::At({0.5f, 0.5f}));
    place.SetSize({height * aspect * (isBroad ? 1.5f : 0.5f), height});
    film.SetAspectRatioToFitVertically();
    EXPECT_EQ(image.fit, isBroad ? engine::ImageFit::Inside : engine::ImageFit::Cover);
    film.SetAspectRatioToFitHorizontally();
    EXPECT_EQ(image.fit, isBroad ? engine::ImageFit::Cover : engine::ImageFit::Inside);
  }
}

}  // namespace
}  // namespace Inkleaf
