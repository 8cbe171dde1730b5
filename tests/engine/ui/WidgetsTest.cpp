#include "engine/fields/Enum.h"
#include "engine/input/Touches.h"
#include "engine/ui/Button.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TestPage.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"

using namespace engine;
using glm::vec2;
using testing::ElementsAre;

namespace {

struct WidgetsTest : TestPage, Owner {
  std::vector<std::string> heard;
  void Note(std::string what) { heard.push_back(std::move(what)); }
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

TEST_F(WidgetsTest, TouchesBeginAndEndInFramesOfTheirOwn) {
  Touches::All();
  auto& events = WindowEvents::Instance();
  const auto add = [&](Kind kind, int finger, vec2 at) {
    events.Add({.kind = kind, .finger = finger, .position = at});
  };
  add(Kind::TouchDown, WindowEvent::kMouse, {10, 10});
  add(Kind::TouchMove, WindowEvent::kMouse, {15, 10});
  add(Kind::TouchUp, WindowEvent::kMouse, {20, 10});
  add(Kind::TouchDown, WindowEvent::kMouse, {50, 50});
  add(Kind::TouchDown, 3, {70, 70});
  std::vector<std::string> frames;
  for (int i = 0; i < 5; ++i) {
    world.Frame(0.01);
    std::string all;
    for (const Touch& touch : Touches::All())
      all += fmt::format("{} {} {:.0f} {:+.0f}; ", touch.id, EnumName(touch.phase), touch.position.x, touch.delta.x);
    frames.push_back(all);
  }
  EXPECT_THAT(frames, ElementsAre("0 Began 10 +0; 1 Began 70 +0; ", "0 Moved 15 +5; 1 Stationary 70 +0; ",
                                  "0 Ended 20 +5; 1 Stationary 70 +0; ", "1 Stationary 70 +0; 0 Began 50 +0; ",
                                  "1 Stationary 70 +0; 0 Stationary 50 +0; "));
  Touches::SetMultiTouch(false);
  add(Kind::TouchDown, 4, {90, 90});
  world.Frame(0.01);
  EXPECT_EQ(Touches::All().size(), 2u);

  add(Kind::TouchMove, 3, {100, 70});
  world.Run(0.3);
  add(Kind::TouchDown, 7, {30, 30});
  world.Run(0.1);
  EXPECT_EQ(Touches::All()[0].position.x, 100) << "a slow finger keeps its hold when the palm comes down";
  world.Run(0.7);
  add(Kind::TouchDown, 5, {30, 30});
  world.Run(0.1);
  ASSERT_EQ(Touches::All().size(), 1u) << "a hand that only rests on the screen doesn't lock it";
  EXPECT_EQ(Touches::All()[0].position.x, 30);
  add(Kind::TouchMove, 5, {130, 30});
  world.Run(2);
  add(Kind::TouchDown, 6, {30, 30});
  world.Run(0.1);
  EXPECT_EQ(Touches::All()[0].position.x, 130) << "what is dragged may halt";
}

constexpr std::string_view kButtons = R"([
  { "name": "Back", "anchor": "stretch", "TouchArea": {}, "PointerEvents": {}, "children": [
    { "name": "A", "anchor": "bottom left", "size": 100, "Panel": {}, "Button": { "onClick": "B:Click" }, "children": [ { "name": "Icon", "size": 20, "TouchArea": {} } ] },
    { "name": "B", "anchor": "bottom right", "size": 100, "Panel": {}, "Button": {}, "Fade": {} } ] } ])";

TEST_F(WidgetsTest, ButtonsAreClickedWhereTheyWerePressed) {
  Make(kButtons);
  The<Button>("Back/A").onClick.Add(this, [this] { Note("A"); });
  The<Button>("Back/B").onClick.Add(this, [this] { Note("B"); });
  PointerEvents& back = The<PointerEvents>("Back");
  back.onClicked.Add(this, [this](const Pointer&) { Note("back"); });

  Tap({50, 50});  // on the icon, which leaves it to the button
  EXPECT_THAT(Heard(), ElementsAre("B", "A"));
  Send(Kind::TouchDown, {20, 20});
  EXPECT_EQ(The<Button>("Back/A").CurrentState(), Control::State::Pressed);
  Send(Kind::TouchMove, {500, 400});
  Send(Kind::TouchUp, {500, 400});
  EXPECT_THAT(Heard(), ElementsAre());
  Tap({500, 400});
  EXPECT_THAT(Heard(), ElementsAre("back"));

  The<Fade>("Back/B").interactable = false;
  Tap({950, 50});
  The<Fade>("Back/B").interactable = true;
  world.Run(0.6);  // a page may take a moment to open
  The<Fade>("Back/B").touchable = false;
  Tap({950, 50});  // the second half of a double tap
  EXPECT_THAT(Heard(), ElementsAre());
  world.Run(1);
  Tap({950, 50});
  EXPECT_THAT(Heard(), ElementsAre("back"));
  Find("Back/A").SetActive(false);
  Tap({50, 50});
  The<Button>("Back/A").Click();  // its owner may, though nobody sees it
  EXPECT_THAT(Heard(), ElementsAre("back", "B", "A"));
}

TEST_F(WidgetsTest, OfTwoFingersTheOneOnAButtonCounts) {
  Make(kButtons);
  The<Button>("Back/A").onClick.Add(this, [this] { Note("A"); });
  Touches::SetMultiTouch(false);
  constexpr vec2 button{50, 50}, beside{500, 250};
  const auto send = [this](Kind kind, int finger, vec2 at) {
    WindowEvents::Instance().Add({.kind = kind, .finger = finger, .position = at});
    world.Run(0.03);
  };
  for (const double between : {0, 1}) {
    for (const auto& [first, second] : {std::pair(beside, button), {button, beside}}) {
      send(Kind::TouchDown, 1, first);
      world.Run(between);
      send(Kind::TouchDown, 2, second);
      send(Kind::TouchUp, 1, first);
      send(Kind::TouchUp, 2, second);
      EXPECT_THAT(Heard(), ElementsAre("A")) << first.x << " after " << between << " s";
      world.Run(1);
    }
  }
}

TEST_F(WidgetsTest, TellsWhatLiesUnderAFinger) {
  Make(kButtons);
  Send(Kind::TouchDown, {50, 50});
  EXPECT_TRUE(Pointers::IsOverInterface(0));
  std::vector<SceneObject*> all;
  Pointers::AllAt({50, 50}, all);
  EXPECT_THAT(all, ElementsAre(&Find("Back/A/Icon"), &Find("Back/A"), &Find("Back")));
  Find("Back").SetActive(false);
  world.Frame(0.01);
  EXPECT_FALSE(Pointers::IsOverInterface(0));
}

TEST_F(WidgetsTest, LinksOfATextAreTapped) {
  Make(
      R"([ { "name": "Text", "anchor": "bottom left", "Text": { "text": "Read <a href=terms>terms</a> and <link=\"tos\">more</link>" } } ])");
  Text& text = The<Text>("Text");
  text.onLink.Add(this, [this](const std::string& id) { Note(id); });
  for (const int character : {0, 6, 15}) Tap(text.CharacterBox(character).Center());
  EXPECT_THAT(Heard(), ElementsAre("terms", "tos"));
}

TEST_F(WidgetsTest, TogglesOfAGroupTakeTurns) {
  Make(R"([ { "name": "Page", "active": false, "ToggleGroup": {}, "children": [
    { "name": "A", "anchor": "left", "size": 100, "TouchArea": {}, "Toggle": { "on": true, "group": "Page" }, "children": [ { "name": "Mark", "Panel": {} } ] },
    { "name": "B", "anchor": "right", "size": 100, "TouchArea": {}, "Toggle": { "group": "Page", "mark": null } } ] } ])");
  Toggle &a = The<Toggle>("Page/A"), &b = The<Toggle>("Page/B");
  a.onChanged.Add(this, [this](bool on) { Note(on ? "A on" : "A off"); });
  b.onChanged.Add(this, [this](bool on) { Note(on ? "B on" : "B off"); });
  b.SetOn(true);  // before any callback
  b.SetOn(true);
  EXPECT_THAT(Heard(), ElementsAre("A off", "B on"));
  EXPECT_EQ(The<ToggleGroup>("Page").Current(), &b);
  Find("Page").SetActive(true);
  world.Run(0.5);
  EXPECT_FALSE(Find("Page/A/Mark").IsActive());
  Tap({950, 250});  // one always stays on
  EXPECT_THAT(Heard(), ElementsAre());
  Tap({50, 250});
  EXPECT_THAT(Heard(), ElementsAre("B off", "A on"));
  EXPECT_TRUE(Find("Page/A/Mark").IsActive());
}

TEST_F(WidgetsTest, SlidersFollowTheFinger) {
  Make(
      R"([ { "name": "Slider", "anchor": "bottom left", "size": [200, 40], "TouchArea": {}, "Slider": { "to": 10, "whole": true }, "children": [
    { "name": "Handle", "anchor": "left", "size": 20 }, { "name": "Filled", "anchor": "stretch" } ] } ])");
  Slider& slider = The<Slider>("Slider");
  slider.onBegun.Add(this, [this] { Note("begun"); });
  slider.onEnded.Add(this, [this] { Note("ended"); });
  slider.onChanged.Add(this, [this](float value) { Note(fmt::format("{}", value)); });
  slider.SetValueQuietly(3);
  Drag({100, 20}, {140, 20}, 4);
  EXPECT_THAT(Heard(), ElementsAre("begun", "5", "6", "7", "ended"));
  world.Frame(0.01);
  EXPECT_EQ(Place("Slider/Filled").Size().x, 140);
  slider.SetValue(99);
  EXPECT_EQ(slider.Value(), 10);
}

TEST_F(WidgetsTest, AFingerLosesItsHoldWhenTheScreenIsTurned) {
  Make(
      R"([ { "name": "Slider", "anchor": "bottom stretch", "size": [0, 40], "TouchArea": {}, "Slider": {}, "children": [
    { "name": "Handle", "anchor": "left", "size": 20 } ] } ])");
  Slider& slider = The<Slider>("Slider");
  slider.onEnded.Add(this, [this] { Note("ended"); });
  Send(Kind::TouchDown, {450, 20});
  Screen::Set({500, 1000});
  Send(Kind::TouchMove, {499, 20});
  Send(Kind::TouchUp, {499, 20});
  EXPECT_THAT(Heard(), ElementsAre("ended"));
  EXPECT_FLOAT_EQ(slider.Value(), 0.45f);
  Drag({225, 20}, {250, 20});
  EXPECT_FLOAT_EQ(slider.Value(), 0.5f);
}

constexpr std::string_view kList =
    R"([ { "name": "Pages", "anchor": "bottom left", "size": [200, 100], "TouchArea": {}, "ScrollView": { "vertical": false }, "children": [
  { "name": "Content", "anchor": "left stretch", "size": [600, 0], "children": [
    { "name": "List", "anchor": "left stretch", "size": [200, 0], "TouchArea": {}, "ScrollView": { "horizontal": false }, "children": [
      { "name": "Content", "anchor": "top stretch", "size": [0, 300], "children": [
         { "name": "Item", "anchor": "top stretch", "size": [0, 50], "TouchArea": {}, "Button": {} } ] } ] } ] } ] } ])";

TEST_F(WidgetsTest, ScrollViewsPassOnWhatIsNotTheirs) {
  Make(kList);
  ScrollView &pages = The<ScrollView>("Pages"), &list = The<ScrollView>("Pages/Content/List");
  The<Button>("Pages/Content/List/Content/Item").onClick.Add(this, [this] { Note("clicked"); });
  EXPECT_EQ(list.Position().y, 1);
  Drag({100, 80}, {100, 85});  // too short: it was a tap
  EXPECT_THAT(Heard(), ElementsAre("clicked"));
  Send(Kind::TouchDown, {100, 70});
  Send(Kind::TouchMove, {101, 80});  // far enough to begin
  Send(Kind::TouchMove, {101, 170});
  EXPECT_NEAR(list.Position().y, 0.5, 0.01);
  EXPECT_EQ(pages.Position().x, 0);
  Send(Kind::TouchUp, {101, 170});
  EXPECT_GT(list.Velocity().y, 0);
  list.Stop();
  Drag({150, 20}, {50, 25});
  EXPECT_GT(pages.Position().x, 0.2);
  EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(WidgetsTest, ATapMaySlide) {
  struct Case {
    bool letsTapsSlide;
    vec2 from, to;
    bool clicks;
  };
  for (const Case& one : {Case{false, {190, 60}, {230, 60}, true},  // beyond the end of the button
                          {false, {190, 60}, {290, 60}, false},
                          {false, {100, 60}, {100, 90}, false},  // scrolls the list
                          {true, {100, 60}, {100, 90}, true},
                          {true, {100, 60}, {100, 160}, false}}) {
    Make(kList);
    The<ScrollView>("Pages").SetEnabled(false);
    auto& list = The<ScrollView>("Pages/Content/List");
    list.letsTapsSlide = one.letsTapsSlide;
    list.horizontal = false;
    list.SetEnabled(one.from.x == one.to.x);
    The<Button>("Pages/Content/List/Content/Item").onClick.Add(this, [this] { Note("clicked"); });
    Drag(one.from, one.to, 5);
    EXPECT_EQ(Heard().size(), one.clicks ? 1u : 0u) << one.to.x << " " << one.to.y;
    world.Run(1);
    top->DestroyNow();
  }
  Make(kList);
  Place("Pages/Content/List/Content").SetHeight(100);
  The<Button>("Pages/Content/List/Content/Item").onClick.Add(this, [this] { Note("clicked"); });
  Drag({100, 60}, {100, 90}, 5);
  EXPECT_THAT(Heard(), ElementsAre("clicked")) << "there is nothing to scroll";
  world.Run(1);
  Drag({100, 60}, {70, 60}, 5);
  EXPECT_THAT(Heard(), ElementsAre()) << "it turns the pages";
}

TEST_F(WidgetsTest, AWheelAndABarMoveAScrollView) {
  Make(kList);
  ScrollView &pages = The<ScrollView>("Pages"), &list = The<ScrollView>("Pages/Content/List");
  const auto turn = [this](vec2 lines) {
    WindowEvents::Instance().Add({.kind = Kind::Wheel, .position = {100, 50}, .wheel = lines});
    world.Frame(0.02);
  };
  turn({0, -1});
  EXPECT_LT(list.Position().y, 1);
  turn({0, 9});
  EXPECT_EQ(list.Position().y, 1);
  EXPECT_EQ(pages.Position().x, 0);

  auto& bar = SceneObject::Make("Bar", top).Add<ScrollBar>();
  list.SetEnabled(false);
  list.verticalBar = &bar;
  list.SetEnabled(true);
  bar.SetValue(0.25f);
  EXPECT_NEAR(list.Position().y, 0.25f, 0.01);

  pages.SetPosition({1, 0});  // the mouse is beside the list
  turn({0, 1});
  EXPECT_LT(pages.Position().x, 1);
  turn({0, -9});
  EXPECT_EQ(pages.Position().x, 1);
}

TEST_F(WidgetsTest, AFingerTakesABarAnywhereOnItsHandle) {
  Make(R"([ { "name": "Bar", "anchor": "bottom left", "size": [400, 50], "TouchArea": {},
    "ScrollBar": { "upright": false, "onlyByHandle": true, "value": 0.5, "size": 0.05, "handle": "Handle" }, "children": [
      { "name": "Handle", "anchor": "stretch", "children": [ { "name": "Snail", "size": [100, 50], "TouchArea": {} } ] } ] } ])");
  const ScrollBar& bar = The<ScrollBar>("Bar");
  Drag({140, 20}, {340, 20});
  EXPECT_EQ(bar.value, 0.5f) << "it lay beside the snail";
  Drag({160, 20}, {255, 20});
  EXPECT_NEAR(bar.value, 0.75f, 0.001f);
}

TEST_F(WidgetsTest, ScrollViewsKeepTheirContentInView) {
  struct Case {
    ScrollLimit limit;
    bool beyondWhileHeld;
    float restsAt;
  };
  for (const Case& one :
       {Case{ScrollLimit::Elastic, true, 1}, {ScrollLimit::Clamped, false, 1}, {ScrollLimit::None, true, 1.5f}}) {
    Make(kList);
    ScrollView& list = The<ScrollView>("Pages/Content/List");
    list.limit = one.limit;
    list.inertia = false;
    std::vector<float> told;
    list.onChanged.Add(this, [&told](vec2 position) { told.push_back(position.y); });
    Drag({100, 90}, {100, -10});  // pulls it down, though it stands at its upper end
    const float held = told.empty() ? 1 : *std::ranges::max_element(told);
    EXPECT_EQ(held > 1.01f, one.beyondWhileHeld);
    world.Run(1);
    EXPECT_NEAR(list.Position().y, one.restsAt, 0.01);
    top->DestroyNow();
  }
}

TEST_F(WidgetsTest, OwnersThrowAndSteerAScrollView) {
  Make(kList);
  ScrollView& list = The<ScrollView>("Pages/Content/List");
  list.SetVelocity({0, 500});
  world.Run(0.1);
  EXPECT_GT(list.Velocity().y, 100);
  EXPECT_LT(list.Position().y, 0.9);
  Rectangle& content = Place("Pages/Content/List/Content");
  content.SetOffset({7, content.Offset().y});
  list.SetPosition({0, 0});
  EXPECT_EQ(content.WorldBox().min, vec2(7, 0));  // it scrolls up and down only
  world.Run(1);
  EXPECT_EQ(list.Position().y, 0);
}

}  // namespace
