#include "account/AccountWorld.h"
#include "account/ZMAccountHelper.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelProfile.h"
#include "account/steps/ZMAccountFlowStepProfile.h"

#include <gmock/gmock.h>

namespace ZM::Account {
namespace {

struct ProfileTest : AccountWorld {
  ZMAccountFlowStepProfile step;

  ProfileTest() {
    SignUp();
    Listen(step);
  }

  static ZMAccountUIPanelProfile& Page() { return ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelProfile>(); }
  void PressDone() {
    Page().OnBtnContinueClicked();
    Settle();
  }
};

TEST_F(ProfileTest, ACorrectionHoldsAfterTheAnswerToANewChildWasLost) {
  ZMAccountHelper::Instance().CurrentKidForEditing = {.age = 4};
  step.Start();
  Page().SetDefaultUIData("安安", 4, "F");
  backend.AddFault(R"({"path": "/s/kid/upsert", "times": 1, "refuse": true})");
  backend.AddFault(R"({"path": "/account/refresh", "times": 1, "refuse": true})");
  PressDone();
  EXPECT_TRUE(statuses.empty());

  Page().SetDefaultUIData("安安", 6, "F");
  PressDone();
  EXPECT_THAT(statuses, testing::ElementsAre(static_cast<int>(ZMAccountFlowStepProfile::Status::Finished)));
  const auto& kids = ZMAccountManager::Instance().Profile().kidProfileDatas;
  ASSERT_EQ(kids.size(), 2u);
  EXPECT_EQ(kids.back().age, 6);
}

TEST_F(ProfileTest, AChildHasANameThatCanBeSeen) {
  auto& page = Page();
  page.Open();
  const auto& done = page.Object().Need<ZMAccountUIPanelProfileOrientationComponent>().BtnFinish;
  auto& name = *engine::InputField::InReadingOrder(page.Object()).front();
  const struct {
    const char *before, *typed;
    bool isDone;
  } cases[] = {{"", "", false}, {"", "-", false}, {"", "ゆき", true}, {"安安", "", true}, {"安安", "-", false}};
  for (const auto& one : cases) {
    page.SetDefaultUIData(one.before, 4, "N");
    name.SetText("x");
    name.SetText(one.typed);
    EXPECT_EQ(done->IsInteractable(), one.isDone) << one.before << " " << one.typed;
  }
}

}  // namespace
}  // namespace ZM::Account
