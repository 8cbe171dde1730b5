#include "engine/fields/RegisterClass.h"
#include "ui-services/native/NativeListeners.h"
#include "ui-services/native/ZMBaseNativeSharing.h"
#include "ui-services/native/ZMMyCenterUtils.h"
#include "ui-services/permissions/ZMPermissionsModuleVersionInformation.h"
#include "ui-services/popups/ZMBasePopupsProxy.h"
#include "ui-services/popups/ZMGenericPopupCustomUIConfig.h"
#include "ui-services/popups/ZMGenericPopupUI.h"
#include "ui-services/popups/ZMLoadingPopup.h"
#include "ui-services/screen/ZMSafeAreaScaler.h"
#include "ui-services/text/Gloss.h"
#include "ui-services/text/ZMCustomGridLayoutGroup.h"
#include "ui-services/webview/PrivacyPagesInWebView.h"

void RegisterUiServices() {
  using namespace ZM::Base;
  engine::RegisterClasses<ZMPermissionsModuleVersionInformation, WebView::PrivacyPagesInWebView>();
  engine::RegisterClasses<
      Inkleaf::Gloss, Inkleaf::ZMMyCenterUtils_GenericNativeCallbackHandler, UIClickableText, ZMCustomGridLayoutGroup,
      ZMSafeAreaScaler, ZMSetCanvasBoundsIPhoneX, GenericPopup::ZMBasePopupsProxy, GenericPopup::ZMGenericPopupUI,
      GenericPopup::ZMGenericPopupCustomUIConfig, Utilities::ZMLoadingPopupController, Utilities::UILoadingAnimation,
      NativeSharing::ZMBaseNativeSharing, ZM::NativeUtilities::ZMNativeActionSheetCallbackListener>();
}
