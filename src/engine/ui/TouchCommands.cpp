#include "engine/ui/TouchCommands.h"

#include "engine/run/Screen.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Groups.h"
#include "engine/stage/Photographer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScreenPlace.h"
#include "engine/ui/Text.h"
#include "engine/window/WindowEvents.h"

#include <fmt/format.h>

#include <map>

namespace engine {
namespace {

/// Returns the centre of the part of an object that a child would touch, in the world.
glm::vec2 MiddleOf(const SceneObject& object) {
  if (const Collider* collider = object.GetBelow<Collider>()) return collider->WorldBounds().Center();
  const Box shown = BoundsBelow(object);
  return shown.Empty() ? glm::vec2(object.transform.Position()) : shown.Center();
}

/// Returns the pixel at which a finger touches an object. Throws if it can't be touched.
glm::vec2 PixelOf(const std::string& name) {
  SceneObject& object = ObjectSearch::NeedSeen(name);
  const Canvas* canvas = Canvas::Of(object);
  const glm::vec2 middle = canvas ? Rectangle::Of(object).WorldBox().Center() : MiddleOf(object);
  const auto place = ScreenPlace::Of(object, {middle, object.transform.Position().z});
  if (!place) throw ScriptError(fmt::format("no camera shows {}", object.Path()));
  const glm::vec2 pixel = *place;
  if (!Box{{0, 0}, Screen::Size()}.Contains(pixel)) {
    throw ScriptError(fmt::format("{} lies outside the screen, at {:.0f} {:.0f}", object.Path(), pixel.x, pixel.y));
  }
  const SceneObject* front = Pointers::At(pixel);
  const bool reaches = canvas ? front && (front->IsUnder(object) || object.IsUnder(*front)) : !front;
  if (front && !reaches) throw ScriptError(fmt::format("{} lies under {}", object.Path(), front->Path()));
  return pixel;
}

bool NamesObjects(const ScriptLine& line, std::size_t whenPixels) { return line.arguments.size() < whenPixels; }
glm::vec2 PixelAt(const ScriptLine& line, std::size_t first) {
  return glm::vec2(line.Number(first), line.Number(first + 1));
}

void Touch(WindowEvent::Kind kind, glm::vec2 pixel, int finger = 0) {
  WindowEvents::Instance().Add({.kind = kind, .finger = finger, .primary = finger == 0, .position = pixel});
}
using Kind = WindowEvent::Kind;

constexpr double kTap = 0.08, kRest = 0.1, kWay = 0.4, kThrow = 0.15;  // durations of a child's touches, in seconds

/// The positions of the fingers that a script has left on the screen.
struct Fingers {
  std::map<int, glm::vec2> down;
};
std::map<int, glm::vec2>& Down() { return World::Get().Part<Fingers>().down; }

void PutDown(int finger, glm::vec2 pixel) {
  if (!Down().emplace(finger, pixel).second) throw ScriptError("this finger is on the screen already");
  Touch(Kind::TouchDown, pixel, finger);
}

enum class Pace { Careful, Quick };

Routine Glide(int finger, glm::vec2 to, Pace pace = Pace::Careful) {
  const glm::vec2 from = Down().at(finger);
  const double start = Time::Now();
  for (double part = 0; part < 1;) {
    co_await NextFrame();
    part = std::min((Time::Now() - start) / (pace == Pace::Quick ? kThrow : kWay), 1.0);
    const double way = pace == Pace::Quick ? part : part * part * (3 - 2 * part);
    Touch(Kind::TouchMove, glm::mix(from, to, static_cast<float>(way)), finger);
  }
  Down().at(finger) = to;
}

Routine LiftUp(int finger) {
  Touch(Kind::TouchUp, Down().at(finger), finger);
  Down().erase(finger);
  co_await NextFrame();
  co_await NextFrame();
}

Routine PressAt(glm::vec2 pixel, double seconds) {
  PutDown(0, pixel);
  co_await Seconds(seconds);
  co_await LiftUp(0);
}

/// Throws if the middle of an object is scrolled out of its list.
void NeedScrolledIn(const std::string& name) {
  SceneObject& object = ObjectSearch::NeedSeen(name);
  const Clip* list = Canvas::Of(object) ? object.GetAbove<Clip>() : nullptr;
  if (list && !Rectangle::Of(list->Object()).WorldBox().Contains(Rectangle::Of(object).WorldBox().Center())) {
    throw ScriptError(fmt::format("{} is scrolled out of {}", object.Path(), list->Object().Name()));
  }
}

Routine Tap(ScriptLine line) {
  // A tap on a named object must reach it, so it waits until it can't be taken for a double tap.
  while (NamesObjects(line, 2) && Pointers::HasJustTakenOver(PixelOf(line.Text(0)))) co_await NextFrame();
  if (NamesObjects(line, 2)) NeedScrolledIn(line.Text(0));
  co_await PressAt(NamesObjects(line, 2) ? PixelOf(line.Text(0)) : PixelAt(line, 0), kTap);
}

Routine TapLink(ScriptLine line) {
  const auto& text = ObjectSearch::NeedSeen(line.Text(0)).Need<Text>();
  const auto& links = text.Layout().Links();
  const auto link =
      std::ranges::find_if(links, [&](const TextLink& one) { return one.id.find(line.Text(1)) != std::string::npos; });
  if (link == links.end()) throw ScriptError(fmt::format("{} has no link to {}", text.Object().Path(), line.Text(1)));
  const glm::vec2 middle = text.Boxes(link->first, link->count).front().Center();
  const auto pixel = ScreenPlace::Of(text.Object(), text.Object().transform.ToWorld({middle, 0}));
  const SceneObject* front = pixel ? Pointers::At(*pixel) : nullptr;
  if (front != &text.Object()) throw ScriptError(fmt::format("no finger reaches the link of {}", text.Object().Path()));
  co_await PressAt(*pixel, kTap);
}

Routine Hold(ScriptLine line) {
  const bool named = NamesObjects(line, 3);
  co_await PressAt(named ? PixelOf(line.Text(0)) : PixelAt(line, 0), line.Number(named ? 1 : 2));
}

Routine Drag(ScriptLine line) {
  const bool named = NamesObjects(line, 4);
  PutDown(0, named ? PixelOf(line.Text(0)) : PixelAt(line, 0));
  co_await Seconds(kRest);
  glm::vec2 to;
  try {
    // The target may have been covered until now by something that moves away when a drag begins.
    to = named ? PixelOf(line.Text(1)) : PixelAt(line, 2);
  } catch (const ScriptError&) {
    Touch(Kind::TouchUp, Down().extract(0).mapped());  // the run may continue with other commands
    throw;
  }
  co_await Glide(0, to);
  co_await Seconds(kRest);
  co_await LiftUp(0);
}

Routine Fling(ScriptLine line) {
  const bool named = NamesObjects(line, 4);
  const glm::vec2 to = named ? PixelOf(line.Text(1)) : PixelAt(line, 2);
  PutDown(0, named ? PixelOf(line.Text(0)) : PixelAt(line, 0));
  co_await NextFrame();
  co_await Glide(0, to, Pace::Quick);
  co_await LiftUp(0);
}

Routine Slide(ScriptLine line) {
  PutDown(0, PixelAt(line, 0));
  for (std::size_t place = 2; place + 1 < line.arguments.size(); place += 2) {
    co_await NextFrame();
    Touch(Kind::TouchMove, Down().at(0) = PixelAt(line, place));
  }
  co_await LiftUp(0);
}

/// "OBJECT [FINGER] or X Y [FINGER]"
struct FingerPlace {
  glm::vec2 pixel;
  int finger;

  explicit FingerPlace(const ScriptLine& line) {
    const bool named = line.Text(0).find_first_not_of("-.0123456789") != std::string::npos;
    pixel = named ? PixelOf(line.Text(0)) : PixelAt(line, 0);
    finger = static_cast<int>(line.Number(named ? 1 : 2, 1)) - 1;
  }
};

int NeedDown(int finger) {
  if (!Down().contains(finger)) throw ScriptError("this finger is not on the screen: press comes first");
  return finger;
}

Routine Press(ScriptLine line) {
  const FingerPlace place(line);
  PutDown(place.finger, place.pixel);
  co_await NextFrame();
}

Routine Move(ScriptLine line) {
  const FingerPlace place(line);
  co_await Glide(NeedDown(place.finger), place.pixel);
}

Routine Lift(ScriptLine line) { co_await LiftUp(NeedDown(static_cast<int>(line.Number(0, 1)) - 1)); }

Routine Pinch(ScriptLine line) {
  const glm::vec2 middle = PixelOf(line.Text(0));
  const float factor = static_cast<float>(line.Number(1));
  const float length =
      static_cast<float>(std::min(Screen::Size().x, Screen::Size().y)) * 0.1f * std::min(1.f, 1 / factor) + 10;
  const auto touchBoth = [middle](Kind kind, float away) {
    Touch(kind, middle - glm::vec2(away, 0), 0);
    Touch(kind, middle + glm::vec2(away, 0), 1);
  };
  touchBoth(Kind::TouchDown, length);
  const double start = Time::Now();
  for (double part = 0; part < 1;) {
    co_await NextFrame();
    part = std::min((Time::Now() - start) / kWay, 1.0);
    touchBoth(Kind::TouchMove, length * glm::mix(1.f, factor, static_cast<float>(part)));
  }
  touchBoth(Kind::TouchUp, length * factor);
  co_await NextFrame();
  co_await NextFrame();
}

Routine Type(ScriptLine line) {
  WindowEvents::Instance().Add({.kind = Kind::TextTyped, .text = line.Text(0)});
  co_await NextFrame();
}

Routine Shot(ScriptLine line) {
  co_await EndOfFrame();
  World::Get().Part<Photographer>().TakeInto(line.Text(0));
}

/// Takes numbered pictures while the script continues.
class Strip : public Component {
 public:
  Routine Take(std::string name, double seconds) {
    for (int number = 1;; ++number) {
      co_await EndOfFrame();
      World::Get().Part<Photographer>().TakeInto(fmt::format("{}-{:03}.png", name, number));
      co_await Seconds(seconds);
    }
  }
};

Routine Shots(ScriptLine line) {
  Strip& strip = World::Get().Persistent<Strip>("Strip");
  strip.StopRoutines();
  if (line.Has(0)) strip.Start(strip.Take(line.Text(0), line.Number(1, 1)));
  co_return;
}

}  // namespace

void AddTouchCommands() {
  ScriptCommands::Add({"tap", "OBJECT or X Y", "taps it, or a pixel, counted from the lower left corner", Tap});
  ScriptCommands::Add({"tap-link", "OBJECT TARGET", "taps the link to TARGET in this text", TapLink});
  ScriptCommands::Add({"hold", "OBJECT SECONDS or X Y SECONDS", "holds a finger on it for SECONDS", Hold});
  ScriptCommands::Add({"drag", "OBJECT OBJECT or X Y X Y", "drags the first to the second", Drag});
  ScriptCommands::Add({"fling", "OBJECT OBJECT or X Y X Y", "the same, but releases it while moving", Fling});
  ScriptCommands::Add({"slide", "X Y X Y…", "slides a finger through these pixels, one in each frame", Slide});
  ScriptCommands::Add(
      {"press", "OBJECT [FINGER] or X Y [FINGER]", "puts a finger there; default: the first finger", Press});
  ScriptCommands::Add({"move", "OBJECT [FINGER] or X Y [FINGER]", "moves that finger there, or off the screen", Move});
  ScriptCommands::Add({"lift", "[FINGER]", "lifts that finger", Lift});
  ScriptCommands::Add({"pinch", "OBJECT FACTOR", "two fingers on it change their distance by FACTOR", Pinch});
  ScriptCommands::Add({"type", "TEXT", "types into the field that was tapped", Type});
  ScriptCommands::Add({"shot", "FILE", "takes a picture of the screen: shot garden.png", Shot});
  ScriptCommands::Add(
      {"shots", "[NAME] [SECONDS]", "takes a picture every SECONDS (1) from now on; alone, stops that", Shots});
}

}  // namespace engine
