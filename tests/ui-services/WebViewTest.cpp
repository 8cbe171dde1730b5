/*
 * Drives the web view against a backend process that serves its pages, and checks what reaches the
 * application, the screen, the desktop and the log. The fixture turns the web view's static events
 * into words in one shared story. A test opens a page, steps the world until the story has an
 * entry, then compares and empties it before going on. Scripts run in the open page play the part
 * of the page's own code, and an address with the pagora scheme is how a page sends a message.
 */
#include "common/log/ZMLogger.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/window/WindowEvents.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "ui-services/webview/ZMBaseWebViewOverlay.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

namespace ZM::Base::WebView {
namespace {

using engine::Screen;
using testing::ElementsAre;
using testing::Pair;

struct WebViewTest : testing::Test {
  const ShippedAssets assets;
  BackendProcess backend;
  engine::World world;
  engine::SceneObject& caller = engine::SceneObject::Make("caller");
  std::vector<std::string> story;

  WebViewTest() {
    engine::Application::SetBackend(backend.Address());
    Screen::Set({1280, 720});
    ZMBaseWebView::OnWebViewPageLoaded().Add(
        engine::Bind(&caller, [this](const std::string&) { story.push_back("loaded"); }));
    ZMBaseWebView::OnWebViewErrorReceived().Add(
        engine::Bind(&caller, [this](int, const std::string&) { story.push_back("error"); }));
    ZMBaseWebView::OnWebViewClosed().Add(engine::Bind(&caller, [this](int) { story.push_back("closed"); }));
    // A message is recorded by its path alone, so a test can wait for hideToolbar or tapped just
    // as it waits for loaded.
    ZMBaseWebView::OnWebViewMessageReceived().Add(engine::Bind(
        &caller,
        [this](const std::string&, const std::string& path, const MessageArguments&) { story.push_back(path); }));
  }

  /// Pages live by the clock on the wall.
  template <class Condition>
  void Await(const std::string& what, Condition holds) {
    // The condition is tried before the first step, so one that already holds costs nothing. The
    // short sleep leaves time to the other processes, and after 90 seconds the exception names
    // what never came.
    for (const double end = engine::Time::Steady() + 90; !holds(); usleep(5000)) {
      if (engine::Time::Steady() > end) throw std::runtime_error("waited in vain for " + what);
      world.Step();
    }
  }
  // The story must hold exactly this one event: a second one that came in the same step fails the
  // comparison. The exchange empties the story whatever the outcome, so old entries don't reach
  // the next wait.
  void AwaitNext(const std::string& event) {
    Await(event, [&] { return !story.empty(); });
    ASSERT_THAT(std::exchange(story, {}), ElementsAre(event));
  }
  // The callback writes into a local variable, so the world has to settle before the return. A
  // result code other than "0" reads as "failed".
  std::string Ask(const std::string& script) {
    std::string answer;
    ZMBaseWebView::EvaluateJavaScript(script, engine::Bind(&caller, [&](const ZMBaseWebViewJavaScriptPayload& payload) {
                                        answer = payload.resultCode == "0" ? payload.data : "failed";
                                      }));
    world.Settle();
    return answer;
  }
  std::string Address(const std::string& page) const { return backend.Address() + "/pages/" + page; }
  engine::Box PageBox() const { return engine::Rectangle::Of(*world.Find<engine::WebPage>()).WorldBox(); }
};

TEST_F(WebViewTest, APageAndTheApplicationTalk) {
  Screen::Set({720, 1280}, 0, {{10, 20}, {700, 1240}});
  const int id = ZMBaseWebView::OpenWebView("");
  ZMBaseWebView::OpenPageInCurrentWebView(Address("about.html"));  // before WebKit has started
  // A second page is refused with -1 while one is open, and the first keeps its number.
  EXPECT_EQ(ZMBaseWebView::OpenWebView(Address("terms.html")), -1);
  EXPECT_EQ(ZMBaseWebView::CurrentWebViewID(), id);
  AwaitNext("loaded");
  EXPECT_EQ(ZMBaseWebView::CurrentWebPageUrl(), Address("about.html"));
  EXPECT_THAT(Ask("navigator.userAgent"), testing::EndsWith("/zumoko-" + engine::Application::BundleIdentifier() + "-" +
                                                            engine::Application::Version()));
  // The page is told the safe area as a corner and a size: 700 - 10 = 690 wide and 1240 - 20 =
  // 1220 high.
  EXPECT_EQ(Ask("sessionStorage.data"),
            R"json({"SafeArea":"(x:10.00, y:20.00, width:690.00, height:1220.00)","HasToolbar":true})json");
  EXPECT_EQ(Ask("typeof notify2H5"), "function");
  EXPECT_EQ(Ask("nothing()"), "failed");
  EXPECT_EQ(Ask("'" + std::string(1'000'000, 'x') + "'").size(), 1'000'000u);  // more than the line holds at once

  // With the toolbar the page stays inside the safe area and ends 96 short of its upper limit, at
  // 1144. Without it the page takes the whole screen, notches included.
  EXPECT_NEAR(PageBox().min.x, 10, 0.01);
  EXPECT_NEAR(PageBox().max.y, 1240 - 96, 0.01);
  Ask("location = 'pagora://hideToolbar'");
  AwaitNext("hideToolbar");
  EXPECT_EQ(PageBox(), engine::Box({0, 0}, {720, 1280}));

  // The body is made taller than the window, as there would be nothing to scroll otherwise. The
  // page learns its new size only after a while, so innerHeight is waited for first.
  Ask("document.body.style.height = '9000px'");
  Await("the new size", [&] { return Ask("innerHeight") == "1280"; });
  // Each try sends one more turn of the wheel before it asks, so the wait doesn't hang on a single
  // event.
  Await("scrolling", [&] {
    engine::WindowEvents::Instance().Add(
        {.kind = engine::WindowEvent::Kind::Wheel, .position = {300, 300}, .wheel = {0, -1}});
    return Ask("scrollY > 0") == "true";
  });

  // A child's tap is long, and trembles.
  using enum engine::WindowEvent::Kind;
  Ask("document.documentElement.onclick = () => location = 'pagora://tapped'");
  // The finger moves by 5 and the world runs on after each event, yet the page must still get one
  // click.
  for (const auto& [kind, y] : {std::pair(TouchDown, 300), {TouchMove, 305}, {TouchUp, 305}}) {
    engine::WindowEvents::Instance().Add({.kind = kind, .position = {300, y}});
    world.Run(1);
  }
  AwaitNext("tapped");

  auto& orientation = ZMBaseOrientationController::Instance();
  // Both turns come before the world steps, so the view sees a change that ends where it began,
  // and must not lose its button.
  orientation.ChangeOrientation(ScreenOrientation::LandscapeLeft);
  orientation.ChangeOrientation(ScreenOrientation::Portrait);
  world.Run(1);
  EXPECT_TRUE(engine::ObjectSearch::Seen("DoneButton")) << "after a turn that was taken back";

  Ask("location = 'pagora://home'");
  AwaitNext("closed");
  EXPECT_EQ(ZMBaseWebView::CurrentWebViewID(), -1);
}

TEST_F(WebViewTest, AFailedPageStaysOpenAndTheScreenStaysTurnedWhereAsked) {
  backend.AddFault(R"({"path": "/pages/about.html", "refuse": true})");
  // The screen starts as 1280 by 720 and the configuration asks for landscape, so the portrait
  // found at the end comes from neither.
  ZMBaseWebView::OpenCustomizedWebView(Address("about.html?WEBVIEW-orientation=1"),
                                       {.webViewOrientation = WebViewOrientation::Landscape});
  AwaitNext("error");
  world.Step();
  EXPECT_TRUE(engine::ObjectSearch::Seen("Trouble"));
  // The fault goes before the reload, so the view that was left open by the error can load the
  // same address.
  backend.ClearFaults();
  ZMBaseWebView::ReloadCurrentPage();
  AwaitNext("loaded");
  ZMBaseWebView::CloseWebView(false);
  AwaitNext("closed");
  world.Run(1);
  EXPECT_TRUE(Screen::IsPortrait());
}

TEST_F(WebViewTest, CookiesOutliveAWebViewUnlessTheyAreCleared) {
  // Reads the cookies before it sets one, so the answer is what earlier visits left: the second
  // visit finds seen=1, and the third, which clears first, finds nothing.
  const auto visit = [&](const ZMBaseWebViewConfig& config) {
    ZMBaseWebView::OpenCustomizedWebView(Address("store.html"), config);
    AwaitNext("loaded");
    const std::string found = Ask("document.cookie");
    Ask("document.cookie = 'seen=1; max-age=999'; document.cookie");
    ZMBaseWebView::CloseWebView();
    AwaitNext("closed");
    return found;
  };
  visit({});
  EXPECT_EQ(visit({}), "seen=1");
  EXPECT_EQ(visit({.clearCookiesBeforeShow = true}), "");
}

TEST_F(WebViewTest, AndroidsOwnIndicatorShowsWhileAPageLoadsInFront) {
  backend.AddFault(R"({"path": "/pages/*", "silent": true})");
  ZMBaseWebView::OpenCustomizedWebView(Address("about.html"), {.customAndroidLoadingIndicator = true});
  const auto shows = [] { return !engine::ObjectSearch::All("NativeSpinner").empty(); };
  Await("the indicator", shows);
  // No step lies between the pause and the check, so the indicator has to go and come back at
  // once.
  world.RaisePause(true);
  EXPECT_FALSE(shows());
  world.RaisePause(false);
  EXPECT_TRUE(shows());
  ZMBaseWebView::CloseWebView();
  EXPECT_FALSE(shows());
}

TEST_F(WebViewTest, OnlyOurOwnServerIsShownInside) {
  const std::string ours = backend.Address();
  // Our address is a prefix of the first three, but the host or port differs: it is lengthened, or
  // stands before an @ as user information. The last has it only in its path. A comparison of
  // prefixes would let three of them in.
  for (const std::string& address :
       {ours + "0/", ours + ".example.com/", ours + "@example.com/", "http://example.com/" + ours}) {
    EXPECT_EQ(ZMBaseWebView::OpenWebView(address), -1) << address;
    EXPECT_EQ(engine::Desktop::Asked().back().back(), address);
  }
}

TEST_F(WebViewTest, APageCannotLeaveOurServerAndItsTokenReachesNoLog) {
  LogLines log;
  ZMLogger::Enable<WebViewTest>();
  ZMBaseWebView::OpenWebView(Address("store.html?zmtoken=s3cret"));
  AwaitNext("loaded");
  Ask("location = 'pagora://weblogin?token=s3cret'");
  AwaitNext("weblogin");
  engine::Owner listener;
  bool refused = false;
  world.Find<engine::WebPage>()->onForeign.Add(engine::Bind(&listener, [&](const std::string&) { refused = true; }));
  // These moves come from a script, without a tap, so they must change no page, raise no event and
  // open nothing on the desktop.
  for (const std::string address : {"ssh://example.com/?s3cret", "http://example.com/"}) {
    Ask("location = '" + address + "'");  // nobody has tapped
  }
  EXPECT_EQ(Ask("location.pathname"), "/pages/store.html");
  EXPECT_FALSE(refused);
  EXPECT_THAT(engine::Desktop::Asked(), testing::IsEmpty());
  const auto lines = log.Take();
  // The path must be in the log, or the next check would also pass on a log without any lines.
  EXPECT_THAT(lines, testing::Contains(testing::HasSubstr("/pages/store.html")));
  EXPECT_THAT(lines, testing::Each(testing::Not(testing::HasSubstr("s3cret"))));
}

TEST(MessageArguments, KeepThePagesOrder) {
  // The names aren't in alphabetical order, so a sorted container would fail. The empty piece
  // between the two & is dropped, a name without = gets an empty value, only the first = divides,
  // and what follows # isn't read.
  EXPECT_THAT(MessageArguments::Of("pagora://share?z=%E4%BD%A0&&flag&a=x==#b=1"),
              ElementsAre(Pair("z", "你"), Pair("flag", ""), Pair("a", "x==")));
}

}  // namespace
}  // namespace ZM::Base::WebView
