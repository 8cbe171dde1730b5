#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollBar.h"
#include "video/controls/ZMVideoUIController.h"
#include "video/lesson/InteractionRunner.h"
#include "video/player/HLSFileParser.h"
#include "video/player/ZMVideoPlayerAnalytics.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;

namespace Inkleaf {
namespace {

TEST(HLSFileParser, ListsQualitiesInTheirOrderAndFindsTheirAddresses) {
  // The slash in the query must not count as a folder: 720/index.m3u8 belongs beside master.m3u8,
  // in /v/12/.
  const std::string master = "https://films.test/v/12/master.m3u8?key=a/b";
  const HLSData data = HLSFileParser::ParseHLSIndex(
      master,
      "#EXTM3U\r\n#EXT-X-STREAM-INF:BANDWIDTH=9,RESOLUTION=1280x720,CODECS=\"avc1,mp4a\"\r\n720/index.m3u8\r\n\r\n"
      "#EXT-X-STREAM-INF:RESOLUTION=426x240\n/small.m3u8\n#EXT-X-STREAM-INF:BANDWIDTH=1\nsound.m3u8\n"
      "#EXT-X-STREAM-INF:RESOLUTION=640x360\n#EXT-X-STREAM-INF:RESOLUTION=854x480\nhttp://other.test/a.m3u8\n"
      "#EXT-X-STREAM-INF:RESOLUTION=1920x1080");
  // A quality is named by its height, so 1280x720 gives 720p. The stream without a resolution is
  // left out, and so are 640x360, which is followed by another stream instead of an address, and
  // 1920x1080, where the text ends.
  EXPECT_THAT(data.GetSupportedResolutions(), ElementsAre("720p", "240p", "480p"));
  const std::pair<const char*, std::string> addresses[] = {{"720p", "https://films.test/v/12/720/index.m3u8"},
                                                           {"240p", "https://films.test/small.m3u8"},
                                                           {"480p", "http://other.test/a.m3u8"},
                                                           {"智能", master}};
  // A relative address is joined to the master's folder, one with a leading slash to its host, and
  // a full one is kept. The last name isn't among the listed qualities and leads to the master
  // itself.
  for (const auto& [name, address] : addresses) EXPECT_EQ(data.GetUrlForResolution(name), address);

  const std::string variant = "#EXT-X-STREAM-INF:RESOLUTION=1280x720\na.m3u8\n";
  // Two streams of the same height would share one name, so the list is refused.
  EXPECT_THROW(HLSFileParser::ParseHLSIndex(master, variant + variant), std::invalid_argument);
}

TEST(ZMVideoPlayerAnalytics, ALimitBelongsToTheShorterWait) {
  const std::pair<float, const char*> waits[] = {{3, "0s - 3s"}, {3.01f, "3s - 6s"}, {45, "30s - 45s"}, {46, "45s+"}};
  for (const auto& [seconds, name] : waits) EXPECT_EQ(ZMVideoPlayerAnalytics::GetDurationSegment(seconds), name);
}

TEST(ZMVideoBar, ARoundedOneKeepsItsEnds) {
  World world;
  auto& bar = SceneObject::Make("Bar").Add<ZMVideoRoundedProgressBar>();
  Rectangle::Of(bar).SetSize({400, 20});
  bar.Initialize();
  // A hundredth of 400 would be 4, narrower than the bar is high, so the width stops at 20. Half
  // gives the plain 200.
  for (const auto [part, width] : {std::pair(0.01f, 20), {0.5f, 200}}) {
    bar.UpdateCurrentTime(part);
    EXPECT_EQ(Rectangle::Of(bar).Size(), glm::vec2(width, 20));
  }
}

TEST(ZMVideoBar, OnlySmallStepsOfAFingerAreToldAtOnce) {
  World world;
  auto& control = SceneObject::Make("Bar").Add<ScrollBar>();
  auto& bar = control.Object().Add<ZMVideoScrollBar>();
  bar.Initialize();
  std::vector<float> told;
  bar.OnDrag.Add(&bar, [&](float value) { told.push_back(value); });
  // These updates come from playback, not from a finger, and must not be told.
  bar.UpdateCurrentTime(0.29f), bar.UpdateCurrentTime(0.3f);
  control.onBegun();
  // A step is measured from the value before it, not from the last one told: 0.3 to 0.32 is small,
  // 0.32 to 0.4 is not, and 0.41 is small again because it follows 0.4.
  for (const float value : {0.32f, 0.4f, 0.41f}) control.SetValue(value);
  EXPECT_THAT(told, ElementsAre(0.32f, 0.41f));
}

/// A player that shows nothing and does what it is told.
struct ToldPlayer : Component, IZMVideoController {
  VideoPlayerState state = VideoPlayerState::None;

  // The state is stored before the event goes out, so a listener that asks State() gets the new
  // one.
  void Become(VideoPlayerState next) { OnVideoPlayerStateChanged(state = next); }
  VideoPlayerState State() const override { return state; }
  void OpenVideo(const std::string&, bool) override {}
  void OpenVideoFromStreamingAssetsFolder(const std::string&, bool) override {}
  void StartVideo() override {}
  float GetCurrentVideoAspect() const override { return 1; }
  float GetBufferingProgress() const override { return 1; }
  void OnSeekToPosition(float) override {}
  void OnPressedUIButton(VideoButtonType) override {}
  void OnQualitySelected(const std::string&) override {}
};
ENGINE_DESCRIBE(ToldPlayer, (Component), ())

TEST(ZMVideoUIController, ThePauseButtonAloneIsHiddenWhenAFilmBeginsAndTheRestGoesInTime) {
  World world;
  auto& player = SceneObject::Make("Player").Add<ToldPlayer>();
  SceneObject& page = SceneObject::Make("Controls", &player.Object());
  const auto make = [&page](const char* name) -> Fade& {
    SceneObject& object = SceneObject::Make(name, &page);
    object.Add<ZMVideoFadeable>();
    return object.Add<Fade>();
  };
  const Fade &bar = make("Bar"), &pause = make("Pause");
  pause.Object().Add<Button>();
  pause.Object().Add<ZMVideoButton>().videoButtonType = VideoButtonType::Pause;
  auto& controls = page.Add<ZMVideoUIController>();
  controls.hidePauseButtonWhenPressingPlayButton = true;
  controls.Initialize();

  player.Become(VideoPlayerState::Ready);
  world.Run(1);
  player.Become(VideoPlayerState::Playing);
  world.Run(1);
  EXPECT_EQ(bar.alpha, 1);
  EXPECT_EQ(pause.alpha, 0);
  // Five seconds after the start, with no tap, the bar has gone too; after one second it was still
  // there.
  world.Run(4);
  EXPECT_EQ(bar.alpha, 0);

  // Without the option the pause button isn't hidden at the start, but it must still go when its
  // time is over.
  controls.hidePauseButtonWhenPressingPlayButton = false;
  player.Become(VideoPlayerState::Paused);
  player.Become(VideoPlayerState::Playing);
  world.Run(5);
  EXPECT_EQ(pause.alpha, 0) << "it came alone, and nobody tapped";
}

TEST(InteractionRunner, AManagerOnAChildReplacesItsOwnButNotOneInsideAnActivity) {
  using ZM::LK::Core::ActivityManager;
  World world;
  SceneObject& stop = SceneObject::Make("Stop");
  const auto& runner = stop.Add<InteractionRunner>();
  const auto& own = stop.Add<ActivityManager>();
  SceneObject& quiz = SceneObject::Make("Quiz", &stop);
  // This manager is two levels below the runner, so it doesn't count, though it is the first one
  // found below.
  SceneObject::Make("Step", &quiz).Add<ActivityManager>();
  EXPECT_EQ(&runner.Activities(), &own);
  const auto& below = quiz.Add<ActivityManager>();
  // The same runner now gives another answer, so a manager found earlier must not be kept for
  // good.
  EXPECT_EQ(&runner.Activities(), &below);
}

}  // namespace
}  // namespace Inkleaf
