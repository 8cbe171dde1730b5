#pragma once

#include "engine/base/Ref.h"
#include "framework/modules/IServiceImplementer.h"
#include "parents/about/AboutUsOverlay.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {

/// The parents' centre's service "About us", with the legal pages. The backend provides their addresses, which are
/// stored on the device.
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
  /// Opens the application's page in the device's store, or else the address. Returns whether one of them could be
  /// opened.
  static bool TryOpenAppPageInStore(const std::string& appReviewURL, const std::string& platformAppStorePackageName);
};

}  // namespace Inkleaf
