#include "engine/assets/Resources.h"
#include "engine/fields/Records.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Preferences.h"
#include "engine/web/WebClient.h"
#include "framework/TestPopups.h"
#include "framework/ZMBase.h"
#include "framework/testmode/NativeTestModeCompanion.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "framework/testmode/ZMTestModeConnector.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using engine::Preferences;
using testing::ElementsAre;

/// What the painter was asked for.
std::vector<std::string>& Done() {
  struct Wishes {
    std::vector<std::string> all;
  };
  // Kept as a part of the current world, so the list needs no global variable and a new world
  // begins with an empty one.
  return engine::World::Get().Part<Wishes>().all;
}

struct Painter : IZMTestModeActionListener {
  std::vector<std::string> Actions() const override { return {"Paint", "Wash"}; }
  void OnActionRequested(const std::string& action) override { Done().push_back(action); }
};
ENGINE_DESCRIBE(Painter, (IZMTestModeActionListener), ())

struct TestModeTest : testing::Test, engine::Owner {
  TestModeTest() {
    // The members are built before this body runs, so the world that the instance lives in is
    // already there.
    mode().OnTestModeToggled.Add(this, [this](bool on) { toggled.push_back(on); });
  }
  ZMBaseTestMode& mode() { return ZMBaseTestMode::Instance(); }
  bool HasControls() {
    const auto* controls = mode().Object().GetBelow<ZMBaseTestModeControls>();
    // A panel may exist and still be hidden, so its content has to be active in the scene as well.
    return controls && controls->content->Object().IsActiveInScene();
  }
  ZMBaseTestModeControls& Controls() {
    // Finds the panel even while it is hidden. There must be one, as the result is used without a
    // check.
    return *mode().Object().GetBelow<ZMBaseTestModeControls>(engine::Include::Inactive);
  }
  /// As the last start has left it.
  static void Store(bool isEnabled, ZMBaseTestModeTierType tier, ZMBaseTestModeForcedRegion region) {
    // A manager of its own writes the values, so the mode under test learns of them only through
    // what is stored.
    ZMBaseTestModeDataManager stored;
    stored.SetIsEnabled(isEnabled);
    stored.SetTierType(tier);
    stored.SetForcedRegion(region);
  }
  void Start() {
    ZMBase::Instance();
    world.Run(0.1);
  }

  const ShippedAssets assets;
  TestScenes scenes{"ZMStarter"};
  // Declared after the assets and scenes, so it is built when they are in place and goes before
  // they do.
  engine::World world;
  std::vector<bool> toggled;
};

TEST_F(TestModeTest, AnOrdinaryDeviceNeverSeesIt) {
  // Staging and DE are stored on purpose: with the mode off they must be ignored in favour of
  // Production and None.
  Store(false, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::DE);
  Start();
  EXPECT_FALSE(HasControls());
  EXPECT_FALSE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Production);
  EXPECT_EQ(mode().ForcedRegion(), ZMBaseTestModeForcedRegion::None);
  EXPECT_THAT(toggled, ElementsAre(false));
}

TEST_F(TestModeTest, ItIsRememberedAndSwitchedByItsControls) {
  Store(true, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::DE);
  Start();
  EXPECT_TRUE(HasControls());
  EXPECT_TRUE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Staging);
  EXPECT_EQ(mode().ForcedRegion(), ZMBaseTestModeForcedRegion::DE);

  Controls().OnClickTestModeToggle();
  EXPECT_FALSE(mode().IsEnabled());
  EXPECT_EQ(mode().TierType(), ZMBaseTestModeTierType::Staging) << "until the next start";
  Controls().OnClickTestModeToggle();
  // Closing only hides the panel; the mode stays enabled and no further toggle is recorded.
  Controls().OnClickTestModeCloseButton();
  world.Run(0.5);
  EXPECT_TRUE(mode().IsEnabled());
  EXPECT_FALSE(HasControls());
  EXPECT_THAT(toggled, ElementsAre(true, false, true));
}

TEST_F(TestModeTest, ServersAndRegionChangeWithTheNextStart) {
  using enum ZMBaseTestModeTierType;
  using Region = ZMBaseTestModeForcedRegion;
  // A row with a tier chooses a server, one without it a region. The popup's answer matters for
  // the region: US with true keeps Preview, US with false moves to Staging, and the region becomes
  // US both times. Choosing Production also drops the forced region, so DE becomes None.
  const struct {
    std::optional<ZMBaseTestModeTierType> tier;  // which is chosen; else the region
    Region region;
    bool isRight;
    ZMBaseTestModeTierType thenTier;
    Region thenRegion;
  } cases[] = {
      {Staging, {}, true, Staging, Region::DE},        {Production, {}, true, Production, Region::None},
      {{}, Region::US, true, Preview, Region::US},     {{}, Region::US, false, Staging, Region::US},
      {{}, Region::None, true, Preview, Region::None},
  };
  engine::RegisterClasses<TestPopups>();
  for (const auto& c : cases) {
    Store(true, Preview, Region::DE);
    Start();
    // The instance outlives the rows, so Initialize has to take up the newly stored values again.
    mode().Initialize();
    ShownPopups::Get().answers = {c.isRight};
    if (c.tier) {
      Controls().OnTierSelected(*c.tier);
    } else {
      Controls().OnForcedRegionSelected(c.region);
    }
    EXPECT_EQ(mode().TierType(), Preview);
    // The popup is answered after one second; until then the tier is still the old one, as the
    // check above shows.
    world.Run(2);
    EXPECT_EQ(mode().TierType(), c.thenTier);
    EXPECT_EQ(mode().ForcedRegion(), c.thenRegion);
    EXPECT_TRUE(world.QuitRequested());
  }
}

TEST_F(TestModeTest, ABuildCanForceIt) {
  ZMBaseRuntimeCoreData data;
  data.baseInformationData.forceTestModeOn = true;
  // Added before Start, because the framework is created there and takes up this data.
  scenes.AddAsset("ZMBaseRuntimeData.json", engine::WriteRecord(data));
  Start();
  EXPECT_TRUE(mode().IsEnabled());
}

TEST_F(TestModeTest, IsStoredAsEarlierVersionsDid) {
  Store(true, ZMBaseTestModeTierType::Staging, ZMBaseTestModeForcedRegion::None);
  // Key and text are compared character by character, so any change to how the settings are
  // written shows here.
  EXPECT_EQ(Preferences::Text("HQsYGCgOAiwqChgE"),
            "Mkw0BRY1AzoaJgMBBCMnDwkAAAVEcxoZGQBNRBYaDh8RLAktCz8FABMyMB4OTl9TSmsxHwkWFSsmCg4qChMFLAo5CQIICSdMUVwY");
  // Text that can't be read loads as "not enabled" and doesn't throw.
  Preferences::SetText("HQsYGCgOAiwqChgE", "no such text");
  ZMBaseTestModeDataManager manager;
  manager.Load();
  EXPECT_FALSE(manager.Data()._isTestModeEnabled);
}

TEST_F(TestModeTest, AServerOfTheLocalNetworkGrantsTheControls) {
  // The answer must match the phrase exactly, so a trailing line break is refused, and so is a 404
  // with the right body. An answer after 5 s still counts, one after 7 s comes too late.
  const struct {
    const char* answer;
    double delay;
    bool granted;
  } cases[] = {
      {R"({"body": "open sesame"})", 0, true},
      {R"({"body": "open sesame"})", 5, true},
      {R"({"body": "open sesame"})", 7, false},
      {R"({"body": "open sesame\n"})", 0, false},
      {R"({"body": "open sesame", "status": 404})", 0, false},
  };
  BackendProcess server;
  scenes.AddAsset("servers.json",
                  fmt::format(R"({{"testMode": {{"server": "{}", "phrase": "open sesame"}}}})", server.Address()));
  Start();
  for (const auto& c : cases) {
    server.ClearFaults();
    server.AddFault(fmt::format(R"({{"path": "/test_mode.txt", "answer": {}}})", c.answer));
    engine::WebClient::Get().TestFaults() = {{.address = "test_mode", .delay = c.delay}};
    mode().Initialize();
    // Longer than the longest delay, so a late answer has arrived by the time the controls are
    // checked.
    world.Run(8);
    EXPECT_EQ(HasControls(), c.granted) << c.answer << " after " << c.delay << " s";
    EXPECT_FALSE(mode().IsEnabled()) << "the tester does that";
    // Hides the panel again; otherwise the next row would find it already shown.
    if (c.granted) Controls().DisableControls(true);
  }
}

TEST_F(TestModeTest, TheTestersApplicationAsksForThings) {
  engine::RegisterClasses<Painter>();
  Start();
  NativeTestModeCompanion::Request("ShareActionData");
  EXPECT_THAT(NativeTestModeCompanion::ForwardedActions(), testing::HasSubstr("Paint;Wash;"));
  NativeTestModeCompanion::Request("Wash");
  // No listener offers "Fly", so it is dropped and only "Wash" reaches the painter.
  NativeTestModeCompanion::Request("Fly");
  EXPECT_THAT(Done(), ElementsAre("Wash"));
  NativeTestModeCompanion::Request("Enable");
  EXPECT_TRUE(HasControls());
  EXPECT_THAT(toggled, ElementsAre(false, true));
}

TEST_F(TestModeTest, ThePanelClingsToTheNearestEdge) {
  using Place = ZMBaseTestModeControls::Place;
  // Offsets count from the middle of the upper edge, with y negative downwards, so the side edges
  // of the 1280 wide screen lie at 640 and -640. The panel is 400 by 76. In the third row its
  // turned centre can't go lower than 720 - 200 = 520. In the last one it reaches 200 up from
  // -210, which leaves 10 to the upper edge.
  const struct {
    Place from, to;
  } cases[] = {
      {{{100, -50}, 0}, {{100, 0}, 0}},          // near the upper edge
      {{{600, -300}, 0}, {{640, -300}, -90}},    // beside the right one it turns
      {{{-600, -700}, 0}, {{-640, -520}, 90}},   // and keeps half its length from a corner
      {{{600, -250}, 270}, {{640, -250}, -90}},  // turned, it reaches less far to the side
      {{{0, -210}, 270}, {{0, 0}, 0}},
  };
  for (const auto& c : cases) {
    const Place to = ZMBaseTestModeControls::SnapTo(c.from, {400, 76}, {1280, 720});
    EXPECT_EQ(to, c.to) << to.offset.x << ", " << to.offset.y << ", " << to.rotation;
  }
}

}  // namespace
}  // namespace ZM::Base
