#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "support/WriteFile.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

using namespace engine;

namespace {

enum class Mood { Calm, Wild };
ENGINE_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Meal {
  std::string what;
  int count = 1;
};
ENGINE_DESCRIBE(Meal, (), (what, count))

struct Hears {
  virtual ~Hears() = default;
};
ENGINE_DESCRIBE(Hears, (), ())

struct Snail : Component, Hears {
  float speed = 1;
  Mood mood = Mood::Calm;
  Color shell;
  std::vector<Meal> meals;
  Ref<SceneObject> house;
  std::vector<Ref<Snail>> friends;
  WiredEvent<> onTouched;
  WiredEvent<float> onTired;
  int hidden = 0;
  void Hide() { ++hidden; }
  void Sleep(int hours) { hidden += hours; }
};
ENGINE_DESCRIBE(Snail, (Component, Hears), (speed, mood, shell, meals, house, friends, onTouched, onTired, Hide, Sleep))

struct Listener : Component {
  Ref<Hears> who;
};
ENGINE_DESCRIBE(Listener, (Component), (who))

struct TemplateTest : testing::Test {
  World world;
  std::filesystem::path folder = engine::Files::DataFolder() / "templates";
  std::vector<std::string> faults;
  int listener = 0;

  TemplateTest() {
    RegisterClasses<Snail, Listener>();
    Resources::AddFolder(folder);
    listener = log::AddListener([this](const LogEntry& entry) { faults.push_back(entry.text); });
  }
  ~TemplateTest() override {
    log::RemoveListener(listener);
    Resources::RemoveFolder(folder);
  }
  void Write(const std::string& path, std::string_view text) { WriteFile(folder / path, text); }
  SceneObject& MakeFrom(std::string_view text) { return Template::Parse(text, "test")->Make(); }
  std::vector<std::string> Faults() {
    log::Deliver();
    return faults;
  }
};

TEST_F(TemplateTest, FillsFieldsAndReferences) {
  SceneObject& garden = MakeFrom(R"({
    "children": [
      { "name": "Snail", "position": [1, 2], "rotation": 90,  // a comment
        "Snail": { "speed": 0.5, "mood": "Wild", "shell": "#FF0000", "meals": [ { "what": "leaf", "count": 3 }, "grass" ],
                   "friends": [ "Pond/Snail" ], "onTouched": [ "Pond/Snail:Hide", { "call": "Pond/Snail:Sleep", "with": 8 } ],
                   "onTired": [ "Pond/Snail:Sleep", "Pond/Snail:Hide", { "call": "Pond/Snail:Sleep", "with": 1 } ] },
        "children": [ { "name": "Dream", "children": [ { "name": "House" } ] }, { "name": "House" } ] },
      { "name": "Pond", "children": [ { "name": "Snail", "Snail": { "house": null }, "active": false } ] },
      { "name": "Fast", "Snail": 3 },
      { "name": "Ear", "Listener": { "who": "Pond/Snail" } },
    ] })");
  EXPECT_THAT(Faults(), testing::IsEmpty());
  Snail& snail = garden.Find("Snail")->Need<Snail>();
  Snail& other = garden.Find("Pond/Snail")->Need<Snail>();
  EXPECT_EQ(snail.speed, 0.5f);
  EXPECT_EQ(snail.mood, Mood::Wild);
  EXPECT_EQ(snail.shell, (Color{1, 0, 0}));
  EXPECT_EQ(snail.meals.at(1).what, "grass");
  EXPECT_EQ(snail.house.Get(), garden.Find("Snail/House"));  // left out, so the nearest of its name
  EXPECT_FALSE(other.house);
  EXPECT_EQ(snail.friends.at(0).Get(), &other);
  EXPECT_EQ(garden.Find("Fast")->Need<Snail>().speed, 3);  // a single value is the first field
  EXPECT_EQ(garden.Find("Ear")->Need<Listener>().who.Get(), &other);
  snail.onTouched();
  EXPECT_EQ(other.hidden, 9);
  snail.onTired(4);
  EXPECT_EQ(std::exchange(other.hidden, 9), 9 + 4 + 1 + 1) << "the event's own value, unless the template gives one";

  SceneObject& copy = Duplicate(garden);
  Snail& copied = copy.Find("Snail")->Need<Snail>();
  EXPECT_EQ(copied.friends.at(0).Get(), copy.Find("Pond/Snail")->Get<Snail>());
  copied.onTouched();
  EXPECT_EQ(other.hidden, 9);
  EXPECT_EQ(copy.Find("Pond/Snail")->Need<Snail>().hidden, 9);
}

TEST_F(TemplateTest, UsesChangesAndRemovesWhatItInherits) {
  Write("styles.json", R"({ "fast": { "speed": 9 } })");
  Write(
      "templates/snail.json",
      R"({ "Snail": { "speed": 2, "mood": "Wild", "house": "House" }, "children": [ { "name": "House", "scale": 2 }, { "name": "Hat" } ] })");
  Write("templates/family.json", R"({ "children": [
    { "use": "snail", "name": "Mother", "Snail": { "speed": 4, "house": null }, "children": [ { "name": "House", "position": [1, 1, 1] }, { "name": "Hat", "remove": true }, { "name": "Scarf" } ] },
    { "use": "snail", "Snail": { "style": "fast" } } ] })");
  SceneObject& family = Resources::Load<Template>("family")->Make();
  EXPECT_THAT(Faults(), testing::IsEmpty());
  const SceneObject& mother = *family.Find("Mother");
  EXPECT_EQ(mother.Need<Snail>().speed, 4);
  EXPECT_EQ(mother.Need<Snail>().mood, Mood::Wild);
  EXPECT_FALSE(mother.Need<Snail>().house);
  EXPECT_EQ(mother.Children().size(), 2u);
  EXPECT_EQ(mother.Find("House")->transform.LocalScale().x, 2);
  EXPECT_EQ(mother.Find("House")->transform.LocalPosition().z, 1);
  EXPECT_EQ(family.Find("snail")->Need<Snail>().speed, 9);
}

TEST_F(TemplateTest, AtChangesTheNearestInheritedObjectOfAPath) {
  Write("templates/house.json", R"({ "children": [
    { "name": "Hall", "children": [ { "name": "Room", "children": [ { "name": "Lamp" } ] } ] },
    { "name": "Porch", "children": [ { "name": "Lamp" } ] } ] })");
  const SceneObject& house = MakeFrom(R"({ "use": "house", "children": [
    { "at": "Lamp", "scale": 2 }, { "at": "Room/Lamp", "children": [ { "name": "Moth" } ] }, { "at": "amp" } ] })");
  EXPECT_EQ(house.Find("Porch/Lamp")->transform.LocalScale().x, 2);
  EXPECT_TRUE(house.Find("Hall/Room/Lamp/Moth"));
  EXPECT_EQ(house.Children().size(), 2u);
  EXPECT_THAT(Faults(), testing::ElementsAre(testing::HasSubstr("no inherited \"amp\"")));
  EXPECT_FALSE(MakeFrom(R"({ "use": "house", "children": [ { "at": "Room", "remove": true } ] })").Find("Hall/Room"));
}

TEST_F(TemplateTest, ChildrenOfOneNameStayApartAndAreChangedInTheirOrder) {
  Write("templates/pair.json", R"({ "children": [ { "name": "Eye", "scale": 2 }, { "name": "Eye", "scale": 3 } ] })");
  const SceneObject& made = MakeFrom(R"({ "use": "pair", "children": [
    { "name": "Eye" }, { "name": "Eye", "scale": 4 }, { "name": "Eye", "scale": 5 } ] })");
  std::vector<float> scales;
  for (const SceneObject* eye : made.Children()) scales.push_back(eye->transform.LocalScale().x);
  EXPECT_THAT(scales, testing::ElementsAre(2, 4, 5));
}

TEST_F(TemplateTest, TellsWhatIsWrongAndKeepsTheRest) {
  Write("templates/ring.json", R"({ "children": [ { "use": "ring" }, { "name": "Stone" } ] })");
  struct Case {
    std::string_view text, says;
  };
  const Case cases[] = {
      {R"({ "name": "A", "Snial": {} })", "test: A/Snial: there is no component of this name"},
      {R"({ "name": "A", "Snail": { "sped": 1 } })", "test: A/Snail/sped: there is no such field"},
      {R"({ "name": "A", "Snail": { "speed": "fast" } })", "test: A/Snail/speed: expected a number, got a text"},
      {R"({ "name": "A", "Snail": { "mood": "Tired" } })", "\"Tired\" is none of Calm, Wild"},
      {R"({ "name": "A", "Snail": { "friends": [ "Nobody" ] } })",
       "test: A/Snail/friends/0: there is no Snail at \"Nobody\""},
      {R"({ "name": "A", "Snail": { "onTouched": "A:Fly" } })", "there is no operation Fly at \"A\""},
      {R"({ "name": "A", "colour": 1 })", "test: A/colour: an object has no such property"},
      {R"({ "name": "A", "use": "nothing" })", "there is no template \"nothing\""},
      {R"({ "name": "A", "use": "ring" })", "the template \"ring\" uses itself"},
  };
  for (const Case& one : cases) {
    faults.clear();
    SceneObject& made =
        MakeFrom(std::string(one.text.substr(0, one.text.size() - 2)) + R"(, "children": [ { "name": "Rest" } ] })");
    EXPECT_NE(made.Find("Rest"), nullptr) << one.text;
    EXPECT_THAT(Faults(), testing::ElementsAre(testing::HasSubstr(one.says))) << one.text;
  }
  faults.clear();
  EXPECT_EQ(Template::Parse("{\n  \"name\": \"cut off", "test"), nullptr);
  EXPECT_THAT(Faults(), testing::ElementsAre(testing::HasSubstr("test:2:")));
  EXPECT_THAT([] { Make("garden/Gate"); },
              testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("garden/Gate")));
}

}  // namespace
