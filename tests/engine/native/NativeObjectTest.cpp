#include "engine/base/Log.h"
#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "engine/native/NativeObject.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>

using namespace engine;

/// Hears what the native side says to the object that it stands on.
struct VoiceListener : Component {
  std::string heard;
  void OnResult(const std::string& text) { heard += text; }
};
ENGINE_DESCRIBE(VoiceListener, (Component), (heard, OnResult))

namespace {

struct VoiceStandIn : NativeStandIn {
  VoiceStandIn() {
    Offer("start", &VoiceStandIn::Start);
    Offer("count", &VoiceStandIn::Count);
  }
  bool Start(const std::string& receiver, int seconds, NativeAnswer answer) {
    ++starts;
    Send(receiver, "OnResult", std::to_string(seconds));
    Answer(answer, "started");
    return true;
  }
  int Count() const { return starts; }
  int starts = 0;
};

struct NativeObjectTest : testing::Test {
  World world;
  VoiceListener& listener = (RegisterClass<VoiceListener>(), SceneObject::Make("VoiceSDK").Add<VoiceListener>());
  std::string answered;
  NativeAnswer answer = Bind(&listener, [this](const std::string& text) { answered += text; });
  std::vector<std::string> errors;
  int ear = log::AddListener([this](const LogEntry& entry) { errors.push_back(entry.text); });

  NativeObjectTest() { NativeClasses::Add<VoiceStandIn>("com.example.Voice"); }
  ~NativeObjectTest() override { log::RemoveListener(ear); }
};

TEST_F(NativeObjectTest, AnswersComeInALaterFrame) {
  const NativeObject voice = NativeObject::Class("com.example.Voice");
  EXPECT_TRUE(voice.Call<bool>("start", "VoiceSDK", 5, answer));
  EXPECT_EQ(listener.heard + answered, "");
  world.Frame(0.02);
  EXPECT_EQ(listener.heard, "5");
  EXPECT_EQ(answered, "started");
}

TEST_F(NativeObjectTest, StaticCallsShareWhatObjectsHaveForThemselves) {
  NativeObject::Class("com.example.Voice").Call("start", "VoiceSDK", 5, answer);
  EXPECT_EQ(NativeObject::Class("com.example.Voice").Call<int>("count"), 1);
  EXPECT_EQ(NativeObject::New("com.example.Voice").Call<int>("count"), 0);
}

TEST_F(NativeObjectTest, WhatIsMissingIsToldAndAnswersNothing) {
  const NativeObject voice = NativeObject::Class("com.example.Voice");
  EXPECT_EQ(NativeObject::Class("com.example.Camera").Call<std::string>("shoot"), "");
  EXPECT_FALSE(voice.Call<bool>("sing"));
  EXPECT_FALSE(voice.Call<bool>("start", "VoiceSDK"));
  EXPECT_FALSE(voice.Call<bool>("start", "VoiceSDK", "five", answer));
  voice.Call("start", "Nobody", 5, answer);
  world.Frame(0.02);
  world.Frame(0.02);
  EXPECT_THAT(errors,
              testing::ElementsAre(
                  "nothing stands behind the native class com.example.Camera, so shoot does nothing",
                  "the native call com.example.Voice.sing failed: there is no such method; there are count, start",
                  "the native call com.example.Voice.start failed: expected 3 arguments, got 1",
                  "the native call com.example.Voice.start failed: an argument is of another kind",
                  "a native answer found nobody: no component of Nobody has the operation OnResult with a text"));
}

}  // namespace
