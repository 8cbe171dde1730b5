#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/window/WindowEvents.h"
#include "sound/GeneralUISoundPlayer.h"
#include "sound/SoundPlayer.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <gtest/gtest.h>

#include <set>

using namespace engine;

namespace ZMCommon {
namespace {

struct SoundPlayerTest : testing::Test, Owner {
  const ShippedAssets assets;
  World world;
  std::string heard;

  /// A player with one list of these sounds.
  static SoundPlayer& Make(const std::string& sounds, const std::string& fields = "\"soundEventPoolSize\": 2") {
    const std::string json = R"({ "SoundPlayer": { "soundLists": "List", )" + fields +
                             R"( }, "children": [ { "name": "List", "SoundList": { "sounds": [ )" + sounds +
                             " ] } } ] }";
    return Template::Parse(json, "player")->Make().Need<SoundPlayer>();
  }
  Callback<int> Note(const std::string& what) {
    return Bind(this, [this, what](int id) { heard += what + std::to_string(id) + " "; });
  }
  std::string Heard() { return std::exchange(heard, ""); }
  static std::vector<AudioSource*> Sources(const SoundPlayer& player) {
    return player.Object().GetAllBelow<AudioSource>();
  }
};

TEST_F(SoundPlayerTest, ASoundIsKnownByItsIdUntilTheFrameInWhichItEnds) {
  SoundPlayer& player = Make(R"("star")");
  player.OnSoundComplete.Add(Note("cleaned"));
  EXPECT_EQ(player.Play("Star"), -1);
  bool stillPlaying = false;
  const int id =
      player.Play("star", Bind(this, [&](int ended) { stillPlaying = player.IsSoundPlaying(ended); }), Note("stopped"));
  EXPECT_EQ(id, 1);
  EXPECT_NEAR(player.GetClipLength(id), 1.8, 0.01);
  player.SetNormalizedTime(id, 0.5);
  world.Run(0.8);
  EXPECT_NEAR(player.GetNormalizedTime(id), 0.5 + 0.8 / 1.8, 0.001);
  EXPECT_TRUE(player.IsSoundPlaying("star"));
  world.Run(0.2);
  EXPECT_TRUE(stillPlaying);
  EXPECT_FALSE(player.IsSoundPlaying(id));
  EXPECT_EQ(player.GetVolume(id), -1);
  EXPECT_EQ(Heard(), "cleaned1 ");
}

TEST_F(SoundPlayerTest, ASoundWhoseFileIsMissingEndsAtOnce) {
  SoundPlayer& player = Make(R"("words/lost", { "name": "hollow", "audioClips": "lost" })");
  player.Play("lost", Note("lost"));
  player.Play("hollow", Note("hollow"));
  world.Run(0.1);
  EXPECT_EQ(Heard(), "lost1 hollow2 ");
}

TEST_F(SoundPlayerTest, WhoStopsASoundHearsOfItOnceOrAgainWhenItHasFaded) {
  SoundPlayer& player = Make(R"({ "name": "wind", "audioClips": "wind", "looping": true },
                                { "name": "song", "audioClips": "garden", "fading": true, "fadeOutTime": 1 })");
  player.OnSoundComplete.Add(Note("cleaned"));
  const int wind = player.Play("wind", Note("done"), Note("stopped"));
  const int song = player.Play("song", Note("done"), Note("stopped"));
  world.Run(30);
  player.Stop(wind);
  player.Stop(wind);
  EXPECT_EQ(Heard(), "done1 ");
  player.Stop(song);
  EXPECT_EQ(Heard(), "stopped2 ");
  world.Run(0.5);
  EXPECT_EQ(Heard(), "cleaned1 ");
  EXPECT_NEAR(player.GetVolume(song), 0.5, 0.02);
  player.Stop(song, 0.2);
  world.Run(0.25);
  EXPECT_EQ(Heard(), "done2 cleaned2 ");

  player.Play("wind", Note("done"), Note("stopped"));
  player.Play("wind", Note("done"), Note("stopped"));
  player.Stop("wind", 0.1f);
  EXPECT_EQ(Heard(), "");
  player.StopAll();
  EXPECT_EQ(Heard(), "done3 done4 ");
}

TEST_F(SoundPlayerTest, OneVoiceSpeaksAtATimeWhoeverPlaysIt) {
  SoundPlayer& teacher = Make(R"({ "name": "bird", "audioClips": "voices/bird" }, "star")");
  SoundPlayer& host = Make(R"({ "name": "snail", "audioClips": "voices/snail" })");
  teacher.Play("star");
  teacher.Play("bird", {}, Note("interrupted"));
  world.Run(0.1);
  const int snail = host.Play("snail");
  world.Run(0.2);
  EXPECT_EQ(Heard(), "interrupted2 ");
  EXPECT_FALSE(teacher.IsSoundPlaying("bird"));
  EXPECT_TRUE(teacher.IsSoundPlaying("star"));
  EXPECT_TRUE(host.IsSoundPlaying("snail"));

  host.SetNormalizedTime(snail, 1 - 0.25f / host.GetClipLength(snail));
  teacher.Play("bird");
  world.Run(0.2);
  EXPECT_TRUE(host.IsSoundPlaying("snail")) << "only its last syllable is left";
}

TEST_F(SoundPlayerTest, ClipsAreDealtLikeCards) {
  SoundPlayer& player = Make(R"({ "name": "plop", "audioClips": ["plop-1", "plop-2", "plop-3"] })");
  for (int round = 0; round < 3; ++round) {
    std::set<std::string> clips;
    for (int i = 0; i < 3; ++i) {
      const std::optional<Sound> sound = player.GetSound("plop");
      const std::string next = sound->soundInfo->GetCurrentClip().Path();
      sound->RecycleAudioSource();
      player.Play("plop");
      clips.insert(next);
    }
    EXPECT_EQ(clips.size(), 3u);
  }
}

TEST_F(SoundPlayerTest, ADelayIsRealTimeAndTheFadeThatFollowsGameTime) {
  SoundPlayer& player =
      Make(R"({ "name": "song", "audioClips": "garden", "delayAtStart": 0.5, "fading": true, "fadeInTime": 1,
                                  "customVolume": true, "volume": 0.8 })");
  Time::SetScale(0.5);
  const int song = player.Play("song", Note("done"), Note("stopped"));
  const AudioSource& source = *Sources(player).back();
  world.Run(0.45);
  EXPECT_FALSE(source.IsPlaying());
  world.Run(0.05 + 1);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_TRUE(player.IsFadingIn(song));
  EXPECT_NEAR(source.volume, 0.4, 0.02);

  const int never = player.Play("song", Note("done"), Note("stopped"));
  player.Stop(never, 3);
  EXPECT_EQ(Heard(), "done2 ") << "it had not begun";
}

TEST_F(SoundPlayerTest, SoundsAndMusicHaveSwitchesOfTheirOwnAndOneVolume) {
  SoundPlayer& effects = Make(R"("wind", { "name": "tune", "audioClips": "fair", "isMusic": true })");
  SoundPlayer& music = Make(R"("garden")", R"("playMusic": true)");
  effects.Play("wind");
  const int song = music.Play("garden");
  const AudioSource& wind = *Sources(effects).back();
  effects.Play("tune");
  const auto isTune = [](const AudioSource* source) { return source->clip && source->clip->Name() == "fair"; };
  const std::vector<AudioSource*> sources = Sources(effects);
  const AudioSource& tune = **std::ranges::find_if(sources, isTune);
  const AudioSource& garden = *Sources(music).back();
  SoundPlayer::ToggleMusicMute(true);
  EXPECT_FALSE(wind.mute);
  EXPECT_TRUE(garden.mute);
  EXPECT_TRUE(tune.mute) << "music, whoever plays it";
  world.Run(0.1);
  EXPECT_TRUE(music.IsSoundPlaying(song));

  SoundPlayer::SetRelativeVolume(0.5);
  music.SetVolume(song, 0.6f, false);
  EXPECT_EQ(garden.volume, 1);
  music.SetVolume(song, 0.6f, true);
  EXPECT_FLOAT_EQ(garden.volume, 0.3f);
  music.Mute(song);
  EXPECT_EQ(garden.volume, 0);
  music.UnMute("garden", 1);
  world.Run(2);
  EXPECT_FLOAT_EQ(garden.volume, 0.5);
}

TEST_F(SoundPlayerTest, MusicRestsWhileNobodyIsThere) {
  SoundPlayer& music = Make(R"({ "name": "garden", "audioClips": "garden", "looping": true })", R"("playMusic": true)");
  SoundPlayer& effects = Make(R"({ "name": "wind", "audioClips": "wind", "looping": true })");
  music.Play("garden");
  effects.Play("wind");
  const auto isHeard = [&] {
    world.Run(0.1);
    EXPECT_FALSE(Sources(effects).back()->mute);
    return std::ranges::any_of(Sources(music), [](const auto* source) { return source->IsPlaying() && !source->mute; });
  };
  const auto happens = [](WindowEvent::Kind kind) { WindowEvents::Instance().Add({.kind = kind}); };
  world.Run(4 * 60, 1);
  EXPECT_TRUE(isHeard());
  world.Run(60, 1);
  EXPECT_FALSE(isHeard());
  happens(WindowEvent::Kind::TouchDown);
  EXPECT_TRUE(isHeard());

  happens(WindowEvent::Kind::FocusLost);
  EXPECT_FALSE(isHeard()) << "another window is in front";
  music.StopAll();
  music.Play("garden");
  EXPECT_FALSE(isHeard());
  happens(WindowEvent::Kind::FocusGained);
  EXPECT_TRUE(isHeard());
}

TEST_F(SoundPlayerTest, SourcesFollowWhoPlaysThemAndAreUsedAgain) {
  SoundPlayer& player = Make(
      R"("tap", { "name": "bird", "audioClips": "bird", "poolSize": 1, "randomPitch": true, "minPitch": 2, "maxPitch": 2 })",
      R"("soundEventPoolSize": 2, "autoInitialize": false)");
  SoundList& list = *player.soundLists[0];
  list.sounds[1]->audioSource = Template::Parse(R"({ "name": "Near", "AudioSource": { "reach": 10 } })", "near");
  EXPECT_EQ(player.Play("tap"), -1) << "not yet initialized";
  player.Initialize();
  EXPECT_EQ(Sources(player).size(), 3u);

  SceneObject& nest = SceneObject::Make("Nest");
  player.Play("bird", &nest);
  const Transform& near = list.Object().Find("Near")->transform;
  EXPECT_EQ(Sources(player).back()->pitch, 2);
  for (int i = 0; i < 5; ++i) player.Play("tap");
  nest.transform.SetPosition({3, 4, 0});
  world.Run(0.1);
  EXPECT_EQ(near.Position(), glm::vec3(3, 4, 0));
  EXPECT_EQ(Sources(player).size(), 6u);

  list.sounds = {Resources::Load<SoundInfo>("pop")};  // another lesson, while the last one still sounds
  list.Initialize(2);
  EXPECT_NE(player.Play("pop"), -1);
  player.StopAll();
  world.Run(0.1);
  EXPECT_EQ(Sources(player).size(), 2u);
  for (const AudioSource* source : Sources(player)) EXPECT_EQ(source->pitch, 1);
}

TEST_F(SoundPlayerTest, TheFirstListThatKnowsANamePlaysItWhereverItIs) {
  Template::Parse(R"({ "children": [
    { "name": "Elsewhere", "SoundList": { "sounds": [ { "name": "call", "audioClips": "bird" } ] } },
    { "name": "Player", "SoundPlayer": { "soundLists": ["Elsewhere", "Player"] }, "SoundList": { "sounds": [ { "name": "call", "audioClips": "tap" }, "pop" ] } } ] })",
                  "garden")
      ->Make();
  SoundPlayer& player = *world.Find<SoundPlayer>();
  EXPECT_GT(player.GetClipLength(player.Play("call")), 1) << "the bird";
  EXPECT_NE(player.Play("pop"), -1);
  for (const auto& list : player.GetSoundList()) EXPECT_TRUE(list->Object().IsUnder(player.Object()));
}

TEST_F(SoundPlayerTest, IdsBeginAgainWhenTheyHaveRunOut) {
  LogLines log;
  SoundInternal::SoundEventIDGenerator ids{std::numeric_limits<int>::max() - 2};
  EXPECT_EQ(ids.GetID(), std::numeric_limits<int>::max() - 1);
  EXPECT_EQ(ids.GetID(), 0);
  EXPECT_EQ(log.Take().size(), 1u);
  EXPECT_EQ(ids.GetID(), 1);
}

TEST_F(SoundPlayerTest, InterfaceSoundsAreThereAllThroughTheRun) {
  auto& player = Inkleaf::GeneralUISoundPlayer::Instance();
  player.PlayUISound("LK_SFX_Click01", true);
  player.PlayUISound("LK_SFX_Click01", false);
  EXPECT_TRUE(player.IsSoundPlaying(1));
  EXPECT_FALSE(player.IsSoundPlaying(2)) << "it was left alone";
  player.PlayUISound("LK_SFX_Click01", true);
  world.Run(0.1);
  EXPECT_FALSE(player.IsSoundPlaying(1));
  EXPECT_TRUE(player.IsSoundPlaying(2));
  Template::Parse(R"({ "Button": {}, "UISound": "pop" })", "button")->Make().Need<Button>().Click();
  EXPECT_TRUE(player.IsSoundPlaying("pop"));
  const TestScenes scenes{"Next"};
  ASSERT_TRUE(world.scenes.Load("Next"));
  EXPECT_EQ(&Inkleaf::GeneralUISoundPlayer::Instance(), &player);
}

TEST_F(SoundPlayerTest, EveryShippedSoundCanBePlayed) {
  for (const std::string name : {"sounds/InterfaceSounds", "sounds/GeneralSounds"}) {
    const auto sounds = Resources::Load<Template>(name);
    EXPECT_EQ(sounds->Faults(), 0);
    for (const auto& sound : sounds->Prototype().NeedBelow<SoundList>().sounds) {
      EXPECT_TRUE(sound->GetCurrentClip()) << sound->name;
    }
  }
}

}  // namespace
}  // namespace ZMCommon
