#pragma once

#include "engine/base/Ref.h"
#include "framework/modules/IServiceImplementer.h"
#include "parents/settings/LKSettingOverlay.h"

namespace Inkleaf {

/// The parents' centre's service that opens LKSettingOverlay.
class LKMyCenterSettingService : public engine::Owner,
                                 public ZM::Base::IServiceImplementer,
                                 public ZM::Base::IZMMyCenterSubService {
 public:
  /// Adds the service's button. Only the first call has an effect.
  static void TryAddServiceToMyCenter();

  std::string ServiceName() const override { return "LKMyCenterSettingService"; }
  int ServiceOrder() const override { return 2'147'483'646; }  // the last but one
  bool IsShowing() const override { return isShowing; }

 private:
  void Initialize();
  void Open();
  void HandleOverlayHidden();

  engine::Ref<LKSettingOverlay> overlay;
  bool isShowing = false;
};

}  // namespace Inkleaf
