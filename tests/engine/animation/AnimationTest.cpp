#include "engine/animation/Animator.h"
#include "engine/animation/FlipBook.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/assets/Template.h"
#include "engine/drawing/VectorPicture.h"
#include "engine/fields/Classes.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/Looks.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <string>

namespace engine {
namespace {

/// Stands in for whatever shows a picture, and writes down what clips call.
struct Drawn : Component, Tinted, ShowsPicture {
  Color tint;
  Asset<VectorPicture> picture;
  Curve curve;
  std::string log;

  Color Tint() const override { return tint; }
  void SetTint(Color to) override { tint = to; }
  Asset<VectorPicture> ShownPicture() const override { return picture; }
  void SetPicture(Asset<VectorPicture> to) override { picture = std::move(to); }
  void Clap() { log += "clap "; }
  void Say(std::string what) { log += what + ' '; }
};
ENGINE_DESCRIBE(Drawn, (Component, Tinted, ShowsPicture), (tint, curve, Clap, Say))

class AnimationTest : public testing::Test {
 protected:
  AnimationTest() {
    RegisterAllClasses();
    RegisterClasses<Drawn>();
  }
  SceneObject& Make(std::string_view json) {
    const auto made = Template::Parse(json, "test");
    EXPECT_EQ(made->Faults(), 0);
    return made->Make();
  }
  World world;
};

TEST_F(AnimationTest, ACurvePassesItsKeysAndSwingsBeyondNone) {
  const Curve hill = Make(R"({ "Drawn": { "curve": [[0, 0], [1, 1], [1.2, 1], [2, 0]] } })").Need<Drawn>().curve;
  for (const CurveKey& key : hill.keys) EXPECT_FLOAT_EQ(hill.At(key.time), key.value);
  for (float t = 0; t < 2; t += 0.01f) {
    EXPECT_GE(hill.At(t), -1e-5);
    EXPECT_LE(hill.At(t), 1 + 1e-5);
  }
  const struct {
    const char* json;
    float time, value;
  } cases[] = {
      {R"([[0, 2], [2, 4]])", 1.5f, 3.5f},
      {R"([[1, 2], [2, 4]])", 0, 2},
      {R"([[0, 0], [2, 1]])", 9, 1},
      {R"({ "keys": [[0, 0], [2, 1]], "wrap": "Loop" })", 4.5f, 0.25f},
      {R"({ "keys": [[0, 0], [2, 1]], "wrap": "PingPong" })", 2.5f, 0.75f},
      {R"([{ "time": 0, "value": 0, "out": 0 }, { "time": 1, "value": 1, "in": 0 }])", 0.25f, 0.15625f},
      {R"([])", 1, 0},
  };
  for (const auto& [json, time, value] : cases) {
    const std::string text = R"({ "Drawn": { "curve": )" + std::string(json) + " } }";
    EXPECT_FLOAT_EQ(Make(text).Need<Drawn>().curve.At(time), value) << json;
  }
}

constexpr std::string_view kZumo = R"({
  "name": "Zumo",
  "Drawn": {},
  "Animator": { "states": [
    { "name": "Idle", "next": { "to": "Sleep", "when": ["Tired > 0.5", "!Busy"], "fade": 0 },
      "clip": { "loop": true, "parts": { "Body": { "scale": [[0, 1], [1, [1.2, 0.8]], [2, 1]] } } } },
    { "name": "Wave", "next": "Idle",
      "clip": { "parts": { "LeftArm": { "turn": [[0, 0], [1, 90, "Linear"]], "tint": [[0, "white"], [1, "#000000"]] },
                           "Hat": { "shown": [[0, true]], "move": [[0, [0, 1]]] } },
                "calls": [[0, "Clap"], [0.5, "Say", "hi"], [1, "Clap"]] } },
    { "name": "Sleep" },
    { "name": "Love", "clip": { "length": 1 } },
    { "name": "Wink", "layer": 1, "clip": { "parts": { "Body": { "turn": [[0, 10]] } } } },
    { "name": "Rest", "layer": 1 } ],
    "fromAny": { "to": "Love", "when": "Love" } },
  "children": [ { "name": "Body", "position": [1, 1], "children": [ { "name": "LeftArm", "Drawn": {} } ] },
                { "name": "Hat", "active": false } ] })";

TEST_F(AnimationTest, ClipsMovePartsFromWhereTheirTemplatePutsThem) {
  SceneObject& zumo = Make(kZumo);
  Animator& animator = zumo.Need<Animator>();
  SceneObject &body = *zumo.Find("Body"), &arm = *zumo.Find("Body/LeftArm"), &hat = *zumo.Find("Hat");
  world.Frame(1);
  EXPECT_EQ(animator.Current(), "Idle");
  EXPECT_FLOAT_EQ(body.transform.LocalScale().x, 1.2f);
  EXPECT_FLOAT_EQ(body.transform.LocalScale().z, 1);

  // Fades over in a tenth of the new clip's length, and says at once what it plays.
  animator.Play("Wave");
  EXPECT_EQ(animator.Current(), "Wave");
  EXPECT_EQ(animator.NormalizedTime(), 0);
  world.Frame(0.05);
  EXPECT_NEAR(body.transform.LocalScale().x, 1.1f, 1e-4);
  EXPECT_TRUE(hat.IsActive());
  EXPECT_FLOAT_EQ(hat.transform.LocalPosition().y, 1) << "what was hidden comes from nowhere";
  world.Frame(0.45);
  EXPECT_NEAR(arm.transform.LocalAngles().z, 45, 1e-3);
  EXPECT_NEAR(arm.Need<Drawn>().tint.g, 0.5, 1e-3);
  EXPECT_FLOAT_EQ(hat.transform.LocalPosition().y, 1);
  EXPECT_FLOAT_EQ(body.transform.LocalScale().x, 1);
  EXPECT_EQ(zumo.Need<Drawn>().log, "clap hi ");

  // A part that stands still is left to others.
  hat.transform.SetLocalPosition({5, 5, 5});
  animator.Play("Wink", 0);
  world.Frame(0.4);
  EXPECT_EQ(hat.transform.LocalPosition().x, 5);
  EXPECT_NEAR(arm.transform.LocalAngles().z, 81, 1e-3);
  EXPECT_NEAR(body.transform.LocalAngles().z, 10, 1e-3);
  EXPECT_EQ(animator.Current(1), "Wink");
  animator.Play("Rest", 0);

  world.Frame(0.2);
  EXPECT_EQ(animator.Current(), "Idle");
  world.Frame(0.5);
  EXPECT_EQ(zumo.Need<Drawn>().log, "clap hi clap ");
  EXPECT_FALSE(hat.IsActive());
  EXPECT_EQ(arm.transform.LocalAngles().z, 0);
  EXPECT_EQ(body.transform.LocalAngles().z, 0);

  animator.speed = 0;
  animator.Play("Wave", 0);
  animator.SetNormalizedTime(0.5);
  EXPECT_NEAR(arm.transform.LocalAngles().z, 45, 1e-3);
  world.Run(1);
  EXPECT_NEAR(arm.transform.LocalAngles().z, 45, 1e-3);
}

TEST_F(AnimationTest, StatesFollowEachOtherByParameters) {
  Animator& animator = Make(kZumo).Need<Animator>();
  animator.Set("Tired", 1);
  animator.Set("Busy", true);
  world.Run(0.2);
  EXPECT_EQ(animator.Current(), "Idle");
  animator.Set("Busy", false);
  world.Run(0.1);
  EXPECT_EQ(animator.Current(), "Sleep");
  animator.Trigger("Love");
  world.Run(0.5);
  EXPECT_EQ(animator.Current(), "Love");
  EXPECT_NEAR(animator.NormalizedTime(), 0.5, 0.05);
  EXPECT_TRUE(animator.Play("Sleep"));
  EXPECT_FALSE(animator.Play("Fly"));
  world.Run(0.5);
  EXPECT_EQ(animator.Current(), "Sleep");
}

TEST_F(AnimationTest, AClipFromAFileSwapsPictures) {
  const std::filesystem::path assets = "tests/engine/animation/assets";
  Resources::AddFolder(assets);
  RegisterAllClasses();
  SceneObject& bird = Make(R"({ "Animator": { "states": ["bird/Blink", { "name": "Still" }] },
                               "children": [{ "name": "Eye", "Picture": "bird/eye-open" }] })");
  std::string seen;
  for (int second = 0; second < 7; ++second) {
    if (second == 6) bird.Need<Animator>().Play("Still");
    world.Frame(second == 0 ? 0.5 : 1);
    seen += bird.Find("Eye")->Need<Picture>().picture->name + ' ';
  }
  EXPECT_EQ(seen, "eye-open eye-open eye-shut eye-open eye-open eye-shut eye-open ");
  Resources::RemoveFolder(assets);
}

TEST_F(AnimationTest, AuthorsSetUpATween) {
  SceneObject& sign = Make(R"({ "name": "Sign", "position": [1, 1], "Drawn": { "tint": "#FFFFFF80" },
    "TweenAnimation": { "move": [2, 0], "tint": "black", "ease": "Linear", "rounds": 2, "loop": "BackAndForth", "onDone": "Sign:Clap" } })");
  const auto x = [&sign] { return sign.transform.LocalPosition().x; };
  for (int time = 0; time < 2; ++time) {
    world.Frame(0);
    world.Frame(0.5);
    EXPECT_FLOAT_EQ(x(), 2);
    EXPECT_FLOAT_EQ(sign.Need<Drawn>().tint.r, 0.5);
    world.Run(1.6);
    EXPECT_FLOAT_EQ(x(), 1);
    sign.Need<TweenAnimation>().Restart();
  }
  EXPECT_EQ(sign.Need<Drawn>().log, "clap clap ");
}

TEST_F(AnimationTest, AFlipBookTurnsItsPages) {
  SceneObject& object = SceneObject::Make("Balloon");
  Drawn& drawn = object.Add<Drawn>();
  const auto make = [&](Wrap wrap, bool backwards) -> FlipBook& {
    return object.Add<FlipBook>([&](FlipBook& book) {
      book.rate = 10;
      book.wrap = wrap;
      book.backwards = backwards;
      for (const float beats : {1.f, 2.f, 1.f}) {
        auto picture = std::make_shared<VectorPicture>();
        picture->name = std::to_string(book.pages.size());
        book.pages.push_back({Asset<VectorPicture>(picture), beats, beats == 2 ? "Clap" : ""});
      }
    });
  };
  const struct {
    Wrap wrap;
    bool backwards;
    const char* pages;
  } cases[] = {{Wrap::Clamp, false, "0112222"},
               {Wrap::Clamp, true, "2110000"},
               {Wrap::Loop, false, "0112011"},
               {Wrap::PingPong, false, "0112211"}};
  for (const auto& [wrap, backwards, pages] : cases) {
    drawn.log.clear();
    int done = 0;
    FlipBook& book = make(wrap, backwards);
    book.onDone.Add(&drawn, [&done] { ++done; });
    std::string seen = drawn.picture->name;
    world.Frame(0.05);
    for (int i = 0; i < 6; ++i) {
      world.Frame(0.1);
      seen += drawn.picture->name;
    }
    EXPECT_EQ(seen, pages);
    EXPECT_EQ(done, wrap == Wrap::Clamp);
    EXPECT_EQ(book.IsPlaying(), wrap != Wrap::Clamp);
    EXPECT_TRUE(drawn.log.starts_with("clap "));
    book.Destroy();
  }
}

}  // namespace
}  // namespace engine
