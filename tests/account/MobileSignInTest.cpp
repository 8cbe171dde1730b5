#include "account/AccountWorld.h"
#include "account/outside/ThirdPartyAccountServiceProvider.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelMobileAuthentication.h"
#include "account/panels/ZMAccountUIPanelSignUpEmail.h"
#include "account/steps/ZMAccountFlowStepMobileAuthentication.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "engine/window/WindowEvents.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

using engine::InputField;
using testing::ElementsAre;
using testing::IsEmpty;

namespace ZM::Account {
namespace {

using Step = ZMAccountFlowStepMobileAuthentication;

struct MobileSignInTest : AccountWorld {
  Step step;

  MobileSignInTest() { Listen(step); }

  void Type(const std::string& text) {
    engine::WindowEvents::Instance().Add({.kind = engine::WindowEvent::Kind::TextTyped, .text = text});
    world.Run(0.1);
  }
  void Press(const std::string& key) {
    engine::WindowEvents::Instance().Add({.kind = engine::WindowEvent::Kind::KeyDown, .key = key});
    Settle();
  }
  std::string NewestCode() {
    return boost::json::parse(backend.Control("GET", "letters")).at(0).at("code").as_string().c_str();
  }
  static ZMAccountUIPanelMobileAuthentication& Page() {
    return ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelMobileAuthentication>();
  }
  static std::string Banner() {
    const auto* banner = Page().Object().GetBelow<ZMAccountUIErrorPopupComponent>();
    return banner ? banner->messageText->text + "|" + banner->errorCodeText->text : "";
  }
};

TEST_F(MobileSignInTest, ANewNumberGetsAnAccount) {
  step.Start();
  Type("13800138000");
  Press("Return");
  EXPECT_EQ(Banner(), "");
  const std::string code = NewestCode();

  Page().SetToSAgreementToggle(false);
  Type(code);
  Press("Return");
  EXPECT_EQ(Banner(), "Please accept the Terms of Service & Privacy Policy|");
  Page().SetToSAgreementToggle(true);
  world.Run(3);

  InputField* codeField = InputField::InReadingOrder(Page().Object()).back();
  codeField->SetText(code == "000000" ? "000001" : "000000");
  codeField->Focus();
  Press("Return");
  EXPECT_EQ(Banner(), "Incorrect validation code, please try again.|AccB1012");
  EXPECT_EQ(InputField::Focused(), codeField);
  EXPECT_THAT(statuses, IsEmpty());

  Type(code);
  Press("Return");
  EXPECT_TRUE(ZMAccountManager::Instance().IsUserLoggedIn());
  EXPECT_EQ(ZMAccountManager::Instance().Profile().kidProfileDatas.size(), 1u);
  EXPECT_THAT(statuses, IsEmpty());
  world.Find<ZMAccountUIGenericPopup>()->Object().GetAllBelow<engine::Button>().at(0)->Click();
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Step::Status::OnNewAccountCreated)));
  EXPECT_FALSE(Base::Utilities::ZMLoadingPopup::IsShowing());
  world.Run(0.1);
  EXPECT_FALSE(ZMAccountUIManager::Instance().IsLoadedPanel<ZMAccountUIPanelMobileAuthentication>());
}

TEST_F(MobileSignInTest, AnotherAccountNeedsAParentWhoHasAgreed) {
  step.Start();
  Page().SetToSAgreementToggle(false);
  Page().OnBtnThirdPartyClicked("Huawei");
  world.Run(0.1);
  EXPECT_EQ(Banner(), "Please accept the Terms of Service & Privacy Policy|");
  Page().SetToSAgreementToggle(true);
  Page().OnBtnThirdPartyClicked("Huawei");
  EXPECT_TRUE(Inkleaf::ZMParentsLockManager::IsActiveAndVisible());
  Inkleaf::ZMParentsLockManager::ForceClose();
  world.Run(1);
  EXPECT_THAT(statuses, IsEmpty());
  Base::ZMBase::Instance().RuntimeCoreData().baseInformationData.killParentsLock = true;  // which passes everybody
  Page().OnBtnThirdPartyClicked("Huawei");
  EXPECT_THAT(statuses, ElementsAre(static_cast<int>(Step::Status::ThirdPartyAccountLogin)));
}

TEST_F(MobileSignInTest, AnEmailAddressNeedsThemToo) {
  ZMAccountFlowStepSignUpWithEmail byEmail;
  byEmail.Start();
  auto& page = ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelSignUpEmail>();
  page.OnBtnContinueClicked("mum@family.example", "garden-123", false);
  Settle();
  EXPECT_EQ(page.Object().NeedBelow<ZMAccountUIErrorPopupComponent>().errorCodeText->text, "AccB");
  EXPECT_FALSE(ZMAccountManager::Instance().IsUserLoggedIn());
}

TEST_F(MobileSignInTest, APhonesMakerIsAskedOnceItsServiceIsReady) {
  HuaweiAccountServiceProvider maker;
  maker.Initialize();
  const auto asked = [&] {
    maker.TryLogIn();
    Settle();
    return backend.Requests("/outside/maker/*").size();
  };
  EXPECT_EQ(asked(), 0u);
  EXPECT_EQ(asked(), 1u);
}

TEST_F(MobileSignInTest, AnAnswerThatComesLateReachesNobody) {
  step.Start();
  Type("13800138000");
  engine::WindowEvents::Instance().Add({.kind = engine::WindowEvent::Kind::KeyDown, .key = "Return"});
  world.Frame(0.02);
  EXPECT_TRUE(Base::Utilities::ZMLoadingPopup::IsShowing());
  step.Stop();
  EXPECT_FALSE(Base::Utilities::ZMLoadingPopup::IsShowing());
  world.Settle();
  world.Run(0.1);
  EXPECT_THAT(statuses, IsEmpty());
}

}  // namespace
}  // namespace ZM::Account
