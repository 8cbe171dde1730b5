#include "engine/drawing/Renderer.h"
#include "engine/film/VideoPlayer.h"
#include "engine/scene/Sleep.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/WorldMixer.h"
#include "engine/stage/Picture.h"
#include "engine/window/Window.h"
#include "support/TestSounds.h"

#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>
#include <httplib.h>

#include <fstream>

namespace engine {
namespace {

namespace fs = std::filesystem;
using enum VideoEvent;
using Events = std::vector<VideoEvent>;

std::string FilmFile(const std::string& name) {
  return fs::read_symlink("/proc/self/exe").parent_path() / "films-for-tests" / name;
}

/// The films tell it by their grey.
int NumberOf(const Texture& picture) {
  return static_cast<int>(std::lround(picture.At({picture.Size().x / 2, picture.Size().y * 7 / 8}).g * 219)) - 4;
}

/// Serves the films, but for the one file that it holds back.
struct Server {
  explicit Server(std::string held = "") {
    http.set_mount_point("/", FilmFile(""));
    http.set_pre_routing_handler([this, held](const httplib::Request& request, httplib::Response&) {
      if (request.path == held) ending.wait(false);
      return httplib::Server::HandlerResponse::Unhandled;
    });
    address = fmt::format("http://127.0.0.1:{}/", http.bind_to_any_port("127.0.0.1"));
    thread = std::jthread([this] { http.listen_after_bind(); });
    while (!http.is_running()) std::this_thread::yield();
  }
  ~Server() {
    ending = true;
    ending.notify_all();
    http.stop();
  }

  httplib::Server http;
  std::atomic<bool> ending = false;
  std::string address;
  std::jthread thread;
};

class VideoPlayerTest : public testing::Test, public Owner {
 protected:
  VideoPlayerTest() {
    player.onEvent.Add(this, [this](VideoPlayer&, VideoEvent event) { heard.push_back(event); });
  }
  ~VideoPlayerTest() override { world.Quit(); }
  Events Heard() {
    world.Settle();
    return std::exchange(heard, {});
  }
  int Shown() {
    world.Settle();
    return NumberOf(*player.CurrentPicture());
  }

  World world;
  Picture& screen = SceneObject::Make("Screen").Add<Picture>();
  VideoPlayer& player = screen.Object().Add<VideoPlayer>();
  Events heard;
};

TEST_F(VideoPlayerTest, PlaysAndSeeksFilesAddressesAndStreams) {
  const Server server;
  for (const std::string& path : {FilmFile("count.mp4"), server.address + "count.mp4", server.address + "master.m3u8",
                                  server.address + "high.m3u8"}) {
    SCOPED_TRACE(path);
    player.Open(path, true);
    EXPECT_EQ(heard, Events());
    ASSERT_EQ(Heard(), (Events{MetaDataReady, ReadyToPlay, Started}));
    EXPECT_NEAR(player.Duration(), 8, 0.05);
    EXPECT_EQ(player.Size(), glm::ivec2(160, 96));
    EXPECT_EQ(player.FrameRate(), 25);
    world.Run(1);
    EXPECT_EQ(Shown(), 25);
    for (const auto [seconds, picture] : {std::pair(6.5, 162), {2.99, 74}, {-3, 0}, {4, 100}, {99, 199}, {7, 175}}) {
      player.Seek(seconds);
      EXPECT_EQ(Shown(), picture) << seconds;
      EXPECT_EQ(Heard(), Events{FinishedSeeking});
    }
    world.Run(1.1);
    EXPECT_EQ(Heard(), Events{FinishedPlaying});
    EXPECT_EQ(Shown(), 199);
  }
  player.Close();
  EXPECT_EQ(Heard(), Events{Closing});
}

TEST_F(VideoPlayerTest, WaitsPausesHurriesAndLoops) {
  player.Open(FilmFile("count.mp4"), false);
  player.Seek(2);
  world.Run(1);
  EXPECT_EQ(Heard(), (Events{MetaDataReady, ReadyToPlay}));
  EXPECT_EQ(Shown(), 50);
  player.speed = 2, player.loop = true;
  player.Play();
  world.Run(1);
  player.Pause();
  world.Run(1);
  EXPECT_EQ(Shown(), 100);
  player.Play();
  world.Run(2.5);
  EXPECT_EQ(Heard(), (Events{Started, Looped}));
  EXPECT_NEAR(Shown(), 25, 1);
}

TEST_F(VideoPlayerTest, TellsOfWhatCannotBePlayed) {
  const Server server;
  const std::string outside = FilmFile("outside.m3u8");  // a playlist from the web that names a file of the device
  std::ofstream(outside) << "#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\nfile://" << FilmFile("low-0.ts")
                         << "\n#EXT-X-ENDLIST\n";
  for (const std::string& path : {FilmFile("none.mp4"), FilmFile("done"), std::string("none.mp4"), std::string(),
                                  server.address + "none.mp4", server.address + "outside.m3u8"}) {
    player.Open(path, true);
    EXPECT_EQ(Heard(), Events{Error}) << path;
    EXPECT_NE(player.ErrorText(), "");
  }
  player.Open(FilmFile("cut.mp4"), true);
  world.Run(9);
  EXPECT_EQ(Heard(), (Events{MetaDataReady, ReadyToPlay, Started, Error}));
  EXPECT_GT(Shown(), 50);
}

TEST_F(VideoPlayerTest, AStreamThatStallsGoesOnInALowerQuality) {
  const Server server("/high-5.ts");
  player.Open(server.address + "master.m3u8", true);
  while (heard.empty() ||
         (heard.back() != FinishedPlaying && heard.back() != Error)) {  // as a live run, without waiting
    world.Frame(0.02);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_EQ(heard.back(), FinishedPlaying);
  EXPECT_GE(std::ranges::count(heard, Stalled), 1);
  EXPECT_EQ(std::ranges::count(heard, Unstalled), std::ranges::count(heard, Stalled));
  EXPECT_EQ(std::ranges::count(heard, Started), 1);
  EXPECT_EQ(player.Size(), glm::ivec2(80, 48));
  player.Close();  // the server would wait for its connection
}

TEST_F(VideoPlayerTest, TakesAStillWithoutLosingItsPlace) {
  player.Open(FilmFile("count.mp4"), false);
  std::shared_ptr<Texture> still;
  player.TakeStill(3.5, Bind(this, [&](std::shared_ptr<Texture> taken) { still = taken; }));
  EXPECT_EQ(Shown(), 0);
  ASSERT_TRUE(still);
  EXPECT_EQ(NumberOf(*still), 87);
}

TEST_F(VideoPlayerTest, ItsSoundKeepsStepThroughSeekPauseAndMute) {
  const TestFile wav("film.wav");
  world.Part<WorldMixer>().SetSpeaker(Speaker::IntoFile(wav.path));
  player.Open(FilmFile("count.mp4"), true);
  world.Run(1.5);
  player.Seek(4.5);
  world.Run(0.75);
  player.Pause();
  world.Run(0.25);
  player.Play();
  world.Run(0.25);
  player.mute = true;
  world.Run(0.25);
  world.Part<WorldMixer>().SetSpeaker(nullptr);
  Sleep(1);
  world.Run(0.1);
  EXPECT_NEAR(player.PlaybackTime(), 6.85, 0.05) << "the pictures follow it after a long frame";

  const auto sound = AudioClip::FromFile(wav.path);
  std::string quarters;
  for (int quarter = 0; quarter < 12; ++quarter) {
    const double middle = quarter * 0.25 + 0.125;
    quarters += Peak(*sound, middle - 0.05, middle + 0.05) > 0.1 ? '#' : '.';
  }
  EXPECT_EQ(quarters, "....##..#.#.");
}

TEST_F(VideoPlayerTest, TheScreenShowsTheColoursThatWereFilmed) {
  Window window({.size = {160, 96}, .headless = true});
  Renderer renderer(window);
  for (const char* name : {"count.mp4", "bt709.mp4", "odd.mkv"}) {
    player.Open(FilmFile(name), true);
    world.Run(0.8);
    DrawList list;
    list.BeginPass({.viewProjection = glm::ortho(-0.8f, 0.8f, -0.48f, 0.48f), .clear = Color()});
    screen.Draw(list, {glm::mat4(1), {}});
    renderer.Draw(list, {160, 96});
    const Texture seen = renderer.ReadScreen();
    EXPECT_NEAR(NumberOf(seen), 20, 1) << name;
    for (const glm::ivec2 pixel : {glm::ivec2(1, 1), {158, 1}, {80, 30}}) {
      EXPECT_LT(glm::distance(seen.At(pixel).Vector() * 255.f, {0xE8, 0x70, 0x5A, 255}), 5) << name;
    }
  }
}

}  // namespace
}  // namespace engine
