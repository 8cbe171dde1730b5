#include "app/Device.h"

#include <fmt/format.h>

namespace {

struct AccountJourneys : Device {
  std::string SignIn() { return Play("scene Main\n see MyCenterBtn 30\n gone LeftDoor 10\n sign-in\n wait 1\n quit"); }
  /// Starts the application, whose backend answers so to the question for the family.
  std::string StartWith(const std::string& answer, std::string_view then) {
    backend.AddFault(fmt::format(R"({{"path": "/account/refresh", {}}})", answer));
    const std::string broken = Play(fmt::format("agreed\n {}\n quit", then));
    backend.ClearFaults();
    return broken;
  }
};

constexpr auto kStillSignedIn = "see WelcomeBackText 60\n text WelcomeBackText \"Welcome Back, 乐乐\"";
constexpr auto kSignedOut =
    "see MyCenterBtn 60\n gone LeftDoor 10\n tap MyCenterBtn\n unlock\n see LKOfficalWeChatPopup/Sheet\n key Escape\n"
    " text ZMAccount/ServiceFace/Label \"Sign Up | Log In\"";

TEST_F(AccountJourneys, OnlyTheBackendsOwnWordEndsASignInAtTheNextStart) {
  ASSERT_EQ(SignIn(), "");
  EXPECT_EQ(Play(fmt::format("agreed\n {}\n quit", kStillSignedIn)), "");
  const std::string expected = "expect \"Problem fetching account data\"\n ";
  for (const char* noAnswer : {R"("refuse": true)", R"("cutAfter": 60)"}) {
    EXPECT_EQ(StartWith(noAnswer, "expect \"/account/refresh\"\n" + expected + kStillSignedIn), "") << noAnswer;
  }
  EXPECT_EQ(StartWith(R"("answer": {"body": "{\"code\": 1070}"})", expected + kSignedOut), "");
}

TEST_F(AccountJourneys, AGuestWhoMustSignInIsToldThatTheNetworkIsMissing) {
  ASSERT_EQ(Play("edition launched\n agreed\n see ZMAccountUIPanelMobileAuthentication 60\n quit"), "");
  backend.AddFault(R"({"path": "/cn/", "refuse": true})");
  backend.AddFault(R"({"path": "/us/", "refuse": true})");
  EXPECT_EQ(
      Play("edition launched\n agreed\n expect \"The answer broke off\"\n see MessageText 60\n gone Starter 60\n"
           " text LeftButton \"Play Offline\"\n tap LeftButton\n see Lesson1/你好 30\n gone LeftDoor 10\n wait 4\n"
           " tap Lesson1/你好\n see MessageText\n shot no-network.png\n recover\n tap RightButton\n wait 10\n"
           " tap Lesson1/你好\n see MessageText\n tap RightButton\n wait 4\n"
           " tap Lesson1/你好\n see ZMAccountUIPanelMobileAuthentication\n quit"),
      "");
}

TEST_F(AccountJourneys, ASuspendedFamilyIsToldAndSignedOut) {
  ASSERT_EQ(SignIn(), "");
  EXPECT_EQ(StartWith(R"("answer": {"body": "{\"code\": 0, \"data\": {\"id\": \"lin\", \"isSuspended\": true}}"})",
                      "see ZMAccountUIGenericPopup 60\n gone Starter 60\n shot suspended.png\n"
                      " text Card/Message \"Your account has been suspended\"\n key Escape\n"
                      " gone ZMAccountUIGenericPopup\n" +
                          std::string(kSignedOut)),
            "");
}

}  // namespace
