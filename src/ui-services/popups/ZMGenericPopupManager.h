#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Ref.h"
#include "ui-services/popups/ZMGenericPopupConfiguration.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <string>

namespace ZM::Base::GenericPopup {

class ZMGenericPopupUI;

/// Shows one popup after the other:
///
///     ZMGenericPopupManager::ShowPopup({"Try again?", "Yes", "No", HeaderIcons::Zumo_Smile}, Bind(this,
///     &Page::OnAnswer));
///
/// The close callback gets true for the main button, the right one.
class ZMGenericPopupManager : public engine::Owner {
 public:
  using CloseCallback = engine::Callback<bool>;
  using HrefCallback = engine::Callback<const std::string&>;

  static std::int64_t ShowPopup(ZMGenericPopupConfiguration configuration, CloseCallback closeCallback = {},
                                engine::Callback<> showCallback = {}, HrefCallback hrefTextTappedCallback = {});
  static std::int64_t ShowPopup(ZMGenericPopupCustomConfiguration configuration, CloseCallback closeCallback = {},
                                engine::Callback<> showCallback = {}, HrefCallback hrefTextTappedCallback = {});
  static bool IsShowing();
  /// Closes a popup, or removes one that is still waiting, without calling its callbacks.
  static void ClosePopup(std::int64_t popupId);

 private:
  struct PendingPopupData {
    std::int64_t id = 0;
    std::function<void(ZMGenericPopupUI&)> setUp;
    bool isScalable = true;
    engine::Callback<> OnShowCallback;
    CloseCallback OnCloseCallback;
    HrefCallback OnHrefTextTappedCallback;
  };

  static ZMGenericPopupManager& Instance();
  std::int64_t Add(PendingPopupData popup);
  void ShowFirst();
  void Close(std::int64_t popupId);
  void OnButtonTapped(bool isMainButton);

  std::deque<PendingPopupData> popups;  // the first one is on the screen
  engine::Ref<ZMGenericPopupUI> _genericPopupUI;
};

}  // namespace ZM::Base::GenericPopup
