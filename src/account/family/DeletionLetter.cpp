#include "account/family/DeletionLetter.h"

#include "account/family/ZMAccountManager.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/native/Credentials.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace ZM::Account {
namespace {

constexpr const char* kKey = "ZMAccountDeletionLetter";
constexpr std::int64_t kLongestLife = 86'400;  // seconds; the link in a letter is never valid for longer

std::int64_t Now() { return std::chrono::system_clock::to_time_t(engine::WallClock::Now()); }

}  // namespace

DeletionLetter& DeletionLetter::Get() { return engine::World::Get().Part<DeletionLetter>(); }

void DeletionLetter::Initialize() {
  if (const std::string text = engine::Preferences::Text(kKey); !text.empty()) engine::ReadRecord(awaited, text);
  // The parent may have opened the letter on the page that has just closed.
  Base::WebView::ZMBaseWebView::OnWebViewClosed().Add(this, [this](int) { Ask(); });
  engine::World::Get().onFocus.Add(this, [this](bool isFocused) {
    if (isFocused) Ask();
  });
}

bool DeletionLetter::Await(const UserProfileDataBackend& family, const std::string& token) {
  Awaited next = {.family = {.id = family.id}, .sentAt = Now()};
  for (const KidProfileData& kid : family.kidProfileDatas) next.family.kidProfileDatas.push_back({.id = kid.id});
  engine::Preferences::SetText(kKey, engine::WriteRecord(next));
  if (!engine::Credentials::Set(kKey, token) || !engine::Preferences::Save()) {
    Forget();
    return false;
  }
  awaited = std::move(next);
  return true;
}

void DeletionLetter::Forget() {
  awaited = {};
  engine::Preferences::Delete(kKey);
  engine::Credentials::Delete(kKey);
}

void DeletionLetter::Ask() {
  if (awaited.family.id.empty()) return;
  const std::string token = engine::Credentials::Get(kKey).value_or("");
  if (token.empty()) return;  // the store is locked
  ZMAccountAPIRequest::Send(AccountCall::Of(ZMAccountAPICallType::RefreshUserProfileInformation),
                            Base::ZMBaseRegion::Global, {{"bundleId", engine::Application::BundleIdentifier()}}, token,
                            Bind(this, [this, asked = awaited.family.id](const auto& answer, const std::string&) {
                              if (asked == awaited.family.id) HandleAnswer(answer.code);
                            }));
}

bool DeletionLetter::MayStillBeUsed() {
  const std::int64_t age = Now() - awaited.sentAt;
  if (age >= 0 && age < kLongestLife) return true;
  if (std::exchange(awaited.isCountedAnew, true)) return false;
  awaited.sentAt = Now();  // the device's date may have been wrong when the letter was sent
  engine::Preferences::SetText(kKey, engine::WriteRecord(awaited));
  return true;
}

void DeletionLetter::HandleAnswer(int code) {
  if (!IsRefusedToken(code) && (code != Success || MayStillBeUsed())) return;
  if (code == UserAlreadyDeactivated) ZMAccountManager::Instance().OnAccountDeleted(awaited.family);
  Forget();  // as the last step, so that the next start repeats this if the run ends before
}

}  // namespace ZM::Account

ENGINE_RECORD(ZM::Account::DeletionLetter::Awaited)
