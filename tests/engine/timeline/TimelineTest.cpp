#include "engine/assets/Template.h"
#include "engine/fields/Classes.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/timeline/Tracks.h"
#include "support/LogLines.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct WordClip : TimelineClip {
  std::string word;
  int frames = 0;
};
ENGINE_DESCRIBE(WordClip, (TimelineClip), (word))

/// Writes down what it is told, and obeys some words.
struct WordTrack : Track<WordClip> {
  std::string log;

  void OnGraphStart() override { log += "start "; }
  void OnGraphPause() override { log += "pause "; }
  void OnGraphResume() override { log += "resume "; }
  void OnGraphStop() override { log += "stop "; }
  void Process(WordClip& clip, float, float progress) override {
    log += fmt::format("{}{}:{} ", clip.word, ++clip.frames, progress);
    if (clip.word == "throw") throw std::runtime_error("a bad clip");
    if (clip.word == "wait") Object().Need<PlayableDirector>().SetSpeed(0);
    if (clip.word == "quit") Object().Need<PlayableDirector>().Stop();
  }
  void Note() { log += "stopped "; }
};
ENGINE_DESCRIBE(WordTrack, (Track<WordClip>), (Note))

class TimelineTest : public testing::Test {
 protected:
  TimelineTest() { RegisterAllClasses(), RegisterClass<WordTrack>(); }

  PlayableDirector& Make(const std::string& json) {
    const auto made = Template::Parse(json, "show");
    EXPECT_EQ(made->Faults(), 0);
    show = &made->Make();
    return show->Need<PlayableDirector>();
  }
  PlayableDirector& Words(const std::string& clips, const std::string& more = "") {
    return Make(R"({"PlayableDirector": {"stopped": ".:Note")" + more + R"(}, "WordTrack": {"clips": )" + clips + "}}");
  }
  /// What is told in so many quarters of a second.
  std::string Told(int frames) {
    for (int i = 0; i < frames; ++i) world.Frame(0.25);
    return std::exchange(show->Need<WordTrack>().log, "");
  }

  World world;
  Ref<SceneObject> show;
};

TEST_F(TimelineTest, PlaysClipsInTheirTimeAndMissesNone) {
  const struct {
    const char *clips, *more, *told;
  } cases[] = {
      {R"([[0.25, 0.5, false, "a"]])", "", "start a1:0 a2:0.5 a3:1 stop stopped "},
      {R"([[0.35, 0.01, false, "b"], [0.3, 0, false, "a"], [0, 0, false, "first"]])", "",
       "start first1:1 a1:1 b1:1 stop stopped "},
      {R"([[0.25, 0, false, "once"]])", R"(, "ending": "Hold")", "start once1:1 "},
      {R"([[0, 0.5, true, "held"]])", R"(, "length": 1)", "start held1:0.5 held2:1 held3:1 held4:1 stop stopped "},
      {R"([[0, 0, false, "a"]])", R"(, "length": 0.5, "ending": "Loop")", "start a1:1 a2:1 a3:1 "},
      {R"([[0, 1, false, "quit"], [0, 1, false, "never"]])", "", "start quit1:0.25 stop stopped "},
      {R"([[0, 0, false, "throw"], [0, 0, false, "next"]])", "", "start throw1:1 next1:1 stop stopped "},
  };
  const LogLines errors;
  for (const auto& one : cases) {
    Words(one.clips, one.more).Play();
    EXPECT_EQ(Told(5), one.told) << one.clips;
  }
}

TEST_F(TimelineTest, WaitsAtSpeedZeroAndBeginsEachPlayWithFreshClips) {
  PlayableDirector& director = Words(R"([[0.25, 0, false, "wait"], [0.5, 0, false, "a"]])");
  for (int play = 0; play < 2; ++play) {
    director.Play();
    EXPECT_EQ(Told(8), "start wait1:1 pause ");
    EXPECT_TRUE(director.IsPlaying());
    director.SetSpeed(1);
    EXPECT_EQ(Told(8), "resume a1:1 stop stopped ");
  }
  director.Stop();
  EXPECT_EQ(Told(1), "");
}

TEST_F(TimelineTest, AJumpSkipsClipsAndKeepsTheCopies) {
  PlayableDirector& director =
      Words(R"([[0.25, 0, false, "a"], [1, 0, false, "b"], [2.25, 0, false, "c"]])", R"(, "length": 9)");
  director.Play();
  EXPECT_EQ(Told(1), "start a1:1 ");
  director.SetPlaybackTime(2);
  EXPECT_EQ(Told(1), "c1:1 ");
  director.SetPlaybackTime(0);
  EXPECT_EQ(Told(1), "a2:1 ");
}

TEST_F(TimelineTest, ShowsMovesAndSounds) {
  Resources::AddShipped();
  PlayableDirector& director = Make(R"({
    "PlayableDirector": { "playOnStart": true },
    "ActivationTrack": { "binding": "Bird", "clips": [[0.5, 0.5], { "start": 1.5, "hold": true }] },
    "AnimationTrack": { "clips": [{ "start": 1, "clip": { "parts": { "Door": { "move": [[0, [0, 0]], [1, [4, 0]]] } } } }] },
    "AudioTrack": { "clips": [{ "start": 1, "length": 0.5, "clip": "garden" }, { "start": 1, "length": 0.4, "clip": "cheer" }] },
    "children": [{ "name": "Bird" }, { "name": "Door", "position": [1, 0] }] })");

  const SceneObject &bird = *show->Find("Bird"), &door = *show->Find("Door");
  EXPECT_EQ(director.Duration(), 2);
  world.Run(0.25);
  EXPECT_FALSE(bird.IsActive());
  world.Run(0.5);
  EXPECT_TRUE(bird.IsActive());
  world.Run(0.5);
  EXPECT_FALSE(bird.IsActive());
  EXPECT_EQ(std::ranges::count_if(World::Get().FindAll<AudioSource>(), &AudioSource::IsPlaying), 2);
  director.SetSpeed(0);
  const double heard = show->Need<AudioSource>().PlaybackTime();
  world.Run(0.5);
  EXPECT_EQ(show->Need<AudioSource>().PlaybackTime(), heard);
  director.SetSpeed(1);
  EXPECT_TRUE(show->Need<AudioSource>().IsPlaying());
  world.Run(0.25);
  EXPECT_NEAR(door.transform.LocalPosition().x, 3, 0.01);
  EXPECT_FALSE(show->Need<AudioSource>().IsPlaying());
  world.Run(1);
  EXPECT_FALSE(director.IsPlaying());
  EXPECT_TRUE(bird.IsActive());
  EXPECT_EQ(door.transform.LocalPosition().x, 5);
}

}  // namespace
}  // namespace engine
