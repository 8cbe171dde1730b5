#include "wechat/referral/LKMonthlySharing.h"

#include "common/log/LKLogger.h"
#include "engine/base/Base64.h"
#include "engine/drawing/ImageFile.h"
#include "engine/files/Files.h"
#include "engine/native/NativeObject.h"
#include "engine/page/WebPage.h"
#include "engine/routine/Background.h"
#include "engine/run/Application.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/web/ZMWebRequestUtils.h"
#include "ui-services/native/ZMNativePopup.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "wechat/referral/ZMReferral2.h"

namespace Inkleaf {

using namespace ZM::Base;
using WebView::ZMBaseWebView;

namespace {

constexpr auto kPicker = "com.zumoko.nativemedia.MediaPicker";

/// Interpolates between the four pixels around a position, weighted by distance and alpha.
void Sample(const engine::Texture& from, glm::vec2 at, std::uint8_t* to) {
  const glm::ivec2 most = from.Size() - 1;
  const glm::ivec2 first = glm::clamp(glm::ivec2(glm::floor(at)), glm::ivec2(0), most);
  const glm::vec2 part = glm::clamp(at - glm::vec2(first), 0.f, 1.f);
  const std::uint8_t* bytes = from.Bytes().data();
  float sums[3] = {}, alpha = 0;
  for (int corner = 0; corner < 4; ++corner) {
    const glm::ivec2 step(corner & 1, corner >> 1), place = glm::min(first + step, most);
    const float weight = (step.x ? part.x : 1 - part.x) * (step.y ? part.y : 1 - part.y);
    const std::uint8_t* pixel = bytes + 4 * (static_cast<std::size_t>(place.y) * from.Size().x + place.x);
    for (int i = 0; i < 3; ++i) sums[i] += weight * static_cast<float>(pixel[i] * pixel[3]);
    alpha += weight * pixel[3];
  }
  for (int i = 0; i < 3; ++i) to[i] = static_cast<std::uint8_t>(sums[i] / std::max(alpha, 1.f) + 0.5f);
  to[3] = static_cast<std::uint8_t>(alpha + 0.5f);
}

engine::Texture Resized(const engine::Texture& from, glm::ivec2 size) {
  std::vector<std::uint8_t> pixels(std::size_t(4) * size.x * size.y);
  const glm::vec2 step = glm::vec2(from.Size()) / glm::vec2(size);
  for (int y = 0; y < size.y; ++y) {
    for (int x = 0; x < size.x; ++x) {
      Sample(from, (glm::vec2(x, y) + 0.5f) * step - 0.5f, &pixels[std::size_t(4) * (std::size_t(y) * size.x + x)]);
    }
  }
  engine::Texture small(size);
  small.SetBytes(pixels);
  return small;
}

std::string ScriptFor(const std::string& path) {
  auto file = engine::Files::ReadBytes(path);
  if (!file) return {};
  const auto picture = LKMonthlySharing::ResizeTexture(std::move(*file));
  return fmt::format("notify2H5('image=data:image/png;base64,{}')",
                     engine::ToBase64({reinterpret_cast<const char*>(picture.data()), picture.size()}));
}

}  // namespace

LKMonthlySharing::Bytes LKMonthlySharing::ResizeTexture(Bytes file, int maxSize) {
  const glm::ivec2 size = engine::ImageFile::Open(file)->Size();
  const float ratio = static_cast<float>(maxSize) / static_cast<float>(std::max(size.x, size.y));
  if (ratio >= 1) return file;
  int shrink = 1;  // halves the picture first, so that all pixels contribute
  while (shrink < 8 && std::max(size.x, size.y) / (shrink * 2) >= maxSize) shrink *= 2;
  const glm::ivec2 small(ratio * static_cast<float>(size.x), ratio * static_cast<float>(size.y));
  return engine::ImageFile::EncodePng(Resized(engine::ImageFile::Decode(file, shrink), glm::max(small, glm::ivec2(1))));
}

void LKMonthlySharing::OpenWebPage() {
  if (monthlySharingUrl.empty())
    monthlySharingUrl = ZMReferral2::Instance().TryGetReferralMonthlySharingUrl().value_or("");
  if (monthlySharingUrl.empty()) return;
  engine::WebFields parameters = {ZMReferralWebViewController::Facts().front()};
  if (engine::WebPage::IsOurs(monthlySharingUrl)) {
    parameters.emplace_back("zmtoken", ZM::Base::Account::ZMBaseAccountProxyManager::Instance().GetAccountToken());
  }
  const int id = ZMBaseWebView::OpenCustomizedWebView(
      ZMWebRequestUtils::AddParametersToUrl(monthlySharingUrl, parameters),
      {.webViewOrientation = WebView::WebViewOrientation::Portrait,
       .showLoadingIndicator = false,
       .toolbarColorConfig = {{.toolbarTextColor = {0.21f, 0.21f, 0.21f}, .toolbarBackgroundColor = {1, 1, 1}}}});
  if (id < 0) return;
  ZMBaseWebView::OnWebViewMessageReceived().Add(this, &LKMonthlySharing::HandleMessage);
  ZMBaseWebView::OnWebViewClosed().Add(this, [this](int) {
    ZMBaseWebView::OnWebViewMessageReceived().RemoveAllOf(this);
    ZMBaseWebView::OnWebViewClosed().RemoveAllOf(this);
  });
}

void LKMonthlySharing::HandleMessage(const std::string& rawMessage, const std::string& messagePath,
                                     const WebView::MessageArguments&) {
  LKLogger::Log("Received WebView Message: " + engine::AddressForLog(rawMessage));
  if (messagePath.find("permission") == std::string::npos) return;
  askingPage = ZMBaseWebView::CurrentWebViewID();
  ZM::NativeUtilities::ZMNativeActionSheet::ShowActionSheet("", "", "取消", {"照片", "相机"},
                                                            Bind(this, &LKMonthlySharing::HandleOrigin));
}

void LKMonthlySharing::HandleOrigin(int index) {
  if (askingPage != ZMBaseWebView::CurrentWebViewID()) return;
  cachedOrientation = DeviceOrientation::Current();
  if (index == 0) TryOpenPhotoLibrary();
  if (index == 1) TryOpenCamera();
}

void LKMonthlySharing::TryOpenPhotoLibrary() {
  const bool isIOS = engine::Application::Platform() == engine::RunPlatform::IOS;
  HandlePermissionCheck(isIOS ? ZMPermissionType::IOSPhotoLibrary : ZMPermissionType::AndroidReadExternalStorage,
                        &LKMonthlySharing::TryOpenPhotoLibrary);
}
void LKMonthlySharing::TryOpenCamera() {
  HandlePermissionCheck(ZMPermissionType::Camera, &LKMonthlySharing::TryOpenCamera);
}

void LKMonthlySharing::HandlePermissionCheck(const char* permission, void (LKMonthlySharing::*action)()) {
  ZMPermissionHandler* permissions = ZMPermissionHandler::Instance();
  if (!permissions) return;
  const ZMPermissionData data{permission};
  const engine::NativeAnswer picked = Bind(this, [this](const std::string& path) { OnMediaSelected(path); });
  if (permissions->HasPermission(data)) {
    const auto picker = engine::NativeObject::Class(kPicker);
    return data.permissionType == ZMPermissionType::Camera ? picker.Call("TakePicture", kMaxSize, picked)
                                                           : picker.Call("PickPicture", picked);
  }
  if (!permissions->CanRequestPermission(data)) return permissions->ShowSettingsPopup(permission, {}, true);
  StopAskingForPermission();
  permissions->OnPermissionRequestAuthorized.Add(this, [this, data, action](const std::string& type) {
    if (type != data.permissionType) return;
    StopAskingForPermission();
    (this->*action)();
  });
  permissions->OnPermissionRequestDenied.Add(this, [this](const std::string&) { StopAskingForPermission(); });
  permissions->RequestPermission(ZMPermissionRequestData(permission, ShowRationaleType::IfRequired, "", true));
}

void LKMonthlySharing::StopAskingForPermission() {
  ZMPermissionHandler::Instance()->OnPermissionRequestAuthorized.RemoveAllOf(this);
  ZMPermissionHandler::Instance()->OnPermissionRequestDenied.RemoveAllOf(this);
}

void LKMonthlySharing::OnMediaSelected(const std::string& path) {
  // the page was closed, so its orientation needn't be restored
  if (askingPage != ZMBaseWebView::CurrentWebViewID()) return;
  if (DeviceOrientation::Current() != cachedOrientation) {
    ZMBaseOrientationController::Instance().ChangeOrientation(cachedOrientation);
  }
  if (path.empty()) return;
  Prepare(path, Bind(this, [page = askingPage](const std::string& script) {
            if (script.empty()) return LKLogger::LogError("The picture can't be read.");
            if (page != ZMBaseWebView::CurrentWebViewID()) return;  // another page may be open by now
            ZMBaseWebView::AddJavaScript(
                "function notify2H5(msg) {const event = new CustomEvent('AppNotify', {detail: msg,});"
                "window.dispatchEvent(event);}");
            ZMBaseWebView::EvaluateJavaScript(
                script, +[](const WebView::ZMBaseWebViewJavaScriptPayload& result) {
                  LKLogger::Log(fmt::format("{} {} {}", result.identifier, result.resultCode, result.data));
                });
          }));
}

void LKMonthlySharing::Prepare(const std::string& path, engine::Callback<const std::string&> onPrepared) {
  engine::RunInBackground([path] { return ScriptFor(path); },
                          [onPrepared](const std::string& script) { onPrepared(script); });
}

}  // namespace Inkleaf
