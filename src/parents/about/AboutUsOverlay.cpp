#include "parents/about/AboutUsOverlay.h"

#include "common/text/TextTools.h"
#include "engine/assets/Resources.h"
#include "engine/run/Application.h"
#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "parents/centre/ZMMyCenterData.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <cctype>

namespace Inkleaf {

using namespace ZM::Base;

void AboutUsOverlay::Initialize() {
  engine::World::Get().scenes.Keep(Object());
  ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(Object());
  closeButton->onClick.Add(this, &AboutUsOverlay::Hide);
  Object().Need<engine::BackKey>().onPressed.Add(this, &AboutUsOverlay::Hide);
  SetUpPrivacyLabel();

  auto& account = Account::ZMBaseAccountProxyManager::Instance();
  engine::SceneObject& howToDelete = howToDeleteAccountButton->Object();
  howToDelete.SetActive(false);
  if (ZMBase::Instance().RuntimeCoreData().accountInformationData.enabled) {
    if (account.IsAccountModuleOnline()) howToDelete.SetActive(true);
    account.OnAccountModuleOnline.Add(&howToDelete, [&howToDelete] { howToDelete.SetActive(true); });
  }

  appIconRawImage->Object().SetActive(false);
  versionNumberButton->onClick.Add(popup.Get(), &AboutUsVersionInfoPopup::Show);
  versionNumberText->SetText(engine::Application::Version());
  Hide();
}

void AboutUsOverlay::TakeOver(AboutUsOverlay& before) {
  const auto take = [this](auto& card, const auto& shown) {
    card->Object().Destroy();
    card = shown;
    card->Object().SetParent(&Object(), false);
  };
  take(ChinaPrivacyPolicySettingOverlay, before.ChinaPrivacyPolicySettingOverlay);
  take(popup, before.popup);
  if (popup->Object().IsActive()) popup->Show();  // its line breaks depend on the screen's orientation
}

void AboutUsOverlay::Hide() {
  Object().SetActive(false);
  OnOverlayHidden();
}

// The button opens the privacy settings in China, and the privacy policy elsewhere.
void AboutUsOverlay::SetUpPrivacyLabel() {
  if (ZMBaseLanguageManager::Instance().language != ZMBaseLanguage::ChineseSimplified) return;
  const bool isGlobal = ZMBase::Instance().RuntimeCoreData().gameInformationData.region == ZMBaseRegion::Global;
  privacyPolicyButton->Object()
      .GetBelow<engine::Text>(engine::Include::Inactive)
      ->SetText(isGlobal ? "隐私策略" : "隐私设置");
}

void AboutUsOverlay::SetAppIconImage(const std::string& pathInResources) {
  appIconRawImage->Object().SetActive(!IsBlank(pathInResources));
  appIconRawImage->SetPicture(engine::Resources::Load<engine::VectorPicture>(pathInResources));
}

void AboutUsVersionInfoPopup::OnCreated() {
  title->SetText(engine::Application::Version());
  for (auto* button : Object().GetAllBelow<engine::Button>(engine::Include::Inactive)) {
    button->onClick.Add(this, &AboutUsVersionInfoPopup::Hide);
  }
}

void AboutUsVersionInfoPopup::Show() {
  Object().SetActive(true);
  content->SetText(Versions());
}

std::string AboutUsVersionInfoPopup::Identifier(std::string_view moduleKey) {
  if (moduleKey.starts_with("ZM")) moduleKey.remove_prefix(2);
  std::string letters;
  for (const char c : moduleKey) {
    if (std::isupper(static_cast<unsigned char>(c)) || std::isdigit(static_cast<unsigned char>(c))) letters += c;
  }
  return letters.size() > 1 ? letters : std::string(moduleKey.substr(0, 3));
}

std::string AboutUsVersionInfoPopup::Versions() {
  const ZMBaseRuntimeCoreData& runtime = ZMBase::Instance().RuntimeCoreData();
  std::string text =
      fmt::format("Platform - {}  |  UV - {}  |  RM - {}  |  Base - {}\n\n", runtime.buildInformationData.platform,
                  runtime.buildInformationData.engineVersion, runtime.gameInformationData.reviewMode ? 'T' : 'F',
                  runtime.baseInformationData.version);
  const bool isLandscape = ZMBaseOrientationController::Instance().IsLandscape();
  const std::string_view separator = isLandscape ? " <size=45><color=#A2A2A2>| " : "\n<size=45><color=#A2A2A2>";
  for (const ModuleInformationData* module : runtime.GetModuleInformationData()) {
    if (!module->enabled) continue;
    text += fmt::format("{} - {}{}{}</color></size>\n\n", Identifier(module->ModuleKey()), module->version, separator,
                        IsBlank(module->cmsDataVersion) ? "-----" : module->cmsDataVersion);
  }
  return text;
}

}  // namespace Inkleaf
