#pragma once

#include "engine/base/Ref.h"
#include "framework/modules/IServiceImplementer.h"
#include "parents/about/AboutUsOverlay.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {

/// Who made this, and the legal pages. The backend names their addresses, and the device remembers them.
class ZMMyCenterAboutUsSubService : public engine::Owner,
                                    public ZM::Base::IServiceImplementer,
                                    public ZM::Base::IZMMyCenterSubService {
 public:
  std::string ServiceName() const override { return "AboutUs"; }
  int ServiceOrder() const override { return 10; }
  bool IsShowing() const override { return isShowing; }

  void Launch();
  void ApplyBackendData(const ZMMyCenterAboutData& data);

 private:
  void MakeOverlay();
  void Open();
  void HandleHidden();
  void HandleAllServicesDisabled();
  void OpenPageInWebView(const std::string& url, const char* urlType, const std::string& defaultUrl);
  void OpenPrivacy();

  ZMMyCenterAboutData aboutData;
  engine::Ref<AboutUsOverlay> overlay;
  std::string overlayTemplate;
  bool isShowing = false, backendDataReceived = false, multiTouchStateWhenOpened = true;
};

struct AboutUsAppReviewHelper {
  /// In the device's own store, or by the address. Whether there was something to open.
  static bool TryOpenAppPageInStore(const std::string& appReviewURL, const std::string& platformAppStorePackageName);
};

}  // namespace Inkleaf
