/*
 * Checks one-click login through the phone's carrier: whether it can be offered, what becomes of
 * the login token, how it behaves in the editor, and how a number is masked for display. The
 * fixture describes a Huawei build in China with a backend of its own, and a test picks how the
 * carrier in OutsideWorld behaves. Tests send their requests, run the world's time, and look at
 * the answers afterwards. Masking needs none of this and is tested without the fixture.
 */
#include "account/desk/OutsideWorld.h"
#include "account/desk/ZMQDSEditorSimulator.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/outside/ZMQDS.h"
#include "account/panels/ZMAccountUIPanelOneClickLogin.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

namespace ZM::Account {
namespace {

using enum OutsideWorld::Behaviour;

struct Check {
  const char* name;
  // The carrier follows `first` from the start and `after3Seconds` once three seconds have run.
  // Where `seconds` is 0 the switch is never reached, so the second value has no effect.
  OutsideWorld::Behaviour first, after3Seconds;
  int seconds;  // until it is over
  bool isEligible;
};
// GoogleTest finds this by its name and signature, and shows the case's name in messages instead
// of the struct's bytes.
void PrintTo(const Check& check, std::ostream* out) { *out << check.name; }

struct CarrierTest : testing::TestWithParam<Check>, engine::Owner {
  BackendProcess backend;
  const ShippedAssets assets;
  engine::World world;
  ZMAccountSystemManager& systems = ZMAccountSystemManager::Instance();

  // Initialize is left to the tests, so that they can set the carrier's behaviour before it.
  CarrierTest() {
    engine::Application::SetBackend(backend.Address());
    Base::ZMBaseRuntimeCoreData& data = Base::ZMBase::Instance().RuntimeCoreData();
    data.buildInformationData.platform = "Huawei";
    data.accountInformationData.enabled = true;
    data.accountInformationData.qdsClientId = "test";
    data.gameInformationData.countryCode = Base::ZMBaseCountryCode::CN;
  }
  ~CarrierTest() override { engine::Application::SetBackend(""); }
};

TEST_P(CarrierTest, IsAskedForTheNumberThreeTimesAtTheMost) {
  OutsideWorld::Instance().carrier = GetParam().first;
  int answers = 0;
  systems.Initialize();
  systems.CheckOneClickLoginEligibility(Bind(this, [&answers] { ++answers; }));
  // No answer may come early. In WorksLater the carrier refuses during seconds 0 to 2 and works
  // from second 3, yet after five seconds there must still be no answer. The sixth second and the
  // half second below leave room for it.
  for (int second = 0; second < GetParam().seconds; ++second) {
    EXPECT_EQ(answers, 0);
    if (second == 3) OutsideWorld::Instance().carrier = GetParam().after3Seconds;
    world.Run(1);
  }
  world.Settle();
  world.Run(0.5);
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(systems.IsOneClickLoginEligible(), GetParam().isEligible);
}
INSTANTIATE_TEST_SUITE_P(, CarrierTest,
                         testing::Values(Check{"Works", Works, Works, 0, true},
                                         Check{"HasNoSimCard", Refuses, Refuses, 6, false},
                                         Check{"WorksLater", Refuses, Works, 6, true}),
                         [](const auto& check) { return check.param.name; });

// TEST_F supplies no parameter, so these tests must not call the GetParam() they inherit.
struct CarriersTokenTest : CarrierTest {};
TEST_F(CarriersTokenTest, KeepsTheFamilysTokenWithoutItsPrefix) {
  ZMQDS& carrier = ZMQDS::Instance();
  EXPECT_EQ(carrier.GetToken(), "");
  carrier.InitializeQDSWrapper();
  carrier.SetToken("Ruvo abc");
  EXPECT_EQ(carrier.GetToken(), "Ruvo abc");
  EXPECT_TRUE(ZMAccountSystemManager::Instance().SetToken("another's"));
  EXPECT_EQ(carrier.GetToken(), "Ruvo abc");
  // Cleared by hand, so that the last expectation shows that LogOut sets it again.
  carrier.IsAllowedToFetchOneClickLoginPhoneInfo = false;
  carrier.LogOut();
  EXPECT_FALSE(carrier.IsUserLoggedIn());
  EXPECT_TRUE(carrier.IsAllowedToFetchOneClickLoginPhoneInfo);
}

TEST_F(CarriersTokenTest, InTheEditorOnlyItsSimCardIsThere) {
  engine::Application::SetPlatform(engine::RunPlatform::Editor);
  std::vector<int> answers;
  ZMQDS& carrier = ZMQDS::Instance();
  // Both events share one list, so the codes are also checked for their order: first the request
  // without a SIM card, then the login.
  const auto fail = [&](const ZMQDSErrorResponse& error) { answers.push_back(error.ErrorCode); };
  carrier.OnGetMaskPhoneInfoFailed.Add(this, fail);
  carrier.OnComAuthLogInFailed.Add(this, fail);
  carrier.InitializeQDSWrapper();
  carrier.SendGetMaskPhoneInfoRequest();
  world.Run(0.1);
  EXPECT_FALSE(carrier.MaskPhoneInfo);
  ZMQDSEditorSimulator::ToggleValidSimCardStatus(true);
  carrier.SendGetMaskPhoneInfoRequest();
  carrier.SendComAuthLogInRequest();
  world.Run(0.1);
  // ASSERT stops the test here, because the next line dereferences the value.
  ASSERT_TRUE(carrier.MaskPhoneInfo);
  EXPECT_EQ(carrier.MaskPhoneInfo->Number, "18888888888");
  // It sends nothing and keeps nothing.
  carrier.SendValidationCodeRequest("13800138000", "86");
  carrier.SendValidationCodeLoginRequest("13800138000", "86", "123456");
  carrier.SetToken("abc");
  EXPECT_EQ(carrier.GetToken(), "Ruvo ");
  EXPECT_TRUE(carrier.IsUserLoggedIn());
  EXPECT_THAT(answers, testing::ElementsAre(ZMQDSErrorCode::OneClickLogin_NoSimCard,
                                            ZMQDSErrorCode::OneClickLogin_InitializationFailed));
  engine::Application::SetPlatform(engine::RunPlatform::Android);
}

// Three digits stay in front and four at the end, with one asterisk for each digit between: 11
// digits give four, 12 give five. Masking a masked number changes nothing.
TEST(OneClickLogin, NumbersAreMaskedInTheMiddle) {
  EXPECT_EQ(ZMAccountUIPanelOneClickLogin::MaskNumber("18888888888"), "188****8888");
  EXPECT_EQ(ZMAccountUIPanelOneClickLogin::MaskNumber("188****8888"), "188****8888");
  EXPECT_EQ(ZMAccountUIPanelOneClickLogin::MaskNumber("123456789012"), "123*****9012");
}

}  // namespace
}  // namespace ZM::Account
