#include "ui-services/popups/ZMGenericPopupManager.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMGenericPopupCustomUIConfig.h"
#include "ui-services/popups/ZMGenericPopupUI.h"

#include <algorithm>

namespace ZM::Base::GenericPopup {
namespace {

ZMGenericPopupUI& MakeView(bool isScalable) {
  const auto custom =
      engine::Resources::Load<ZMGenericPopupCustomUIConfig>("ZMGenericPopup/ZMGenericPopupCustomUIConfig");
  if (custom && !custom->CustomGenericPopupTemplate.empty()) {
    const std::string& name = custom->CustomGenericPopupTemplate;
    const auto own = engine::Resources::Load<engine::Template>(name);
    if (own && own->Prototype().Get<ZMGenericPopupUI>()) return own->Make().Need<ZMGenericPopupUI>();
    engine::log::Write(engine::Severity::Error, "There is no template " + name + " with a ZMGenericPopupUI",
                       custom.Path());
  }
  return engine::Make<ZMGenericPopupUI>(isScalable ? "ZMGenericPopup" : "ZMGenericPopupFixedSize");
}

}  // namespace

ZMGenericPopupManager& ZMGenericPopupManager::Instance() { return engine::World::Get().Part<ZMGenericPopupManager>(); }

std::int64_t ZMGenericPopupManager::ShowPopup(ZMGenericPopupConfiguration configuration, CloseCallback closeCallback,
                                              engine::Callback<> showCallback, HrefCallback hrefTextTappedCallback) {
  const auto setUp = [configuration](ZMGenericPopupUI& ui) {
    ui.SetupPopupAndShow(configuration);
    ui.SetHeaderIcon(configuration.HeaderIcon);
  };
  return Instance().Add({configuration.PopupID(), setUp, configuration.IsScalable, std::move(showCallback),
                         std::move(closeCallback), std::move(hrefTextTappedCallback)});
}

std::int64_t ZMGenericPopupManager::ShowPopup(ZMGenericPopupCustomConfiguration configuration,
                                              CloseCallback closeCallback, engine::Callback<> showCallback,
                                              HrefCallback hrefTextTappedCallback) {
  const auto setUp = [configuration](ZMGenericPopupUI& ui) {
    ui.SetupPopupAndShow(configuration);
    ui.SetCustomHeaderIcon(configuration.CustomHeaderIconResourcesPath);
  };
  return Instance().Add({configuration.PopupID(), setUp, configuration.IsScalable, std::move(showCallback),
                         std::move(closeCallback), std::move(hrefTextTappedCallback)});
}

bool ZMGenericPopupManager::IsShowing() { return !Instance().popups.empty(); }
void ZMGenericPopupManager::ClosePopup(std::int64_t popupId) { Instance().Close(popupId); }

std::int64_t ZMGenericPopupManager::Add(PendingPopupData popup) {
  const std::int64_t id = popup.id;
  popups.push_back(std::move(popup));
  if (popups.size() == 1) ShowFirst();
  return id;
}

void ZMGenericPopupManager::ShowFirst() {
  const PendingPopupData popup = popups.front();
  _genericPopupUI = &MakeView(popup.isScalable);
  engine::World::Get().scenes.Keep(_genericPopupUI->Object());
  _genericPopupUI->OnPopupButtonOneTapped.Add(this, &ZMGenericPopupManager::OnButtonTapped);
  _genericPopupUI->OnHrefTextTapped.Add(popup.OnHrefTextTappedCallback);
  popup.setUp(*_genericPopupUI);
  popup.OnShowCallback();
}

void ZMGenericPopupManager::OnButtonTapped(bool isMainButton) {
  if (popups.empty()) return;
  // Stores the popup's id first, because the callback may close this popup or show others.
  const std::int64_t tapped = popups.front().id;
  const CloseCallback callback = popups.front().OnCloseCallback;
  engine::Guarded(this, [&] { callback(isMainButton); });
  Close(tapped);
}

void ZMGenericPopupManager::Close(std::int64_t popupId) {
  const auto found = std::ranges::find(popups, popupId, &PendingPopupData::id);
  if (found == popups.end()) return;
  const bool onScreen = found == popups.begin();
  popups.erase(found);
  if (!onScreen) return;
  if (_genericPopupUI) _genericPopupUI->Dispose();
  if (!popups.empty()) ShowFirst();
}

}  // namespace ZM::Base::GenericPopup
