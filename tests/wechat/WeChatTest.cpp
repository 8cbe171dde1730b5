/*
 * Checks the WeChat module and the sharing of pictures with no server to answer. Records that a
 * server would send are published as events, and pictures are put into the cache beforehand. What
 * would leave the application is caught as a question in the native dialogs or as a request to the
 * desktop, and the tests read it there. Some tests start a second module in the same world, to see
 * what is kept beyond the life of the first.
 */
#include "common/native/NativeGallery.h"
#include "engine/drawing/ImageFile.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/cache/ZMBaseCacher.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"
#include "ui-services/webview/ZMBaseWebView.h"
#include "wechat/ZMWeChat.h"
#include "wechat/referral/LKMonthlySharing.h"
#include "wechat/referral/NativeMediaPicker.h"
#include "wechat/referral/ZMReferralWebViewController.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace ZM::WeChat {
namespace {

std::vector<std::uint8_t> Png(glm::ivec2 size) { return engine::ImageFile::EncodePng(engine::Texture(size)); }

struct WeChatModule : testing::Test {
  WeChatModule() {
    engine::Application::SetBackend("http://127.0.0.1:9");  // nobody answers there
    // The backend is set first, so nothing that Initialize asks for can reach a real server.
    module.Initialize();
  }

  // Publishes a record as if it had just come, and settles the world so that the work it starts is
  // done before the test goes on.
  void Receive(const std::string& record) {
    Base::ZMBaseEventAggregator::GetEvent<Base::OnWeChatReceiveDataEvent>().Publish(record);
    world.Settle();
  }

  // Members are built in this order and destroyed in reverse, so the module goes while the world
  // and the assets are still there.
  const ShippedAssets assets;
  engine::World world;
  ZMWeChat module;
};

TEST_F(WeChatModule, ItsInvitationShowsOnceForEachCampaign) {
  const auto campaign = [](int number) {
    return fmt::format(R"({{"popupImageURL": "http://127.0.0.1/p.png", "configTimestamp": "{}"}})", number);
  };
  // Takes the invitation away again at once, so each call starts with nothing shown and tells only
  // whether it agreed to appear.
  const auto shows = [](ZMWeChat& of) {
    const bool isShown = of.AnimateInWeChatPopup();
    of.AnimateOutWeChatPopup();
    return isShown;
  };
  // The name is the last part of the address in the record, so the picture is found in the cache
  // and needn't be fetched.
  Base::Caching::ZMBaseCacher::Instance().WriteToCache("ZMWeChat", "p.png", Png({2, 2}));
  EXPECT_FALSE(shows(module)) << "there is no record yet";
  Receive(campaign(1));
  EXPECT_TRUE(shows(module));
  world.Run(1);
  EXPECT_FALSE(shows(module));
  // The refused attempts before and after the shown one don't count.
  EXPECT_EQ(engine::Preferences::Integer("ZMWeChatPopupShowCount"), 1);

  ZMWeChat next;  // as after a restart
  next.Initialize();
  world.Settle();
  // The new module has received nothing itself, so it must remember the first campaign. Only a
  // record with another timestamp lets it show again.
  EXPECT_FALSE(shows(next));
  Receive(campaign(2));
  EXPECT_TRUE(shows(next));
}

TEST_F(WeChatModule, ItsInvitationNeedsAPictureAndComesBackWhileItGoes) {
  auto& cache = Base::Caching::ZMBaseCacher::Instance();
  cache.WriteToCache("ZMWeChat", "p.png", std::vector<std::uint8_t>{1, 2, 3});
  // The limit of 9 keeps the number of showings from being the reason for a refusal: here it can
  // only be the three bytes that are no picture.
  Receive(R"({"popupImageURL": "http://127.0.0.1/p.png", "maxShowPopupTimes": 9})");
  EXPECT_FALSE(module.AnimateInWeChatPopup());
  EXPECT_FALSE(module.IsModuleOnScreen());

  cache.WriteToCache("ZMWeChat", "p.png", Png({2, 2}));
  ZMWeChat next;
  next.Initialize();
  world.Settle();
  EXPECT_TRUE(next.AnimateInWeChatPopup());
  world.Run(1);
  next.AnimateOutWeChatPopup();
  // The invitation is called back a tenth of a second into its leaving. It must still be there
  // later, so the end of the old animation must not remove it.
  world.Run(0.1);
  EXPECT_TRUE(next.AnimateInWeChatPopup());
  world.Run(0.3);
  ASSERT_TRUE(world.Find<ZMWeChatPopup>());
  engine::Button& close = *world.Find<ZMWeChatPopup>()->closeButton;
  // The close button can't be pressed at first, and can two seconds later.
  EXPECT_FALSE(close.interactable);
  EXPECT_EQ(close.Shade(), engine::Color()) << "it only waits, and isn't pale";
  world.Run(2);
  ASSERT_TRUE(close.interactable);
  close.Click();
  EXPECT_FALSE(next.IsModuleOnScreen());
}

TEST_F(WeChatModule, APageOnlyRaisesQuestions) {
  const std::string page = "title=Zumo&description=Hi&url=http://a/b&urlImage=http://a/c.png";
  struct Case {
    const char* path;
    std::string query, expected;  // nothing is asked where it is empty
  };
  // The case of a path doesn't matter. A description that is blank once decoded counts as missing,
  // a picture may come from the web or as data but not from a file, and a mini program needs both
  // its id and its path.
  for (const auto& [path, query, expected] : std::initializer_list<Case>{
           {"WeChatShareUrlToFriend", page, "“Zumo” goes to a friend."},
           {"wechatshareurltomoments", page, "“Zumo” goes to Moments."},
           {"WeChatShareUrlToFriend", "title=Zumo&description=%20&url=http://a/b&urlImage=http://a/c.png", ""},
           {"WeChatShareUrlToFriend", "title=Zumo", ""},
           {"WeChatShareImageUrlToFriend", "data=http://a/c.png?d=1&e=2", "A picture goes to a friend."},
           {"WeChatShareImageUrlToFriend", "data=file:///etc/passwd", ""},
           {"WeChatShareToMoments", "data=data:image/png;base64,AAAA", "A picture goes to Moments."},
           {"WeChatMiniProgram", "id=a&path=b", "The mini program a opens b."},
           {"WeChatMiniProgram", "id=a", ""},
           {"WeChatShareToFriend", "", ""},
           {"Other", "a=b", ""}}) {
    const std::string raw = std::string("pagora://") + path + (query.empty() ? "" : "?" + query);
    auto& dialogs = engine::NativeDialogs::Instance();
    const std::size_t before = dialogs.Asked().size();
    // The answer has to be ready before the message, because the question is put while the message
    // is handled.
    dialogs.AnswerNext("Back");
    using namespace Base::WebView;
    ZMBaseWebView::OnWebViewMessageReceived()(raw, path, MessageArguments::Of(raw));
    // The dialogs keep earlier questions, so only the growth is compared. The loop ends here on a
    // mismatch, and back() is read only where a question was asked.
    ASSERT_EQ(dialogs.Asked().size() - before, expected.empty() ? 0u : 1u) << raw;
    if (!expected.empty()) EXPECT_EQ(dialogs.Asked().back().message, expected);
    world.Settle();
  }
}

TEST_F(WeChatModule, AForeignPageGetsNoToken) {
  Inkleaf::ZMReferralWebViewController pages;
  pages.OpenWebView("https://foreign.example/rewards", true);
  const std::string opened = engine::Desktop::Asked().back().back();
  // The page still gets its ordinary parameters; only the token is held back.
  EXPECT_NE(opened.find("accountType="), std::string::npos) << opened;
  EXPECT_EQ(opened.find("zmtoken"), std::string::npos) << opened;
  EXPECT_FALSE(pages.IsShowingReferralPage());
}

TEST(SharedPictures, AreFoundAlsoWhereACameraHasNamedThem) {
  engine::World world;
  // Both files hold the same picture, so the name alone decides, and capitals in its ending must
  // do.
  for (const char* name : {"DSC01.JPG", "notes.txt"}) WriteFile(Inkleaf::NativeGallery::Folder() / name, Png({2, 2}));
  Inkleaf::NativeMediaPicker().PickPicture({});
  const auto& choices = engine::NativeDialogs::Instance().Asked().back().choices;
  EXPECT_EQ(choices.front(), "DSC01.JPG");
  EXPECT_EQ(choices.size(), 3u) << "with a sample, and the way back";
}

TEST(SharedPictures, HaveAtMost1024Pixels) {
  struct Case {
    glm::ivec2 from, to;
  };
  // The longer side becomes 1024 and the other is rounded down: 100 * 1024 / 1025 is 99.9 and
  // gives 99, and 1499 * 1024 / 1500 is 1023.3 and gives 1023.
  for (const auto& [from, to] : std::initializer_list<Case>{{{4000, 3000}, {1024, 768}},
                                                            {{1025, 100}, {1024, 99}},
                                                            {{1500, 1499}, {1024, 1023}},
                                                            {{800, 600}, {800, 600}}}) {
    const auto file = Png(from);
    const auto small = Inkleaf::LKMonthlySharing::ResizeTexture(file);
    EXPECT_EQ(engine::ImageFile::Decode(small).Size(), to);
    // A picture that is small enough comes back byte for byte, not encoded anew.
    EXPECT_EQ(small == file, from == to);
  }
  EXPECT_THROW(Inkleaf::LKMonthlySharing::ResizeTexture({1, 2, 3}), std::runtime_error);
}

}  // namespace
}  // namespace ZM::WeChat
