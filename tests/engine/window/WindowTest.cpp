#include "engine/window/Window.h"

#include <SDL.h>
#include <gmock/gmock.h>

namespace engine {
namespace {

using Kind = WindowEvent::Kind;
using testing::AllOf;
using testing::ElementsAre;
using testing::Field;

class WindowTest : public testing::Test {
 protected:
  WindowTest() { window.Poll(); }

  static void Mouse(Uint32 type, int x, int y, Uint8 button = SDL_BUTTON_LEFT, Uint32 milliseconds = 0) {
    SDL_Event event{};
    event.type = type;
    event.common.timestamp = milliseconds;
    if (type == SDL_MOUSEMOTION)
      event.motion.x = x, event.motion.y = y;
    else
      event.button.x = x, event.button.y = y, event.button.button = button;
    SDL_PeepEvents(&event, 1, SDL_ADDEVENT, 0, 0);  // SDL_PushEvent would change the time
  }
  static void Finger(Uint32 type, SDL_FingerID id, float x, float y) {
    SDL_Event event{};
    event.type = type;
    event.tfinger.fingerId = id, event.tfinger.x = x, event.tfinger.y = y;
    SDL_PushEvent(&event);
  }
  static void Key(Uint32 type, SDL_Keycode code, Uint16 modifiers = 0, bool repeat = false) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.sym = code, event.key.keysym.mod = modifiers, event.key.repeat = repeat;
    SDL_PushEvent(&event);
  }
  static void Change(Uint8 what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    SDL_PushEvent(&event);
  }

  static auto Touch(Kind kind, int finger, bool primary, glm::vec2 position) {
    return AllOf(Field("kind", &WindowEvent::kind, kind), Field("finger", &WindowEvent::finger, finger),
                 Field("primary", &WindowEvent::primary, primary), Field("position", &WindowEvent::position, position));
  }
  static auto Plain(Kind kind) { return Field("kind", &WindowEvent::kind, kind); }

  Window window{{.title = "Test", .size = {400, 300}, .headless = true}};
};

TEST_F(WindowTest, TheMouseIsATouchWithYUpWhicheverButtonIsPressed) {
  const int mouse = WindowEvent::kMouse;
  for (const auto& [first, second] : {std::pair(SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT),
                                      {SDL_BUTTON_MIDDLE, SDL_BUTTON_RIGHT},
                                      {SDL_BUTTON_RIGHT, SDL_BUTTON_LEFT}}) {
    Mouse(SDL_MOUSEMOTION, 10, 20);
    Mouse(SDL_MOUSEBUTTONDOWN, 10, 20, first);
    Mouse(SDL_MOUSEBUTTONDOWN, 10, 20, second);
    Mouse(SDL_MOUSEBUTTONUP, 10, 20, std::max(first, second));
    Mouse(SDL_MOUSEMOTION, 30, 50);
    Mouse(SDL_MOUSEBUTTONUP, 30, 50, std::min(first, second));
    EXPECT_THAT(
        window.Poll(),
        ElementsAre(Touch(Kind::Hover, mouse, true, {10, 280}), Touch(Kind::TouchDown, mouse, true, {10, 280}),
                    Touch(Kind::TouchMove, mouse, true, {30, 250}), Touch(Kind::TouchUp, mouse, true, {30, 250})));
  }
}

TEST_F(WindowTest, TheLeftButtonClicksWhileAHandKeepsAnotherOnePressed) {
  Mouse(SDL_MOUSEBUTTONDOWN, 10, 20, SDL_BUTTON_RIGHT);
  for (const Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP, SDL_MOUSEBUTTONDOWN})
    Mouse(type, 10, 20, SDL_BUTTON_LEFT, 1000);
  Mouse(SDL_MOUSEBUTTONUP, 10, 20, SDL_BUTTON_RIGHT);
  EXPECT_THAT(window.Poll(), ElementsAre(Plain(Kind::TouchDown), Plain(Kind::TouchCancel), Plain(Kind::TouchDown),
                                         Plain(Kind::TouchUp), Plain(Kind::TouchDown)));
}

TEST_F(WindowTest, AMouseThatStandsStillMovesWithTheLowerEdge) {
  Mouse(SDL_MOUSEBUTTONDOWN, 10, 20);
  window.Poll();
  window.Resize({400, 500});
  EXPECT_THAT(window.Poll(), testing::Contains(Touch(Kind::TouchMove, WindowEvent::kMouse, true, {10, 480})));
}

TEST_F(WindowTest, FingersHaveSmallNumbersAndEndWithTheFocus) {
  Finger(SDL_FINGERDOWN, 9001, 0.5f, 0.5f);
  Finger(SDL_FINGERDOWN, 77, 0, 1);
  Finger(SDL_FINGERUP, 9001, 0.5f, 0.5f);
  Finger(SDL_FINGERMOTION, 9001, 0.1f, 0.1f);  // too late
  Finger(SDL_FINGERDOWN, 5, 1, 0);
  Change(SDL_WINDOWEVENT_FOCUS_LOST);
  EXPECT_THAT(window.Poll(),
              ElementsAre(Touch(Kind::TouchDown, 0, true, {200, 150}), Touch(Kind::TouchDown, 1, false, {0, 0}),
                          Touch(Kind::TouchUp, 0, true, {200, 150}), Touch(Kind::TouchDown, 0, false, {400, 300}),
                          Touch(Kind::TouchCancel, 0, false, {400, 300}), Touch(Kind::TouchCancel, 1, false, {0, 0}),
                          Plain(Kind::FocusLost)));
}

TEST_F(WindowTest, KeysHaveNames) {
  Key(SDL_KEYDOWN, SDLK_a, KMOD_LSHIFT, true);
  Key(SDL_KEYUP, SDLK_AC_BACK);
  const auto events = window.Poll();
  ASSERT_EQ(events.size(), 2u);
  EXPECT_EQ(events[0].key, "A");
  EXPECT_TRUE(events[0].shift && events[0].repeat && !events[0].control);
  EXPECT_EQ(events[1].key, "Escape") << "the back key of a phone";
}

TEST_F(WindowTest, PausesOnceAndComesBack) {
  Change(SDL_WINDOWEVENT_MINIMIZED);
  SDL_Event background{.type = SDL_APP_WILLENTERBACKGROUND};
  SDL_PushEvent(&background);
  EXPECT_THAT(window.Poll(), ElementsAre(Plain(Kind::Paused)));
  EXPECT_FALSE(window.Visible());
  Change(SDL_WINDOWEVENT_RESTORED);
  EXPECT_THAT(window.Poll(), ElementsAre(Plain(Kind::Resumed)));
  EXPECT_TRUE(window.Visible());
}

TEST_F(WindowTest, ChangesItsSize) {
  window.Resize({300, 400});
  const auto events = window.Poll();
  ASSERT_THAT(events, testing::Contains(Plain(Kind::Resized)));
  EXPECT_EQ(window.Size(), glm::ivec2(300, 400));
  EXPECT_EQ(window.SafeArea(), Box::At({0, 0}, {300, 400}));
}

TEST_F(WindowTest, TurnsAndComesBackToItsSize) {
  window.Turn(true);
  EXPECT_EQ(window.Size(), glm::ivec2(300, 400));
  window.Turn(false);
  EXPECT_EQ(window.Size(), glm::ivec2(400, 300));
  EXPECT_FALSE(window.Inset());
}

TEST(WindowThatCannotTurn, HasAnUprightPictureInItsMiddle) {
  Window window({.title = "Test", .fullScreen = true, .headless = true});
  const glm::ivec2 whole = window.Size();
  window.Poll();
  window.Turn(true);
  SDL_Event finger{.tfinger = {.type = SDL_FINGERDOWN, .x = 0.5f, .y = 0.5f}};
  SDL_PushEvent(&finger);
  const auto events = window.Poll();
  ASSERT_THAT(events,
              ElementsAre(Field(&WindowEvent::kind, Kind::Resized), Field(&WindowEvent::kind, Kind::TouchDown)));
  EXPECT_EQ(window.Size(), glm::ivec2(whole.y * 9 / 16, whole.y));
  EXPECT_EQ(window.Inset(), (whole - window.Size()) / 2);
  EXPECT_NEAR(events[1].position.x, window.Size().x / 2.f, 1);
}

}  // namespace
}  // namespace engine
