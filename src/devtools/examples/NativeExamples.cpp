/*
 * Tries out the platform's dialogs, web pages and deep links. The dialogs take their texts from
 * input fields and a toggle; their answers come back through callbacks bound to the component,
 * which write them to the response field. Separately, a routine started at the beginning keeps
 * showing the state of cellular data.
 */
#include "devtools/examples/NativeExamples.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/native/NativeObject.h"
#include "engine/web/WebRequest.h"
#include "framework/deeplinks/ZMDeepLinker.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "framework/web/ZMReachability.h"
#include "ui-services/native/ZMNativePopup.h"
#include "ui-services/webview/ZMBaseWebView.h"

#include <filesystem>

namespace Inkleaf {

using ZM::Base::ZMReachability;
using namespace ZM::Base::WebView;
using namespace ZM::NativeUtilities;

// The device's dialogs.

void ZMNativeUtilityDemo::OnStarted() {
  ZMReachability::Initialize();
  Start(ShowCellularDataState());
}

engine::Routine ZMNativeUtilityDemo::ShowCellularDataState() {
  // Indexed by the number of the enum value, so the order has to follow the enum: the value 1
  // shows "Restricted".
  constexpr const char* kNames[] = {"Unknown", "Restricted", "Unrestricted"};
  for (;;) {
    co_await engine::Seconds(1);
    cellularDataStateField->SetText(std::string("CellularDataState: ") +
                                    kNames[static_cast<int>(ZMReachability::GetCellularDataState())]);
  }
}

void ZMNativeUtilityDemo::ShowActionSheet() {
  const auto amount = ReadInteger(amountField->Text());
  // A text that gives no number, or a number below 1, opens no sheet.
  if (!amount || *amount < 1) return;
  std::vector<std::string> options;
  // At most 20 options: 3 gives "Option 0" to "Option 2", and 50 stops at "Option 19".
  for (int i = 0; i < std::min(*amount, 20); ++i) options.push_back(fmt::format("Option {}", i));
  // The callback keeps its own copy of the options, because the local list ends with this method
  // and the answer may come later. An index outside the list counts as cancelled: with three
  // options, 0 to 2 are choices, while -1 or 3 are not.
  ZMNativeActionSheet::ShowActionSheet(
      titleField->Text(), messageField->Text(), cancelToggle->IsOn() ? "Cancel" : "", options,
      Bind(this, [this, options](int index) {
        const bool isChosen = index >= 0 && index < std::ssize(options);
        userResponseField->SetText(isChosen ? "User selected: " + options[index] : "User cancelled");
      }));
}

void ZMNativeUtilityDemo::ShowPopup() {
  if (amountField->Text().empty()) return;
  // Here the index isn't a place in a list: 0 means cancelled, and any other number means
  // accepted.
  ZMNativePopup::ShowPopup(
      titleField->Text(), messageField->Text(), "ok", cancelToggle->IsOn() ? "Cancel" : "",
      Bind(this, [this](int index) { userResponseField->SetText(index != 0 ? "User Accepted" : "User Cancelled"); }));
}

void ZMNativeUtilityDemo::ShowImagePicker() {
  const engine::NativeAnswer picked = Bind(this, [this](const std::string& path) {
    // Without a path there is nothing to report, so the previous response stays on the screen.
    if (path.empty()) return;
    // Only the file name, because the path contains the user's name.
    const std::string selected = "Selected image : " + std::filesystem::path(path).filename().string();
    LKLogger::Log(selected);
    userResponseField->SetText(selected);
  });
  engine::NativeObject::Class("com.zumoko.nativemedia.MediaPicker").Call("PickPicture", picked);
}

// Web pages.

namespace {

// Holds what the three methods below have in common, so that they differ only in the orientation.
void OpenTerms(WebViewOrientation orientation) {
  ZMBaseWebView::OpenCustomizedWebView(ZM::Base::ZMPrivacyPolicyDataHelper::TermsLinkURL(),
                                       {.webViewOrientation = orientation});
}

}  // namespace

void WebViewOrientationExample::OpenWebViewFollowApp() { OpenTerms(WebViewOrientation::FollowApp); }
void WebViewOrientationExample::OpenWebViewLandscape() { OpenTerms(WebViewOrientation::Landscape); }
void WebViewOrientationExample::OpenWebViewPortrait() { OpenTerms(WebViewOrientation::Portrait); }

// Deep links.

void ZMDeepLinkerTestAccessPoint::OnAccessPointTriggered() {
  // Without the query, which may contain a secret.
  LKLogger::Log("OnAccessPointTriggered: TestAccessPoint " +
                engine::AddressForLog(engine::Preferences::Text(ZM::Base::ZMDeepLinker::AccessPointURLKey)));
}

}  // namespace Inkleaf
