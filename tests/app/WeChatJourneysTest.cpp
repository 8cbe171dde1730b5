#include "Device.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "support/QrCode.h"

#include <httplib.h>

namespace {

/// Holds a phone over the code that the application shows, and links as Mum Fox.
engine::Routine ScanCode(engine::ScriptLine) {
  auto& binding = ZM::Account::ZMAccountBindingManager::Instance();
  engine::Owner phone;
  std::string address;
  binding.OnQRCodeDataLoaded.Add(&phone, [&address](std::int64_t seconds, const std::vector<std::uint8_t>& picture) {
    EXPECT_EQ(seconds, 120);
    address = ReadQrCode(picture);
  });
  binding.RequestQRCodeFromSDK();
  co_await engine::Until([&address] { return !address.empty(); });
  const std::size_t path = address.find('/', 8);
  const auto answer =
      httplib::Client(address.substr(0, path)).Post(address.substr(path), httplib::Params{{"user", "mum-fox"}});
  EXPECT_TRUE(answer && answer->status == 200) << address;

  bool isBound = false;
  binding.OnAccountBindingStatusUpdated.Add(&phone, [&isBound](bool bound) { isBound = bound; });
  binding.TryRequestAccountBindingStatus();
  co_await engine::Until([&isBound] { return isBound; });
}

int shownCodes = 0;
engine::Routine AskForCode(engine::ScriptLine) {
  auto& binding = ZM::Account::ZMAccountBindingManager::Instance();
  binding.OnQRCodeDataLoaded.Add(&binding, [](std::int64_t, const std::vector<std::uint8_t>&) { ++shownCodes; });
  binding.RequestQRCodeFromSDK();
  co_return;
}

using WeChatJourneys = Device;

TEST_F(WeChatJourneys, AScannedCodeLinksTheFamily) {
  engine::ScriptCommands::Add({"scan-code", "", "", ScanCode});
  EXPECT_EQ(Play("scene WeChatExample\nsee FollowPopup 20\nwait 1\nsign-in\nscan-code"), "");
}

TEST_F(WeChatJourneys, ACodeThatComesLateIsNotShownToAnotherFamily) {
  engine::ScriptCommands::Add({"ask-code", "", "", AskForCode});
  EXPECT_EQ(Play("scene WeChatExample\nsee FollowPopup 20\nsign-in\n"
                 "slow 3\nask-code\nslow 0\nsign-out\nsign-in 4 second\nwait 9"),
            "");
  EXPECT_EQ(shownCodes, 0);
}

TEST_F(WeChatJourneys, ANotificationThatStartsTheApplicationOpensItsPage) {
  const std::string start =
      "agreed\nwait 0.2\npush Referral_OpenUserRewardsPage \"{'url': '{backend}/pages/rewards.html'}\"\n";
  EXPECT_EQ(Play(start + "see ZMAccountUIPanelMobileAuthentication 60"), "") << "a guest signs in first";
  ASSERT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in\nwait 1"), "");
  EXPECT_EQ(Play(start + "see DoneButton 60\nsee page \"Thank you for your invitations\""), "");
}

}  // namespace
