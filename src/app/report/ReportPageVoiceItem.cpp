#include "app/report/ReportPageVoiceItem.h"

#include "account/ZMAccount.h"
#include "common/log/LKLogger.h"
#include "content/cache/LKFileCache.h"
#include "engine/files/Files.h"
#include "engine/web/WebClient.h"
#include "framework/utilities/ZMBaseUIS.h"

#include <fmt/format.h>

namespace Inkleaf {

using ::LK::Core::LKFileCache;
using ::LK::Core::LKFileType;

namespace {

constexpr std::string_view kOnDevice = "file:///";

bool IsSignedIn() { return ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn(); }

}  // namespace

void ReportPageVoiceItem::UpdateVisual(const ::LK::Core::LKReportExerciseData& exercise) {
  question->SetText(exercise.question);
  url = exercise.voiceUrl;
  loadVoiceRoutine.Stop();
  currentAudioClip.reset();
  voiceText->SetText(url.empty() ? "语音数据同步失败" : "加载中...");
  if (!url.empty()) loadVoiceRoutine = Start(LoadVoice());
}

std::string ReportPageVoiceItem::GetVoiceName() const {
  const std::string name = std::filesystem::path(url.substr(0, url.find('?'))).stem();
  return IsSignedIn() ? fmt::format("{}_{}", ZM::Account::ZMAccount::ActiveKidId(), name) : name;
}

engine::Routine ReportPageVoiceItem::LoadVoice() {
  if (IsSignedIn() && LKFileCache::Instance().HasFileCache(LKFileType::Audio, GetVoiceName())) {
    const engine::TaskSource<std::shared_ptr<engine::AudioClip>> cached;
    LKFileCache::Instance().ReadAudioFromCache(GetVoiceName(),
                                               Bind(this, [cached](const auto& clip) { cached.Finish(clip); }));
    currentAudioClip = co_await cached.GetTask();
  }
  while (!currentAudioClip) {
    co_await Download();
    if (currentAudioClip) break;
    voiceText->SetText("重试中...");
    co_await engine::Seconds(1);
  }
  voiceText->SetText("点击播放");
}

engine::Routine ReportPageVoiceItem::Download() {
  // Only the local report of a guest may refer to a file on the device.
  if (!IsSignedIn() && url.starts_with(kOnDevice)) {
    const auto bytes =
        co_await engine::InBackground([file = url.substr(kOnDevice.size())] { return engine::Files::ReadBytes(file); });
    if (bytes) Take(*bytes);
    co_return;
  }
  auto request = engine::WebRequest::Get(url);
  // The family's backend requires the token for a recording. Never send it to another server.
  const auto backend = ZM::Base::ZMBaseUIS::GetUrlBasedOnAccountType();
  if (IsSignedIn() && backend && !backend->empty() && url.starts_with(*backend + "/")) {
    request.headers = {{"Authorization", ZM::Account::ZMAccountManager::Instance().GetAccountToken()}};
  }
  const auto answer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(std::move(request)));
  co_await answer->Ended();
  const std::vector<std::uint8_t> bytes(answer->Text().begin(), answer->Text().end());
  if (!answer->Error().empty()) {
    LKLogger::Log(fmt::format("Error occurred while reading a voice from url.\n Url: {}\n Error returned: {}",
                              engine::AddressForLog(url), answer->Error()));
  } else if (Take(bytes)) {
    LKFileCache::Instance().CacheFile(LKFileType::Audio, GetVoiceName(), bytes);
  }
}

bool ReportPageVoiceItem::Take(std::span<const std::uint8_t> bytes) {
  try {
    const auto sound = std::as_bytes(bytes);
    currentAudioClip = engine::AudioClip::FromBytes("of a report", {sound.begin(), sound.end()});
  } catch (const std::runtime_error& error) {
    LKLogger::Log(error.what());
  }
  return currentAudioClip != nullptr;
}

void ReportPageVoiceItem::OnVoiceTouch() {
  if (currentAudioClip) OnVoiceMessagePressed(currentAudioClip);
}

}  // namespace Inkleaf
