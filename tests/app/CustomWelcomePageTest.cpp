#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelWelcome.h"
#include "account/steps/ZMAccountFlowStepWelcome.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace ZM::Account {
namespace {

struct CustomWelcomePage : testing::Test, engine::Owner {
  const ShippedAssets assets;
  engine::World world;

  CustomWelcomePage() { engine::Screen::Set({1280, 720}); }
};

TEST_F(CustomWelcomePage, ShowsTheButtonsForTheLoginType) {
  const TestScenes own{};
  own.AddAsset("data/ZMAccount/ZMAccountWelcomeUIConfig.json",
               R"({ "ZMAccountWelcomeUIConfig": { "WelcomeUITemplate": "OwnWelcome" } })");
  std::string buttons;
  for (const std::string role : {"Skip", "Login", "SignUp", "LoginSignUp", "Huawei", "Xiaomi", "Login"}) {
    buttons +=
        (buttons.empty() ? "" : ", ") +
        fmt::format(R"({{ "name": "{}", "Button": {{}}, "ZMAccountWelcomePageCustom{}Button": {{}} }})", role, role);
  }
  own.AddAsset(
      "templates/OwnWelcome.json",
      R"({ "Canvas": {}, "ZMAccountUIPanelOrientationComponent": {}, "ZMAccountWelcomeUIDummyFullCustomExample": {},
                    "children": [)" +
          buttons + "] }");
  ZMAccountDataManager::Instance().Initialize();
  ZMAccountHelper::Instance().CanSkipParentsLock = true;
  ZMAccountFlowStepWelcome step;
  std::vector<int> statuses;
  step.OnComplete.Add(this, [&](int status) { statuses.push_back(status); });
  const struct {
    ZMAccountData::LoginTypes loginType;
    std::vector<std::string> shown;
    std::vector<int> statuses;
  } cases[] = {{ZMAccountData::Email, {"Skip", "Login", "SignUp"}, {3, 1, 0}},
               {ZMAccountData::PhoneNumber, {"Skip", "LoginSignUp"}, {3, 2}}};
  for (const auto& one : cases) {
    Base::ZMBaseEventAggregator::GetEvent<Base::OnAccountReceiveDataEvent>().Publish(
        fmt::format(R"({{"loginType": {}, "urlTermsOfService": "terms"}})", static_cast<int>(one.loginType)));
    for (std::size_t i = 0; i < one.shown.size(); ++i) {
      step.Start();
      const auto& page = ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelWelcome>();
      const auto shown = page.Object().GetAllBelow<engine::Button>();
      ASSERT_EQ(shown.size(), one.shown.size());
      EXPECT_EQ(shown[i]->Object().Name(), one.shown[i]);
      shown[i]->Click();
      step.Stop();
    }
    EXPECT_EQ(std::exchange(statuses, {}), one.statuses);
  }
}

}  // namespace
}  // namespace ZM::Account
