#include "speech/service/RuvoVoiceManager.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "engine/base/Utf8.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "speech/service/RuvoVoiceLogger.h"
#include "speech/service/RuvoVoiceSDK.h"
#include "ui-services/permissions/ZMPermissionHandler.h"

#include <cmath>

namespace ZM::RuvoVoice {

using engine::Callback;
using engine::World;
using Inkleaf::ZMPermissionHandler;
using Inkleaf::ZMPermissionType;

RuvoVoiceManager& RuvoVoiceManager::Instance() { return World::Get().Part<RuvoVoiceManager>(); }

// Starting the SDK.

void RuvoVoiceManager::Initialize() {
  if (initializationAttempts > 0) return;
  RuvoVoiceSDK& sdk = RuvoVoiceSDK::Instance();
  sdk.OnInitialized.Add(this, &RuvoVoiceManager::OnInternalSDKInitialized);
  sdk.OnEvalAsrInitialLocalEngine.Add(this, [this] {
    RuvoVoiceLogger::Log("initialize locally successfully");
    BecomeReady();
  });
  sdk.OnEvalAsrPartialResults.Add(this, &RuvoVoiceManager::OnEvalAsrPartialResults);
  sdk.OnEvalAsrFinalResults.Add(this, &RuvoVoiceManager::OnEvalAsrFinalResults);
  sdk.OnEvalAstUpdateVolume.Add(this, [this](int volume) { current.onVolume(volume); });
  InitializeSDK();
}

void RuvoVoiceManager::InitializeSDK() {
  status = State::Initializing;
  RuvoVoiceLogger::Log(fmt::format("Initialize({} time).", ++initializationAttempts));
  RuvoVoiceSDK::Instance().InitSDK();
  SetDefaultVeeManagerConfig();
}

void RuvoVoiceManager::OnInternalSDKInitialized(bool success) {
  if (success) {
    RuvoVoiceLogger::Log("Initialized SDK successfully.");
    BecomeReady();
    SetSDKMode(false);
    OnSDKInitialized();
  } else if (initializationAttempts < MaxInitializationAttempts) {
    RuvoVoiceLogger::LogError("Initializing SDK failed, retrying...");
    InitializeSDK();
  } else {
    RuvoVoiceLogger::LogError("Initializing SDK failed, max attempts reached.");
    status = State::Failed;
  }
}

void RuvoVoiceManager::BecomeReady() {
  if (status != State::Evaluating) status = State::Ready;  // an evaluation may have started before the SDK was ready
}

void RuvoVoiceManager::SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout) {
  RuvoVoiceSDK::Instance().SetVeeManagerConfig(autoCut, frontTime, backTime, speechTimeout);
}

void RuvoVoiceManager::SetSDKMode(bool online) {
  if (online) {
    RuvoVoiceSDK::Instance().SetOnline();
  } else {
    RuvoVoiceSDK::Instance().SetOffline();
  }
}

// Permissions.

const char* RuvoVoiceManager::MissingPermission() const {
  ZMPermissionHandler* handler = ZMPermissionHandler::Instance();
  if (!handler) return nullptr;  // in scenes without the framework, no permission is needed
  if (!handler->HasPermission({ZMPermissionType::Microphone})) return ZMPermissionType::Microphone;
  const char* storage = ZMPermissionType::AndroidWriteExternalStorage;
  const bool needsStorage = engine::Application::Platform() == engine::RunPlatform::Android;
  return needsStorage && !handler->HasPermission({storage}) ? storage : nullptr;
}

bool RuvoVoiceManager::HasMicrophone() const { return !RuvoVoiceEditor::IsDeaf(); }

void RuvoVoiceManager::RequestNeededPermissions() {
  if (HasPermissions()) return OnSDKPermissionsUpdated(true);
  if (std::exchange(requestingPermissions, true)) return;
  ZMPermissionHandler& handler = *ZMPermissionHandler::Instance();
  handler.OnPermissionRequestAuthorized.Add(this, &RuvoVoiceManager::RequestNextPermission);
  handler.OnPermissionRequestDenied.Add(this, &RuvoVoiceManager::EndPermissionRequest);
  RequestNextPermission();
}

void RuvoVoiceManager::RequestNextPermission() {
  const char* missing = MissingPermission();
  if (!missing) return EndPermissionRequest();
  ZMPermissionHandler& handler = *ZMPermissionHandler::Instance();
  if (handler.CanRequestPermission({missing})) {
    handler.RequestPermission(Inkleaf::ZMPermissionRequestData(missing));
  } else {
    handler.ShowSettingsPopup(missing, engine::Bind(this, &RuvoVoiceManager::OnSettingsOffered));
  }
}

void RuvoVoiceManager::OnSettingsOffered(bool accepted) {
  if (accepted) {
    World::Get().onPause.Add(this, &RuvoVoiceManager::OnAppPaused);
  } else {
    EndPermissionRequest();
  }
}

/// Called when the user returns from the device's settings. Requests the remaining permissions if the device allows it.
void RuvoVoiceManager::OnAppPaused(bool paused) {
  if (paused) return;
  World::Get().onPause.RemoveAllOf(this);
  const char* missing = MissingPermission();
  const bool mayAsk = missing && ZMPermissionHandler::Instance()->CanRequestPermission({missing});
  if (mayAsk) {
    RequestNextPermission();
  } else {
    EndPermissionRequest();
  }
}

void RuvoVoiceManager::EndPermissionRequest() {
  requestingPermissions = false;
  ZMPermissionHandler::Instance()->OnPermissionRequestAuthorized.RemoveAllOf(this);
  ZMPermissionHandler::Instance()->OnPermissionRequestDenied.RemoveAllOf(this);
  const char* missing = MissingPermission();
  if (missing) {
    RuvoVoiceLogger::Log(std::string("OnPermissionRequestDenied: ") + missing);
    status = State::Failed;
  }
  OnSDKPermissionsUpdated(!missing);
}

// Evaluations.

RuvoVoiceManager::Spelling RuvoVoiceManager::DetectKeywords(const std::vector<std::string>& keywords) {
  constexpr std::u32string_view toneMarked = U"āáǎàōóǒòēéěèǐìīíūúǔùǖǘǚǜ";
  for (const std::string& keyword : keywords) {
    if (keyword.find_first_of("()") != std::string::npos) return {.polyPhone = true};
    for (const char32_t character : engine::utf8::Characters(keyword)) {
      if (character < 127 || toneMarked.find(character) != std::u32string_view::npos) return {.isPinyin = true};
    }
  }
  return {};
}

void RuvoVoiceManager::StartEvaluation(const std::string& text, ResultCallback partialCallback,
                                       ResultCallback finalCallback, Callback<int> volumeCallback,
                                       PathCallback voicePathCallback) {
  if (!Begin({.read = EvaluationResultParser::GetKeywordResult,
              .onPartial = std::move(partialCallback),
              .onFinal = std::move(finalCallback),
              .onVolume = std::move(volumeCallback),
              .onPath = std::move(voicePathCallback)})) {
    return;
  }
  RuvoVoiceLogger::Log("start evaluate " + text);
  const Spelling spelling = DetectKeywords({text});
  RuvoVoiceSDK::Instance().StartEvaluation(text, spelling.isPinyin, spelling.polyPhone);
}

void RuvoVoiceManager::StartKeywordsEvaluation(const std::vector<std::string>& keywords,
                                               Callback<const std::string&, int> partialCallback,
                                               Callback<> finalCallback, Callback<int> volumeCallback,
                                               PathCallback voicePathCallback) {
  if (!Begin({.read = EvaluationResultParser::GetSentenceResult,
              .onKeyword = std::move(partialCallback),
              .onKeywordsFinal = std::move(finalCallback),
              .onVolume = std::move(volumeCallback),
              .onPath = std::move(voicePathCallback)})) {
    return;
  }
  RuvoVoiceLogger::Log("start keywords evaluate ");
  const Spelling spelling = DetectKeywords(keywords);
  RuvoVoiceSDK::Instance().StartKeywordsEvaluation(keywords, true, spelling.isPinyin, spelling.polyPhone);
}

bool RuvoVoiceManager::Begin(Evaluation evaluation) {
  if (!HasPermissions()) return false;
  current = std::move(evaluation);
  status = State::Evaluating;
  startTime = engine::Time::Real();
  return true;
}

void RuvoVoiceManager::StopEvaluation() { RuvoVoiceSDK::Instance().StopEvaluation(); }

void RuvoVoiceManager::CancelEvaluation() {
  if (status != State::Evaluating) return;
  status = State::Ready;
  StopEvaluation();
}

void RuvoVoiceManager::OnEvalAsrPartialResults(const std::string& json) {
  if (status != State::Evaluating) return;
  if (const auto since = std::exchange(startTime, std::nullopt)) {
    const double seconds = engine::Time::Real() - *since;
    Inkleaf::LKLogger::Log(fmt::format("TOTAL SECONDS: {:.2f}", seconds));
    Inkleaf::LKAnalytics::LogRuvoVoiceSDKEvaluationInitDuration(std::to_string(std::lrint(seconds)));
  }
  const Evaluation evaluation = current;  // a copy, because a callback may start the next evaluation
  const EvaluationResult result = evaluation.read(json);
  evaluation.onPartial(result);
  if (!result.Details) return;
  for (const EvaluationDetail& detail : *result.Details) evaluation.onKeyword(detail.ChineseCharacter, detail.Score);
}

void RuvoVoiceManager::OnEvalAsrFinalResults(const std::string& json) {
  if (status != State::Evaluating) return;
  const Evaluation evaluation = current;
  EvaluationResult result = evaluation.read(json);
  if (!result.Details) return;  // recorders have their own time-out
  result.VoiceRecordingPath = RuvoVoiceSDK::Instance().RecordPath();
  status = State::Ready;
  evaluation.onPath(result.VoiceRecordingPath);
  for (const EvaluationDetail& detail : *result.Details) evaluation.onKeyword(detail.ChineseCharacter, detail.Score);
  evaluation.onKeywordsFinal();
  evaluation.onFinal(result);
  RuvoVoiceLogger::Log(fmt::format("on evaluation final callback: {}", result.OveralResult));
}

}  // namespace ZM::RuvoVoice
