#pragma once

#include "engine/base/Owner.h"
#include "framework/modules/IServiceImplementer.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {

/// The parents' centre's service that opens the help page.
class ZMMyCenterSupportSubService : public engine::Owner,
                                    public ZM::Base::IServiceImplementer,
                                    public ZM::Base::IZMMyCenterSubService {
 public:
  std::string ServiceName() const override { return "Support"; }
  int ServiceOrder() const override { return 40; }
  bool IsShowing() const override { return webView >= 0; }

  void Launch();
  void ApplyBackendData(const ZMMyCenterSupportData& data) { supportData = data; }

 private:
  void OpenPage();
  void HandleWebViewClosed(int id);

  ZMMyCenterSupportData supportData;
  int webView = -1;  // the id of the web view with the page, or -1
};

}  // namespace Inkleaf
