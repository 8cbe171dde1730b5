#include "account/ZMAccountLoginGuidance.h"
#include "account/ZMAccountUIUtils.h"
#include "account/ZMAccountWelcomeBackToast.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/panels/ZMAccountUIPanelEnterMobileNumber.h"
#include "account/panels/ZMAccountUIPanelMobileAuthentication.h"
#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"
#include "account/panels/ZMAccountUIPanelWelcome.h"
#include "account/widgets/ZMAccountButton.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"
#include "framework/sound/ZMBaseSFXPlayer.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

using engine::InputField;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace ZM::Account {
namespace {

struct AccountPanelsTest : testing::Test, engine::Owner {
  const ShippedAssets assets;
  engine::World world;
  std::vector<std::string> heard;

  AccountPanelsTest() { engine::Screen::Set({1280, 720}); }

  template <class Panel>
  Panel& Open() {
    auto& panel = ZMAccountUIManager::Instance().GetPanel<Panel>();
    panel.Open();
    world.Run(0.3);
    return panel;
  }
  void Send(engine::WindowEvent event) {
    engine::WindowEvents::Instance().Add(std::move(event));
    world.Frame(0.02);
  }
  void Type(const std::string& text) { Send({.kind = engine::WindowEvent::Kind::TextTyped, .text = text}); }
  void Press(const std::string& key, bool shift = false) {
    Send({.kind = engine::WindowEvent::Kind::KeyDown, .key = key, .shift = shift});
    Send({.kind = engine::WindowEvent::Kind::KeyUp, .key = key});
  }
  static std::string Focused() {
    const InputField* field = InputField::Focused();
    return field ? field->Object().Parent()->Name() + "/" + field->Object().Name() : "";
  }
  static engine::SceneObject& In(const engine::Component& panel, std::string_view pathEnd) {
    engine::SceneObject* found = nullptr;
    panel.Object().ForEach([&](engine::SceneObject& object) {
      if (!found && EndsWithPath(object, pathEnd)) found = &object;
    });
    return engine::Ref(found) ? *found : throw engine::MissingReference(std::string(pathEnd));
  }
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

TEST_F(AccountPanelsTest, AFormIsFilledFromTheKeyboardAlone) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  page.OnRequestSMSValidationCode.Add(this, [&](const std::string& dialled, const std::string& dial) {
    heard.push_back("code " + dial + dialled);
    ZMAccountCountDown::Restart(ZMAccountCountDown::AccessPointOf(page.CodeType(), "+" + dial + dialled), 60);
    page.FocusAfterRequest();
  });
  page.OnGetMobileNumberAndValidationCode.Add(
      this, [this](const std::string& number, const std::string& dial, const std::string& code) {
        heard.push_back("go " + dial + number + " " + code);
      });
  page.OnBtnCloseClicked.Add(this, [this] { heard.emplace_back("close"); });
  const std::string number = "MobileNumberInputFieldController/Input", code = "SmsCodeInputFieldController/Input";
  const auto& button = In(page, "BtnLoginSignUp").Need<engine::Button>();

  EXPECT_EQ(Focused(), number);
  Type("138-0");
  Press("Return");
  EXPECT_EQ(Focused(), number) << "no code can come";
  EXPECT_TRUE(In(page, "MobileNumberInputFieldController/Wrong").IsActive());
  Type("013 8000");
  Press("Return");
  EXPECT_THAT(Heard(), ElementsAre("code 8613800138000"));
  EXPECT_EQ(Focused(), code);
  Press("Tab");
  EXPECT_EQ(Focused(), "MobileNumberInputFieldController/DialCode");
  Press("Tab", true);
  EXPECT_FALSE(In(page, "SmsCodeInputFieldController/Input/View/Placeholder").IsActive());
  Type("48291");
  Press("Return");
  EXPECT_FALSE(button.IsInteractable());
  EXPECT_THAT(Heard(), IsEmpty());
  EXPECT_EQ(Focused(), code);
  page.Blame("SmsCode");
  EXPECT_TRUE(In(page, "SmsCodeInputFieldController/Wrong").IsActive());
  Type("3");
  EXPECT_FALSE(In(page, "SmsCodeInputFieldController/Wrong").IsActive());
  EXPECT_TRUE(button.IsInteractable());
  Press("Return");
  EXPECT_THAT(Heard(), ElementsAre("go 8613800138000 482913"));
  EXPECT_TRUE(In(page, "UncheckedMark").IsActive());
  page.SetToSAgreementToggle(true);
  EXPECT_FALSE(In(page, "UncheckedMark").IsActive());
  Press("Escape");
  EXPECT_THAT(Heard(), ElementsAre("close"));
}

TEST_F(AccountPanelsTest, ACodeCountsDownForTheNumberThatItWasSentTo) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  const auto& button = In(page, "BtnSMSCode").Need<engine::Button>();
  const auto shown = [&] {
    return In(page, "BtnSMSCode/Label").Need<engine::Text>().text + (button.IsInteractable() ? "!" : "");
  };
  EXPECT_EQ(shown(), "Request code");
  Type("13800138000");
  EXPECT_EQ(shown(), "Request code!");
  button.Object().Need<engine::Button>().Click();
  EXPECT_EQ(shown(), "Request code!") << "nothing was sent";
  ZMAccountCountDown::Restart(ZMAccountCountDown::AccessPointOf(page.CodeType(), "+8613800138000"), 60);
  world.Run(20);
  EXPECT_EQ(shown(), "Try again after 40 seconds");
  Press("Backspace");
  Type("1");
  EXPECT_EQ(shown(), "Request code!");
  page.Close();
  page.Open();
  Press("Tab", true);
  Type("13800138000");
  EXPECT_EQ(shown(), "Try again after 40 seconds");
  world.Run(40);
  EXPECT_EQ(shown(), "Request new code!");

  EXPECT_EQ(ZMAccountCountDown::GetCountDownByAccessPoint("step", 60), 60);
  world.Run(10.5);
  EXPECT_EQ(ZMAccountCountDown::GetCountDownByAccessPoint("step", 60), 50);  // halves go to the even one
}

TEST_F(AccountPanelsTest, ANumberMayBeTypedAsItIsWrittenAnywhere) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  auto& dialCode = In(page, "MobileNumberInputFieldController/DialCode").Need<InputField>();
  auto& number = In(page, "MobileNumberInputFieldController/Input").Need<InputField>();
  const struct {
    const char *dialCode, *typed, *dialled;
  } cases[] = {
      {"86", "+86 138 0013-8000", "86 13800138000"}, {"86", "0086 13800138000", "86 13800138000"},
      {"86", "86 13800138000", "86 13800138000"},    {"86", "+44 (0)7700 900123", "44 7700900123"},
      {"44", "07700 900123", "44 7700900123"},       {"0044", "7700 900123", "44 7700900123"},
      {"225", "0701234567", "225 0701234567"},       {"682", "55 123", "682 55123"},
      {"7", "7012345678", "7 7012345678"},           {"7", "8 (912) 345-67-89", "7 9123456789"},
      {"1", "1 (212) 555-1234", "1 2125551234"},     {"36", "06 20 123 4567", "36 201234567"},
      {"375", "8 (029) 123-45-67", "375 291234567"}, {"241", "077 12 34 56", "241 77123456"},
      {"52", "+52 1 55 1234 5678", "52 5512345678"}, {"226", "07 12 34 56", "226 07123456"},
      {"98", "۰۹۱۲ ۳۴۵ ۶۷۸۹", "98 9123456789"},      {"992", "00 759 2825", "992 007592825"},
      {"86", "+999 123456789", "86 +999123456789"},
  };
  for (const auto& one : cases) {
    dialCode.Focus();
    Type(one.dialCode);  // in place of the one before
    number.SetText("");
    number.Focus();
    Type(one.typed);
    number.Unfocus();
    EXPECT_EQ(dialCode.Text() + " " + number.Text(), one.dialled) << one.dialCode << " " << one.typed;
    EXPECT_TRUE(In(page, "BtnSMSCode").Need<engine::Button>().IsInteractable()) << one.typed;
  }
  dialCode.Focus();
  Press("Backspace");
  number.Focus();
  EXPECT_EQ(dialCode.Text(), "86") << "left empty";
}

TEST_F(AccountPanelsTest, TheDialCodeMayBeCorrectedAfterTheNumber) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  auto& dialCode = In(page, "MobileNumberInputFieldController/DialCode").Need<InputField>();
  auto& number = In(page, "MobileNumberInputFieldController/Input").Need<InputField>();
  const struct {
    const char *typed, *first, *then, *dialled;
  } cases[] = {
      {"07 12 34 56", "86", "226", "226 07123456"},
      {"138 0013 8000", "1", "86", "86 13800138000"},
      {"+44 07700 900123", "86", "353", "353 7700900123"},
      {"+992 00 759 2825", "992", "992", "992 007592825"},  // 00 isn't the beginning of another dial code
  };
  for (const auto& one : cases) {
    number.SetText("");
    number.Focus();
    Type(one.typed);
    for (const char* code : {one.first, one.then}) {
      dialCode.Focus();
      Type(code);
      number.Focus();
      number.Unfocus();
    }
    EXPECT_EQ(dialCode.Text() + " " + number.Text(), one.dialled);
  }
}

TEST_F(AccountPanelsTest, APageMayAskForANumberAlone) {
  auto& page = Open<ZMAccountUIPanelEnterMobileNumber>();
  page.OnBtnContinueClicked.Add(
      this, [this](const std::string& dial, const std::string& number) { heard.push_back(dial + " " + number); });
  page.OnBtnTermsOfServiceClicked.Add(this, [this] { heard.emplace_back("terms"); });
  page.OnBtnPrivacyPolicyClicked.Add(this, [this] { heard.emplace_back("policy"); });
  const auto& agreement = In(page, "BtnAgreement").Need<engine::Text>();
  for (const engine::TextLink& link : agreement.Layout().Links()) agreement.onLink(link.id);
  Type("13800138000");
  Press("Return");
  EXPECT_THAT(Heard(), ElementsAre("terms", "policy", "86 13800138000"));
}

TEST_F(AccountPanelsTest, AButtonMayShowAPressInItsOwnWay) {
  const auto& made = engine::Template::Parse(R"({ "Canvas": {}, "children": [
    { "name": "Button", "size": 100, "TouchArea": {}, "Button": {}, "ZMAccountButton": { "buttonPressedEffects": [
        { "targetGraphic": "Icon", "pressedColor": "#ff0000", "disabledColor": "#0000ff", "pressedScale": [0.5, 0.5] } ] },
      "children": [ { "name": "Icon", "Panel": { "touchable": false } } ] } ] })",
                                             "test")
                         ->Make();
  auto& button = made.NeedBelow<ZMAccountButton>();
  button.Initialize();
  world.Frame(0.02);
  const auto& icon = In(button, "Icon").Need<engine::Graphic>();
  const auto shows = [&](engine::Color color, float scale) {
    return icon.Tint() == color && icon.GetTransform().LocalScale().x == scale;
  };
  const glm::vec2 at = engine::Rectangle::Of(button).WorldBox().Center();
  const engine::Color own = icon.Tint(), red(1, 0, 0), blue(0, 0, 1);
  Send({.kind = engine::WindowEvent::Kind::TouchDown, .position = at});
  EXPECT_TRUE(shows(red, 0.5f));
  Send({.kind = engine::WindowEvent::Kind::TouchUp, .position = at});
  EXPECT_TRUE(shows(own, 1));
  button.ToggleInteractable(false);
  Send({.kind = engine::WindowEvent::Kind::TouchDown, .position = at});
  EXPECT_TRUE(shows(blue, 1));
}

TEST_F(AccountPanelsTest, BoxesShowACodeAndSendItOff) {
  auto& page = Open<ZMAccountUIPanelValidateMobileNumberCode>();
  page.SetMobileNumber("+8613800138000");
  EXPECT_EQ(In(page, "DescriptionText").Need<engine::Text>().text,
            "An SMS message with a verification code was sent to the mobile number: +8613800138000");
  page.OnCodeEntered.Add(this, [this](const std::string& code) { heard.push_back(code); });
  const auto shown = [&page] {
    std::string all;
    for (char box = '1'; box <= '6'; ++box) {
      const std::string digit = In(page, std::string("Box") + box + "/Digit").Need<engine::Text>().text;
      all += digit.empty() ? "_" : digit;
    }
    return all;
  };
  Type("48a2");
  EXPECT_EQ(shown(), "482___");
  Press("Left");
  Press("Backspace");
  EXPECT_EQ(shown(), "48____");
  EXPECT_THAT(Heard(), IsEmpty());
  Type("2913");
  EXPECT_THAT(Heard(), ElementsAre("482913"));
  EXPECT_EQ(Focused(), "");
  page.ClearAllText();
  EXPECT_EQ(shown(), "______");
}

TEST_F(AccountPanelsTest, FieldsCleanWhatWasTyped) {
  const struct {
    const char *field, *typed, *atOnce, *ended;
  } cases[] = {
      {R"("ZMAccountUIInputFieldDynamicTitle": {})", "小明 ™😀[1]", "小明 ™😀[1]", "小明 1]"},
      {R"("ZMAccountUIInputFieldDynamicTitle": { "cleanSpecialCharacters": true })", "小明! é_1", "小明é1", "小明é1"},
      {R"("ZMAccountUIInputFieldPassword": {})", "a [b|c", "a[b|c", "a[b|c"},
      {R"("InputField": { "type": "Name" }, "ZMAccountUIInputFieldDynamicTitle": {})", " D’Arcy❤️ ", " D’Arcy ",
       "D’Arcy"},
  };
  for (const auto& one : cases) {
    const std::string json =
        std::string(R"({ "Canvas": {}, "children": [ { "use": "account/parts/Input", )") + one.field + " } ] }";
    const auto& input = *engine::Template::Parse(json, "test")->Make().Children().front();
    input.Need<ZMAccountUIInputField>().Initialize();
    input.Need<InputField>().Focus();
    Type(one.typed);
    EXPECT_EQ(input.Need<InputField>().Text(), one.atOnce);
    input.Need<InputField>().Unfocus();
    EXPECT_EQ(input.Need<InputField>().Text(), one.ended);
  }
}

TEST_F(AccountPanelsTest, OneFieldCanServeAll) {
  const auto& form = engine::Template::Parse(R"({ "Canvas": {}, "ZMAccountUIMultiInputFieldSupport":
      { "enableMultiInputField": true, "inputFieldControllers": ["Phone", "SmsCodeInputFieldController"] }, "children": [
    { "use": "account/parts/PhoneField", "name": "Phone", "anchor": "top" },
    { "use": "account/parts/CodeField", "name": "Code", "anchor": "bottom", "size": [420, 78] },
    { "use": "account/parts/Input", "name": "TmpInputField", "InputField": null, "CorvelInputField": {} } ] })",
                                             "test")
                         ->Make();
  world.Frame(0.02);
  auto& phone = form.Find("Phone/Input")->Need<ZMAccountUIInputField>();
  auto& code = form.Find("Code/SmsCodeInputFieldController/Input")->Need<ZMAccountUIInputField>();
  phone.Initialize();
  code.Initialize();
  phone.OnDeselected.Add(this, [&] { heard.push_back("left " + phone.GetInputFieldText()); });
  form.Need<ZMAccountUIMultiInputFieldSupport>().Initialize();
  const auto tap = [this](const engine::Component& field) {
    const glm::vec2 at = engine::Rectangle::Of(field).WorldBox().Center();
    Send({.kind = engine::WindowEvent::Kind::TouchDown, .position = at});
    Send({.kind = engine::WindowEvent::Kind::TouchUp, .position = at});
  };
  tap(phone);
  Type("1380013800012345678");
  EXPECT_EQ(phone.GetInputFieldText(), "13800138000123456");  // its limit
  tap(code);
  Type("12");
  EXPECT_THAT(Heard(), ElementsAre("left 13800138000123456"));
  EXPECT_EQ(code.GetInputFieldText(), "12");

  const auto isEdited = [&form] { return form.Find("TmpInputField") == nullptr; };  // it lies over another field then
  EXPECT_TRUE(isEdited());
  ZMAccountUIInputFieldKeyboardListener::SetKeyboardHeight(300);
  ZMAccountUIInputFieldKeyboardListener::SetKeyboardHeight(0);
  EXPECT_FALSE(isEdited());
  tap(phone);
  EXPECT_TRUE(isEdited());
  world.RaiseFocus(false);
  EXPECT_FALSE(isEdited());
}

TEST_F(AccountPanelsTest, ThereIsOnePanelOfAClassUntilItIsDestroyed) {
  auto& manager = ZMAccountUIManager::Instance();
  auto& popup = manager.GetPanel<ZMAccountUIGenericPopup>();
  EXPECT_EQ(&manager.GetPanel<ZMAccountUIGenericPopup>(), &popup);
  auto& second = manager.GetNewPanelInstance<ZMAccountUIGenericPopup>();
  EXPECT_NE(&second, &popup);
  EXPECT_EQ(&manager.GetPanel<ZMAccountUIGenericPopup>(), &popup);
  popup.DestroyUIPanel();
  second.DestroyUIPanel();
  EXPECT_FALSE(manager.IsLoadedPanel<ZMAccountUIGenericPopup>());
  LogLines log;
  EXPECT_THROW(manager.GetPanel("ZMAccountUIPanelNone"), engine::MissingReference);
  EXPECT_THAT(log.Take(), Contains(testing::HasSubstr("No panel of type ZMAccountUIPanelNone found")));
}

TEST_F(AccountPanelsTest, APopupTakesKeysFromItsPageAndGoesWithItsButton) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  page.OnBtnCloseClicked.Add(this, [this] { heard.emplace_back("page"); });
  auto& popup = ZMAccountUIManager::Instance().GetPanel<ZMAccountUIGenericPopup>();
  for (int i = 0; i < 2; ++i) {  // the second time replaces the first
    popup.SetGenericPopupConfig({.Title = " ",
                                 .Message = "One\\ntwo",
                                 .ButtonOne = {{"Leave", Bind(this, [this] { heard.emplace_back("leave"); }), true}}});
  }
  popup.Open();
  Type("1");
  Press("Escape");
  EXPECT_THAT(Heard(), IsEmpty());
  EXPECT_EQ(In(page, "MobileNumberInputFieldController/Input").Need<InputField>().Text(), "");
  EXPECT_EQ(In(popup, "Message").Need<engine::Text>().text, "One\ntwo");
  EXPECT_FALSE(In(popup, "Title").IsActive());
  EXPECT_FALSE(In(popup, "ButtonTwo").IsActive());
  In(popup, "ButtonOne").Need<engine::Button>().Click();
  EXPECT_THAT(Heard(), ElementsAre("leave"));
  EXPECT_FALSE(ZMAccountUIManager::Instance().IsLoadedPanel<ZMAccountUIGenericPopup>());
  Press("Escape");
  EXPECT_THAT(Heard(), ElementsAre("page"));
}

TEST_F(AccountPanelsTest, EachMessageOfTheBannerCanBeRead) {
  auto& page = Open<ZMAccountUIPanelMobileAuthentication>();
  const auto& banner = In(page, "ErrorPopupComponent");
  page.ShowErrorPopup("First", "AccB1012");
  world.Run(2);
  page.ShowErrorPopup("Second", "", Bind(this, [this] { heard.emplace_back("closed"); }));
  world.Run(2);
  EXPECT_TRUE(banner.IsActive());
  world.Run(0.4);
  EXPECT_FALSE(banner.IsActive());
  EXPECT_THAT(Heard(), ElementsAre("closed"));
}

TEST_F(AccountPanelsTest, OnlyTheYearOfABirthdayCounts) {
  engine::WallClock::Set(std::chrono::sys_days{std::chrono::year{2016} / 3 / 1} + std::chrono::hours(12));
  EXPECT_EQ(ZMAccountUIUtils::GetAgeFromFakeBirthday("2015-12-31"), "1");
  EXPECT_EQ(ZMAccountUIUtils::GetAgeFromFakeBirthday("soon"), "0");
}

TEST_F(AccountPanelsTest, AChildIsWelcomedBackOnceAtATime) {
  ZMAccountManager::Instance().LogIn({.kidProfileDatas = {{.id = 1, .name = "乐乐"}}}, "token");
  ZMAccountWelcomeBackToast::TryShowToast();
  world.Run(1.8);
  ZMAccountWelcomeBackToast::TryShowToast();
  const auto toasts = [this] { return world.FindAll<ZMAccountWelcomeBackToastUI>(); };
  ASSERT_EQ(toasts().size(), 1u);
  EXPECT_EQ(toasts().front()->welcomeBackText->text, "Welcome Back, 乐乐");
  EXPECT_EQ(engine::Rectangle::Of(*toasts().front()->animationTargetRectTransform).Offset().y, -125);
  world.Run(2);
  EXPECT_THAT(toasts(), IsEmpty());
}

TEST_F(AccountPanelsTest, AChildHearsToFetchAGrownUpUntilOneComes) {
  const auto& player = Base::ZMBaseSFXPlayer::Instance();
  for (const bool isLocalized : {true, false}) {
    ZMAccountLoginGuidance::PlayGuidanceRequiredSFX(isLocalized, Base::ZMBaseLanguage::English, true);
    EXPECT_NE(player.CurrentSoundID, Base::ZMBaseSFXPlayer::EmptySoundID);
    ZMAccountLoginGuidance::StopGuidanceRequiredSFX();
    EXPECT_EQ(player.CurrentSoundID, Base::ZMBaseSFXPlayer::EmptySoundID);
  }
}

TEST_F(AccountPanelsTest, TheWelcomePageHasTheWaysOfTheAccountsKind) {
  const struct {
    int loginType;
    std::vector<std::string> makers;
    std::vector<std::string> shown;
  } cases[] = {
      {ZMAccountData::Email, {"Huawei"}, {"BtnSignUp", "BtnLogin", "BtnSkip"}},
      {ZMAccountData::PhoneNumber, {"Xiaomi", "WeChat"}, {"LoginSignUpButton", "XiaomiAccountButton", "BtnSkip"}},
      {ZMAccountData::None, {}, {"LoginSignUpButton", "BtnSkip"}},
  };
  for (const auto& one : cases) {
    auto& page = ZMAccountUIManager::Instance().GetPanel<ZMAccountUIPanelWelcome>();
    page.ConfigureForLoginType(one.loginType, one.makers);
    page.Open();
    std::vector<std::string> shown;
    for (const auto* button : page.Object().GetAllBelow<engine::Button>()) shown.push_back(button->Object().Name());
    EXPECT_EQ(shown, one.shown);
    page.AccountWelcomeUiButtons->OnBtnSkipClicked.Add(this, [this] { heard.emplace_back("skip"); });
    Press("Escape");
    EXPECT_THAT(Heard(), ElementsAre("skip"));
    page.DestroyUIPanel();
  }
}

}  // namespace
}  // namespace ZM::Account
