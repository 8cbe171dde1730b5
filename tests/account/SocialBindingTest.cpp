#include "account/AccountWorld.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/panels/QRCodePanel.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "account/steps/AccountBindingSteps.h"
#include "account/steps/ZMAccountFlowStepAccountUnbindingRequest.h"
#include "engine/base/MainThread.h"
#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "framework/events/BindingEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace ZM::Account {
namespace {

template <class Event>
Event& The() {
  return Base::ZMBaseEventAggregator::GetEvent<Event>();
}

/// The module of a social application that is on no phone here, so it links by codes.
struct SocialModule : engine::Owner {
  const std::string name = "WeChat";
  std::int64_t seconds = 120;
  int codes = 0, statusQuestions = 0;
  bool isBound = false, isInstalled = false, canGiveCodes = true, canUnbind = true;

  SocialModule() {
    The<Base::OnAccountBindingEnabled>().Publish(name, {{"BindingFailedTextKey", "That didn't work"}});
    The<Base::OnAccountBindingRequested>().Subscribe(this, [this](const std::string&, const std::string& token) {
      EXPECT_EQ(token, ZMAccountManager::Instance().GetAccountToken());
      if (!isInstalled) return The<Base::OnAccountBindingSDKNotInstalled>().Publish(name);
      The<Base::OnAccountBindingComplete>().Publish(name, isBound, isBound ? "" : "BindingFailedTextKey");
    });
    The<Base::OnAccountBindingQRCodeDataRequested>().Subscribe(this, [this](const std::string&, const std::string&) {
      if (!canGiveCodes) return The<Base::OnAccountBindingQRCodeDataRequestFailed>().Publish(name);
      ++codes;
      The<Base::OnAccountBindingScanQRCodeTimeLimitationDataLoaded>().Publish(name, 5, 3);
      The<Base::OnAccountBindingQRCodeDataLoaded>().Publish(name, seconds,
                                                            engine::ImageFile::EncodePng(engine::Texture({2, 2})));
    });
    The<Base::OnAccountBindingStatusRequested>().Subscribe(this, [this](const std::string&, const std::string&) {
      ++statusQuestions;
      The<Base::OnAccountBindingStatusUpdated>().Publish(name, isBound);
    });
    The<Base::OnAccountUnBindingRequested>().Subscribe(this, [this](const std::string&, const std::string&) {
      engine::MainThread::Post([this] { The<Base::OnAccountUnBindingComplete>().Publish(name, canUnbind); });
    });
  }
};

struct SocialBindingTest : AccountWorld {
  std::optional<SocialModule> module;

  SocialBindingTest() {
    SignUp();
    ZMAccountBindingManager::Instance().Initialize();
    module.emplace();
    module->statusQuestions = 0;
  }

  void Begin(ZMAccountFlowStep& step) {
    Listen(step);
    step.Start();
    Settle();
  }
  template <class Widget = engine::Button>
  Widget* Shown(std::string_view name) {
    const auto all = world.FindAll<Widget>();
    const auto found = std::ranges::find(all, name, [](Widget* one) { return one->Object().Name(); });
    return found == all.end() ? nullptr : *found;
  }
  void Press(std::string_view button) {
    Shown(button)->Click();
    Settle();
  }
  static bool IsLoading() { return Base::Utilities::ZMLoadingPopup::IsShowing(); }
};

TEST_F(SocialBindingTest, ACodeIsAskedAboutExpiresAndIsRenewedUntilSomebodyScansIt) {
  ZMAccountFlowStepAccountBindingRequest request;
  module->canGiveCodes = false;
  Begin(request);
  Press("ButtonOne");  // of the news, which has outlived the step
  module->canGiveCodes = true;
  request.Start();
  Settle();
  using Asked = ZMAccountFlowStepAccountBindingRequest::Status;
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Asked::SocialAppNotInstalledDataRequestFailed),
                                    static_cast<int>(Asked::SocialAppNotInstalledDataRequestSucceed)));

  statuses.clear();
  ZMAccountFlowStepAccountBindingQRCodePage page;
  Begin(page);
  world.Run(20);
  EXPECT_EQ(module->statusQuestions, 5);
  EXPECT_FALSE(Shown("BtnSaveQRCodeAndOpenApp"));
  world.Run(105);
  EXPECT_TRUE(Shown("BtnSaveQRCodeAndOpenApp"));
  EXPECT_FALSE(Shown<engine::Text>("TextQRCodeScanFlow"));

  module->canGiveCodes = false;
  Press("BtnSaveQRCodeAndOpenApp");
  EXPECT_FALSE(IsLoading());
  EXPECT_TRUE(world.Find<ZMAccountUIGenericPopup>());
  module->canGiveCodes = true;
  Press("ButtonOne");
  Press("BtnSaveQRCodeAndOpenApp");
  EXPECT_EQ(module->codes, 2);
  EXPECT_FALSE(Shown("BtnSaveQRCodeAndOpenApp"));

  module->isBound = true;
  world.Run(4);
  using Scanned = ZMAccountFlowStepAccountBindingQRCodePage::Status;
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Scanned::AccountBindingSuccessful)));
  EXPECT_FALSE(IsLoading());
}

TEST_F(SocialBindingTest, AProductMayShowTheCodeOnAPageOfItsOwn) {
  ZMAccountFlowStepAccountBindingRequest request;
  Begin(request);
  auto& page = ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelAccountBindingQRCodePage>();
  page.Open();
  world.Run(119);
  EXPECT_EQ(module->statusQuestions, 5);
  EXPECT_TRUE(Shown<engine::Text>("TextQRCodeScanFlow"));
  world.Run(2);
  EXPECT_FALSE(Shown<engine::Text>("TextQRCodeScanFlow"));
  const auto* expired = Shown<Base::UIClickableText>("TextQRCodeTimeOutMessage");
  ASSERT_TRUE(expired && expired->Layout().Links().size() == 1);

  ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  page.OnRefreshQRCodeTextClicked.Add(this, [&binding] { binding.RequestQRCodeFromSDK(); });
  binding.OnQRCodeDataLoaded.Add(
      this, [&page](std::int64_t seconds, const auto& picture) { page.ApplyQRCodeData(seconds, picture); });
  expired->onLink(expired->Layout().Links().front().id);
  EXPECT_EQ(module->codes, 2);
  EXPECT_TRUE(Shown<engine::Text>("TextQRCodeScanFlow"));
}

TEST_F(SocialBindingTest, ALinkCountsOnceTheBackendHasMadeIt) {
  module->isInstalled = module->isBound = true;
  ZMAccountFlowStepAccountBindingRequest request;
  Begin(request);
  using Status = ZMAccountFlowStepAccountBindingRequest::Status;
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Status::AccountBindingRequestSucceed)));
  EXPECT_EQ(backend.Requests("/account/refresh").size(), 1u);

  backend.AddFault(R"({"path": "/account/refresh", "refuse": true})");
  request.Start();
  Settle();
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Status::AccountBindingRequestSucceed),
                                    static_cast<int>(Status::AccountBindingRequestSucceed)));
  EXPECT_FALSE(IsLoading());

  ZMAccountManager::Instance().LogOut();
  request.Start();
  EXPECT_FALSE(IsLoading());
  EXPECT_TRUE(world.Find<ZMAccountUIGenericPopup>());
  request.Stop();
}

TEST_F(SocialBindingTest, TheLinkIsOfferedAndMayBeSkipped) {
  using Status = ZMAccountFlowStepAccountBindingPage::Status;
  ZMAccountFlowStepAccountBindingPage offer;
  Begin(offer);
  Press("ButtonOne");
  offer.Start();
  Press("ButtonTwo");
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Status::BtnAccountBindingClicked),
                                    static_cast<int>(Status::BtnSkipClicked)));
  EXPECT_FALSE(world.Find<ZMAccountUIGenericPopup>());
}

TEST_F(SocialBindingTest, EachFamilyHasALinkOfItsOwn) {
  ZMAccountManager& account = ZMAccountManager::Instance();
  ZMAccountFlowStepAccountBindingSucceed page;
  Begin(page);
  account.LogOut();
  using Status = ZMAccountFlowStepAccountBindingSucceed::Status;
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Status::BtnCloseClicked)));

  module->isBound = true;
  account.RegisterNewAccountWithEmail("wang@family.example", "garden-123", false, {});
  Settle();
  EXPECT_TRUE(ZMAccountBindingManager::Instance().IsBinding);
  account.LogOut();
  EXPECT_FALSE(ZMAccountBindingManager::Instance().IsBinding);

  module->isBound = false;  // as it was before the link, or without a network
  account.LogIn({.id = "zhao", .boundPlatformDatas = {{.platformName = "wechat"}}}, "token");
  EXPECT_TRUE(ZMAccountBindingManager::Instance().IsBinding);
}

TEST_F(SocialBindingTest, TheOfficialAccountsCodeIsFetchedUntilItCanBeSaved) {
  backend.AddFault(R"({"path": "/wechat/codes/follow.png", "times": 1, "refuse": true})");
  backend.AddFault(R"({"path": "/wechat/codes/follow.png", "times": 1, "answer": {"status": 200, "body": "a hotel"}})");
  ZMAccountFlowStepAccountBindingSucceed step;
  Begin(step);
  const OfficialAccountCode& code = world.Find<ZMAccountUIPanelQRCodePopup>()->FixedCode();
  EXPECT_TRUE(code.waiting->IsActive());
  Press("BtnSaveQRCodeAndOpenApp");
  EXPECT_FALSE(IsLoading());
  Press("ButtonOne");  // of the news that there is none
  world.Run(4);
  EXPECT_FALSE(code.waiting->IsActive());
  Press("BtnSaveQRCodeAndOpenApp");  // this device has no gallery
  EXPECT_TRUE(world.Find<ZMAccountUIGenericPopup>());
  const auto saved = engine::Files::ReadBytes(engine::Files::DataFolder() / "AccountBindingSucceedQRCode.png");
  ASSERT_TRUE(saved);
  EXPECT_EQ(*saved, code.GetSavingQRCodeBytes());
  EXPECT_GT(engine::ImageFile::Decode(*saved).Size().x, 100);
  step.Stop();
}

TEST_F(SocialBindingTest, UnlinkingIsConfirmedAndItsEndIsTold) {
  using Status = ZMAccountFlowStepAccountUnbindingRequest::Status;
  ZMAccountBindingManager::Instance().IsBinding = true;
  ZMAccountFlowStepAccountUnbindingRequest step;
  Begin(step);
  for (const bool succeeds : {false, true}) {
    EXPECT_THAT(std::exchange(statuses, {}), IsEmpty());
    module->canUnbind = succeeds;
    Press("ButtonOne");
    EXPECT_FALSE(IsLoading());
    EXPECT_EQ(ZMAccountBindingManager::Instance().IsBinding, !succeeds);
    Press("ButtonOne");
    const Status status = succeeds ? Status::UnbindSuccess : Status::UnbindFailed;
    EXPECT_THAT(std::exchange(statuses, {}), ElementsAre(static_cast<int>(status)));
    step.Start();
  }
}

}  // namespace
}  // namespace ZM::Account
