/*
 * Opens the family's account pages without a flow behind them and works them as a player would, by
 * filling in fields and clicking buttons. Open fetches a page from the UI manager, and ButtonOf
 * finds its buttons by object name, so renaming a button in the assets breaks these tests. What a
 * page reports through its events is collected in `heard`, where both the content and the order of
 * the clicks can be compared.
 */
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelAccountSettings.h"
#include "account/panels/ZMAccountUIPanelDeleteAccount.h"
#include "account/panels/ZMAccountUIPanelEditAccount.h"
#include "account/panels/ZMAccountUIPanelProfile.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace ZM::Account {
namespace {

struct FamilyPanelsTest : testing::Test, engine::Owner {
  const ShippedAssets assets;
  engine::World world;
  // GoogleTest builds a new fixture for each test, so this starts empty every time.
  std::vector<std::string> heard;

  FamilyPanelsTest() { engine::Screen::Set({1280, 720}); }

  template <class Panel>
  Panel& Open() {
    auto& panel = ZMAccountUIManager::Instance().GetPanel<Panel>();
    panel.Open();
    return panel;
  }
  // Hidden buttons are searched too; without that, IsShown would throw for them instead of
  // answering false. A name that isn't found throws, so a misspelt one can't pass for a hidden
  // button. Where names repeat, the first match counts.
  static engine::Button& ButtonOf(const ZMAccountUIPanel& panel, std::string_view name) {
    for (auto* button : panel.Object().GetAllBelow<engine::Button>(engine::Include::Inactive)) {
      if (button->Object().Name() == name) return *button;
    }
    throw engine::MissingReference(std::string(name));
  }
  static bool IsShown(const ZMAccountUIPanel& panel, std::string_view name) {
    return ButtonOf(panel, name).Object().IsActiveInScene();
  }
};

TEST_F(FamilyPanelsTest, AChildsAgeHasEndsAndItsGenderCanBeTakenBack) {
  auto& page = Open<ZMAccountUIPanelProfile>();
  // The ends stop a click from going further but don't pull a given age back into range: 120 stays
  // 120 on plus, and minus takes it to 119. Each row sets its age anew, so no row depends on the
  // one before.
  const struct {
    int age;
    const char* button;
    int after;
  } ages[] = {{98, "ButtonPlus", 99}, {99, "ButtonPlus", 99},   {0, "ButtonMinus", 0},
              {1, "ButtonMinus", 0},  {120, "ButtonPlus", 120}, {120, "ButtonMinus", 119}};
  for (const auto& one : ages) {
    page.SetDefaultUIData("小鱼", one.age, "N");
    ButtonOf(page, one.button).Click();
    EXPECT_EQ(page.GetInputAge(), one.after);
  }
  page.SetDefaultUIData("小鱼", 4, "M");
  std::string genders;
  // Clicking the gender that is already chosen clears it to N. From M, Boy gives N, Girl gives F,
  // Boy gives M, and Boy again gives N.
  for (const char* button : {"ButtonBoy", "ButtonGirl", "ButtonBoy", "ButtonBoy"}) {
    ButtonOf(page, button).Click();
    genders += page.GetInputGender();
  }
  EXPECT_EQ(genders, "NFMN");
}

TEST_F(FamilyPanelsTest, OnlyTheWordAndAPasswordDelete) {
  auto& page = Open<ZMAccountUIPanelDeleteAccount>();
  // The word is accepted in any of these letter cases and with a space after it, while a password
  // of nothing but spaces counts as none.
  const struct {
    const char *word, *password;
    bool deletes;
  } cases[] = {{"", "garden123", false},       {"Delete", "", false},         {"Delete", "  ", false},
               {"Delete ", "garden123", true}, {"DELETE", "garden123", true}, {"Remove", "garden123", false}};
  // The fields are told apart by their place on the page alone: the word comes first, the password
  // second. Swapping them in the layout breaks this test.
  const auto& fields = engine::InputField::InReadingOrder(page.Object());
  for (const auto& one : cases) {
    fields.at(0)->SetText(one.word);
    fields.at(1)->SetText(one.password);
    EXPECT_EQ(ButtonOf(page, "DeleteAccountButton").IsInteractable(), one.deletes) << one.word << one.password;
  }
}

TEST_F(FamilyPanelsTest, TheFamilyHasACardForEachChild) {
  auto& page = Open<ZMAccountUIPanelAccountSettings>();
  page.OnProfileSelected.Add(this, [this](std::int64_t id) { heard.push_back("play " + std::to_string(id)); });
  page.OnBtnProfileEditClicked.Add(this, [this](std::int64_t id) { heard.push_back("edit " + std::to_string(id)); });
  // Gives the names in the order of the cards, with an asterisk on the selected one, so one
  // comparison covers order, naming and selection.
  const auto names = [&page] {
    std::vector<std::string> all;
    for (const auto* card : page.Object().GetAllBelow<ZMAccountUIPanelAccountSettingsProfileCard>()) {
      all.push_back(card->nameText->text + (card->selectedIndicator->IsActive() ? "*" : ""));
    }
    return all;
  };
  page.CreateProfileCards({{.id = 7, .name = "安安"}}, false);
  page.SetSelectedProfile(7);
  page.CenterSelectedProfile();
  // With one card at index 0, the button for adding a child comes right after it.
  EXPECT_EQ(ButtonOf(page, "BtnAddProfile").Object().SiblingIndex(), 1u);

  page.CreateProfileCards({{.id = 7, .name = "安安"}, {.id = 8, .name = " "}, {.id = 9, .name = "乐乐"}}, false);
  world.Frame(0.02);
  page.SetSelectedProfile(7);
  // Selecting 9 must take the mark off 7. The blank name of 8 is shown as "My child".
  page.SetSelectedProfile(9);
  EXPECT_THAT(names(), ElementsAre("安安", "My child", "乐乐*"));
  // Centering changes the order of the cards: of three, the selected 9 moves from the end to the
  // middle, and 8 becomes the last.
  page.CenterSelectedProfile();
  EXPECT_THAT(names(), ElementsAre("安安", "乐乐*", "My child"));
  for (const auto* card : page.Object().GetAllBelow<ZMAccountUIPanelAccountSettingsProfileCard>()) {
    // Card 7 reports play, 9 only edit, and 8 play. A click on select moves no mark by itself, or
    // 7 would offer its edit button and be heard twice.
    card->selectButton->Click();  // the one who plays can't be chosen
    if (card->editProfileButton->Object().IsActive()) card->editProfileButton->Click();
  }
  EXPECT_THAT(heard, ElementsAre("play 7", "edit 9", "play 8"));
  // An id that no card has leaves none selected, and the order stays as it was.
  page.SetSelectedProfile(10);
  EXPECT_THAT(names(), ElementsAre("安安", "乐乐", "My child"));
}

TEST_F(FamilyPanelsTest, AnAccountShowsWhatItCanBeLinkedTo) {
  auto& page = Open<ZMAccountUIPanelEditAccount>();
  page.OnBtnThirdPartyBindUnbindClicked.Add(this, [this](const std::string& id) { heard.push_back(id); });
  page.OnBtnAccountUnBindingClicked.Add(this, [this] { heard.emplace_back("unlink"); });
  page.SetMobileAccountComponents("+8613800138000");
  page.ToggleThirdPartyBindUnbindButtons({"WeChat", "Xiaomi", "Huawei"});
  // The platform arrives here in small letters and still matches Xiaomi. Huawei was offered above
  // but isn't in this list, so its button stays hidden.
  page.SetThirdPartyBindUnbindButtonsState({{.platformName = "xiaomi"}});
  EXPECT_TRUE(IsShown(page, "BtnXiaomi"));
  EXPECT_FALSE(IsShown(page, "BtnHuawei"));
  EXPECT_FALSE(IsShown(page, "BtnWechat"));
  EXPECT_FALSE(IsShown(page, "BtnUpdateEmail"));
  EXPECT_TRUE(IsShown(page, "BtnDeleteAccount"));
  ButtonOf(page, "BtnXiaomi").Click();
  // WeChat goes its own way: its status is set by a separate call, and its click is heard through
  // the unbinding event rather than the one for third parties.
  page.SetWechatBindingStatus(true);
  ButtonOf(page, "BtnWechat").Click();
  EXPECT_THAT(heard, ElementsAre("Xiaomi", "unlink"));
}

}  // namespace
}  // namespace ZM::Account
