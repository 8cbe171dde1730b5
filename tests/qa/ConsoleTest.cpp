#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"
#include "framework/testmode/ZMConsole.h"
#include "qa/console/FPSReadOut.h"
#include "qa/console/ZMBaseDebuggingUtilities.h"
#include "qa/console/ZMZumoDebugConsole.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

namespace ZMCommon {
namespace {

using namespace engine;
using testing::ElementsAre;

struct ConsoleTest : testing::Test {
  ConsoleTest() { log::SetEcho(false); }
  ~ConsoleTest() override { log::SetEcho(true); }

  ZMZumoDebugConsole& Console() { return *ZMZumoDebugConsole::Instance(); }
  void Frame() { world.Frame(0.1); }
  std::string Label(const char* button) {
    return Console().bar->Find(fmt::format("{}/Label", button))->Need<Text>().text;
  }
  std::vector<std::string> Rows() {
    std::vector<std::pair<float, std::string>> rows;
    for (const SceneObject* row : Console().list->content->Object().Children()) {
      if (!row->IsActive()) continue;
      rows.emplace_back(-Rectangle::Of(*row->Children()[0]).WorldBox().min.y, row->Find("Line")->Need<Text>().text);
    }
    std::ranges::sort(rows);
    std::vector<std::string> lines;
    for (auto& [y, line] : rows) lines.push_back(std::move(line));
    return lines;
  }

  const ShippedAssets assets;
  World world;
};

TEST_F(ConsoleTest, ListsFiltersAndCollapsesTheLog) {
  ZMZumoDebug::EnableDebugging();
  Frame();
  Console().Clear();
  log::Write(Severity::Message, "same", "Gate");
  log::Write(Severity::Warning, "careful", "");
  log::Write(Severity::Message, "same", "Gate");
  log::Write(Severity::Message, "same", "Door");
  Frame();
  EXPECT_THAT(Rows(), ElementsAre("same", "careful", "same", "same"));
  EXPECT_EQ(Label("Messages"), " 3 Message(s)");

  Console().bar->Find("Collapse")->Need<Button>().Click();
  Frame();
  EXPECT_THAT(Rows(), ElementsAre("same", "careful", "same")) << "they come from two places";
  EXPECT_EQ(Label("Messages"), " 2 Message(s)");

  Console().bar->Find("Messages")->Need<Button>().Click();
  Frame();
  EXPECT_THAT(Rows(), ElementsAre("careful"));
}

TEST_F(ConsoleTest, KeepsTheNewestThousandAndOpensWhenSomethingGoesWrong) {
  ZMZumoDebug::EnableDebugging();
  Frame();
  Console().Clear();
  Console().HideDebug();
  log::Warning("first");
  for (int i = 0; i < 1000; ++i) log::Message("line {}", i);
  Frame();
  EXPECT_EQ(Console().History().Entries().size(), 1000u);
  EXPECT_EQ(Console().History().Totals(), (LogHistory::Counts{.messages = 1000}));
  EXPECT_FALSE(Console().IsVisible());
  log::Error("broken");
  Frame();
  EXPECT_TRUE(Console().IsVisible());
  Frame();
  EXPECT_EQ(Rows().back(), "broken");
  EXPECT_LT(Rows().size(), 12u) << "rows that nobody sees";
}

TEST_F(ConsoleTest, TheTestersConsoleOpensByHandAndTellsWhoMakesRoomForIt) {
  using ZM::Base::ZMConsole;
  struct Listener : Owner, ZMConsole::IZMConsoleListener {
    std::string name;
    std::vector<std::string>& heard;
    Listener(std::string called, std::vector<std::string>& into) : name(std::move(called)), heard(into) {}
    void HandleOnConsoleToggled(bool on) override { heard.push_back(name + (on ? " on" : " off")); }
  };
  std::vector<std::string> heard;
  Listener a("a", heard), b("b", heard);
  ZMConsole::RegisterListener(a);
  ZMConsole::RegisterListener(b);
  ZMConsole::RegisterListener(a);
  ZMConsole::Toggle(false);
  EXPECT_FALSE(ZMZumoDebugConsole::Instance());
  ZMConsole::Toggle(true);
  log::Error("broken");
  Frame();
  EXPECT_FALSE(ZMConsole::IsVisible());
  Console().showButton->Click();
  EXPECT_TRUE(ZMConsole::IsVisible());
  EXPECT_EQ(ZM::Base::ZMBaseDebuggingUtilities::ConsoleLogs(), "broken\n\n\n");
  ZMConsole::Toggle(false);
  Frame();
  EXPECT_THAT(heard, ElementsAre("b on", "a on", "b off", "a off"));
  EXPECT_EQ(world.Find<ZMZumoDebugConsole>(Include::Inactive), nullptr);
}

TEST(FPSReadOutTest, OneIsEnough) {
  World world;
  auto& first = SceneObject::Make("First").Add<FPSReadOut>();
  first.Object().Add<Text>();
  world.Frame(0.1);
  SceneObject::Make("Second").Add<FPSReadOut>();
  world.Frame(0.1);
  EXPECT_EQ(world.FindAll<FPSReadOut>(), std::vector{&first});
}

}  // namespace
}  // namespace ZMCommon
