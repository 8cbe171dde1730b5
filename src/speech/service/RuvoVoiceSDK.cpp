#include "speech/service/RuvoVoiceSDK.h"

#include "analytics/LKAnalytics.h"
#include "engine/scene/World.h"
#include "speech/service/RuvoVoiceAndroid.h"
#include "speech/service/RuvoVoiceManager.h"

#include <charconv>

namespace ZM::RuvoVoice {

RuvoVoiceSDK& RuvoVoiceSDK::Instance() { return engine::World::Get().Persistent<RuvoVoiceAndroid>("RuvoVoiceSDK"); }

void RuvoVoiceSDK::FakeUnload() {
  if (!RuvoVoiceManager::Instance().HasPermissions()) return;
  Instance().StartEvaluation("1", false, false);
  Instance().StopEvaluation();
}

void RuvoVoiceSDK::OnSDKInitializedFailed(const std::string& errorCode) {
  Inkleaf::LKAnalytics::LogRuvoVoiceSDKFail(errorCode);
}

void RuvoVoiceSDK::OnSDKEvalAsrPartialResults(const std::string& json) {
  if (unanswered <= 1) OnEvalAsrPartialResults(json);
}

void RuvoVoiceSDK::OnSDKEvalAsrFinalResults(const std::string& json) {
  unanswered = std::max(unanswered - 1, 0);
  if (unanswered == 0) OnEvalAsrFinalResults(json);
}

void RuvoVoiceSDK::OnSDKEvalAsrUpdateVolume(const std::string& volume) {
  int value = 0;
  const char* end = volume.data() + volume.size();
  const auto read = std::from_chars(volume.data(), end, value);
  if (read.ec == std::errc() && read.ptr == end) OnEvalAstUpdateVolume(value);
}

}  // namespace ZM::RuvoVoice
