#include "engine/page/PageCommands.h"

#include "engine/native/Desktop.h"
#include "engine/page/WebPage.h"
#include "engine/routine/Background.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/Time.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPlace.h"

#include <boost/json/serialize.hpp>
#include <boost/json/string.hpp>

#include <sstream>
#include <thread>

namespace engine {
namespace {

constexpr double kPatience = 90;  // in real seconds, because pages don't follow game time

/// Returns the position of a text, relative to the view's size and from its lower left corner, or "nowhere". Returns an
/// empty text until the page has loaded its images and hasn't moved for some frames, so that a tap or a shot finds the
/// text there.
constexpr const char* kLook = R"((text => {
  if (![...document.images].every(image => image.complete)) return '';
  let place = 'nowhere';
  const walk = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT), range = document.createRange();
  while (place == 'nowhere' && walk.nextNode()) {
    if (!walk.currentNode.data.includes(text)) continue;
    range.selectNode(walk.currentNode);
    const box = range.getBoundingClientRect();
    const x = (box.x + box.width / 2) / innerWidth, y = 1 - (box.y + box.height / 2) / innerHeight;
    if (box.width && x > 0 && x < 1 && y > 0 && y < 1) place = x + ' ' + y;
  }
  const sight = [text, place, scrollY, innerWidth, innerHeight].join();
  if (window.lastLook?.sight != sight) {
    const look = window.lastLook = {sight, pictures: 0};
    (function count() { if (++look.pictures < 5) requestAnimationFrame(count); })();
  }
  return lastLook.pictures < 5 ? '' : place;
}))";

WebPage& ShownPage() {
  WebPage* page = World::Get().Find<WebPage>();
  if (!page) throw ScriptError("no web page is open");
  return *page;
}

/// Runs frames slowly, also in headless runs, until a condition is true that depends on the page.
template <class Condition>
Routine Await(std::string what, Condition holds) {
  const auto holdsOrRests = [&holds] {
    if (holds()) return true;
    const auto rest = [] {
      std::this_thread::sleep_for(std::chrono::milliseconds(15));
      return true;
    };
    RunInBackground(rest, [](bool) {});
    return false;
  };
  if (!co_await Until(holdsOrRests, kPatience, &Time::Steady))
    throw ScriptError(fmt::format("expected {} within {} s", what, kPatience));
}

/// Evaluates one script at a time in the page, and keeps the last result.
struct Question : Owner {
  std::string answer;
  bool asked = false;

  void Ask(WebPage& page, const std::string& script) {
    if (!std::exchange(asked, true)) page.Evaluate(script, Bind(this, &Question::Hear));
  }
  void Hear(const WebPage::ScriptResult& result) {
    asked = false;
    answer = result.ran ? result.data : "";
  }
};

Routine Look(std::string text, bool expected, std::shared_ptr<Question> place = std::make_shared<Question>()) {
  const std::string script = fmt::format("{}({})", kLook, boost::json::serialize(boost::json::string(text)));
  co_await Await(expected ? "it in sight on the page" : "it out of sight", [&] {
    if (!place->answer.empty() && (place->answer != "nowhere") == expected) return true;
    WebPage* page = World::Get().Find<WebPage>();
    if (page && !page->IsLoading()) place->Ask(*page, script);
    return false;
  });
}

using Play = Routine (*)(ScriptLine);
Play tapObject, seeObject, goneObject;  // the commands as they were

bool MeansPage(const ScriptLine& line) { return line.arguments.size() == 2 && line.Text(0) == "page"; }

/// Ends when the page has received the click. WebKit converts a touch to a click in several steps; text typed before
/// the last step is lost.
Routine TapText(ScriptLine line) {
  const auto place = std::make_shared<Question>(), click = std::make_shared<Question>();
  co_await Look(line.Text(1), true, place);
  glm::vec2 part{0};
  std::istringstream(place->answer) >> part.x >> part.y;
  const Box box = ScreenPlace::Around(ShownPage().Object());
  const glm::ivec2 pixel = glm::mix(box.min, box.max, part);
  line.arguments = {std::to_string(pixel.x), std::to_string(pixel.y)};
  while (Pointers::HasJustTakenOver(pixel)) co_await NextFrame();  // it would be ignored as a double tap
  ShownPage().Evaluate("clicked = false; addEventListener('click', () => clicked = true, {capture: true, once: true})");
  co_await tapObject(line);
  co_await Await("the page to have the click", [&] {
    WebPage* page = World::Get().Find<WebPage>();
    if (!page || page->IsLoading() || click->answer == "true") return true;  // the click may have opened another page
    click->Ask(*page, "window.clicked !== false");
    return false;
  });
}

Routine Tap(ScriptLine line) { return MeansPage(line) ? TapText(line) : tapObject(line); }
Routine See(ScriptLine line) { return MeansPage(line) ? Look(line.Text(1), true) : seeObject(line); }
Routine Gone(ScriptLine line) { return MeansPage(line) ? Look(line.Text(1), false) : goneObject(line); }

void Extend(const char* name, Play with, Play& before) {
  ScriptCommand command = *ScriptCommands::Find(name);
  if (command.play == with) return;
  before = std::exchange(command.play, with);
  command.arguments += " or page TEXT";
  ScriptCommands::Add(command);
}

Routine Page(ScriptLine line) {
  const std::string what = line.Text(0);
  if (what == "off") {
    World::Get().Part<WebPage::Settings>().available = false;
  } else if (what == "rests") {
    co_await Await("the end of its loading", [] { return !ShownPage().IsLoading(); });
  } else if (what == "closes") {
    co_await Await("no page", [] { return !World::Get().Find<WebPage>(Include::Inactive); });
  } else if (what == "crashes" || what == "dies") {
    Owner listener;
    bool crashed = false;
    ShownPage().onCrashed.Add(Bind(&listener, [&crashed] { crashed = true; }));
    if (what == "dies") {
      ShownPage().KillHost();
    } else {
      ShownPage().Crash();
    }
    co_await Await("its end", [&crashed] { return crashed; });
  } else {
    throw ScriptError("expected off, rests, closes, crashes or dies");
  }
}

Routine Browser(ScriptLine line) {
  co_await Await("it in the browser", [&] {
    return !Desktop::Asked().empty() && Desktop::Asked().back().back().find(line.Text(0)) != std::string::npos;
  });
}

}  // namespace

void AddPageCommands() {
  Extend("tap", Tap, tapObject);
  Extend("see", See, seeObject);
  Extend("gone", Gone, goneObject);
  ScriptCommands::Add(
      {"page", "rests|closes|crashes|dies|off",
       "waits until the web page is still; or simulates a fault of it, of WebKit, or a device without it", Page});
  ScriptCommands::Add(
      {"browser", "TEXT", "fails unless the last address opened in the user's browser contains this text", Browser});
}

}  // namespace engine
