#include "speech/recording/VoiceRecorder.h"

#include "common/log/LKLogger.h"
#include "engine/base/Utf8.h"
#include "engine/routine/Background.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "sound/SoundPlayer.h"
#include "speech/recording/Mp3.h"
#include "speech/service/RuvoVoiceManager.h"
#include "speech/service/VoiceActivityStaticVariables.h"

namespace Inkleaf {

using engine::Bind;
using engine::Callback;
using engine::Time;
using ZM::RuvoVoice::RuvoVoiceManager;

void VoiceRecorder::Initialize(Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  RuvoVoiceManager::Instance().Initialize();
}

void VoiceRecorder::HandleCompEvent(CompEvent compEvent) {
  ActivityChildComponent::HandleCompEvent(compEvent);
  if (compEvent == CompEvent::PracticeStart && !isRecording) recordings.clear();
}

void VoiceRecorder::WithPermission(Callback<> then) {
  RuvoVoiceManager& service = RuvoVoiceManager::Instance();
  if (service.HasPermissions() || std::exchange(askedForPermission, true)) return then();
  service.OnSDKPermissionsUpdated.Add(this, [this, then](bool) {
    RuvoVoiceManager::Instance().OnSDKPermissionsUpdated.RemoveAllOf(this);
    if (IsRunning()) then();
  });
  service.RequestNeededPermissions();
}

// Listening.

void VoiceRecorder::ListenForKeywords(std::vector<std::string> keywords, bool untilPause) {
  for (const std::string& keyword : keywords) keywordHitDict.try_emplace(keyword, 0);
  if (keywords.empty()) keywords = {placeholderKeyword};
  Begin(untilPause);
  RuvoVoiceManager::Instance().StartKeywordsEvaluation(
      keywords, Bind(this, &VoiceRecorder::OnKeyword), Bind(this, &VoiceRecorder::OnFinalResult),
      Bind(this, &VoiceRecorder::OnVolume), Bind(this, &VoiceRecorder::OnRecordingFile));
}

void VoiceRecorder::ListenToText(const std::string& text) {
  poemHitArr.assign(engine::utf8::Count(text), false);
  Begin(false);
  RuvoVoiceManager::Instance().StartEvaluation(
      text, Bind(this, &VoiceRecorder::OnPartialResult), Bind(this, &VoiceRecorder::OnFinalTextResult),
      Bind(this, &VoiceRecorder::OnVolume), Bind(this, &VoiceRecorder::OnRecordingFile));
}

void VoiceRecorder::Begin(bool untilPause) {
  constexpr int pauseInTenths = 20;
  RuvoVoiceManager& service = RuvoVoiceManager::Instance();
  service.Initialize();
  if (untilPause) {
    service.SetVeeManagerConfig(1, -1, pauseInTenths, -1);
  } else {
    service.SetDefaultVeeManagerConfig();
  }
  isRecording = true;
  isSilent = false;
  readingTime = silentTime = 0;
  ++take;
  storing = owesResult = service.HasPermissions();
  recordings.emplace_back();
  voiceRecordingData.clear();
  sendEventHandle(CompEvent::RecordStart);
}

void VoiceRecorder::StopListening() {
  if (!std::exchange(isRecording, false)) return;
  volume = 0;
  RuvoVoiceManager::Instance().StopEvaluation();
  sendEventHandle(CompEvent::RecordEnd);
}

engine::Routine VoiceRecorder::WaitForLastWords() {
  constexpr double patience = 3;  // seconds; enough for a busy machine, and ends the wait for a broken service
  co_await engine::Until([this] { return !owesResult; }, patience);
}

void VoiceRecorder::OnDisabled() {
  if (!std::exchange(isRecording, false) || !engine::World::IsRunning()) return;
  volume = 0;
  storing = owesResult = false;
  RuvoVoiceManager::Instance().CancelEvaluation();
}

void VoiceRecorder::OnFrame() {
  if (!isRecording) return;
  Recording& recording = recordings.back();
  if (IsVolumeHigh() || recording.sinceFirstWord > 0) recording.sinceFirstWord += Time::Delta();
  if (IsVolumeHigh()) {
    readingTime += Time::Delta();
    return ResetSilentTime();
  }
  silentTime += Time::Delta();
  if (silentTime > maxSilentFeedbackTime && !std::exchange(isSilent, true)) silentStartCallback();
}

void VoiceRecorder::ResetSilentTime() {
  silentTime = 0;
  if (std::exchange(isSilent, false)) silentStopCallback();
}

// Results.

void VoiceRecorder::OnKeyword(const std::string& word, int score) {
  if (!IsJudging() || !VoiceActivityStaticVariables::Get().countDownFinished) return;
  const auto hits = keywordHitDict.find(word);
  if (hits == keywordHitDict.end() || score <= VoiceActivityStaticVariables::KeyWordPassScore) return;
  ++hits->second;
  onKeyWordHit(word);
}

bool VoiceRecorder::WasSaid(const std::string& keyword) const {
  const auto hits = keywordHitDict.find(keyword);
  return hits != keywordHitDict.end() && hits->second > 0;
}

void VoiceRecorder::OnPartialResult(const EvaluationResult& result) {
  ScoreCharacters(result);
  if (!poemHitArr.empty() && std::ranges::count(poemHitArr, false) == 0) OnFinalResult();
}

void VoiceRecorder::OnFinalTextResult(const EvaluationResult& result) {
  ScoreCharacters(result);
  OnFinalResult();
}

void VoiceRecorder::OnFinalResult() {
  owesResult = false;
  if (isRecording) OnHeardAll();
}

/// Marks characters as read. A character only counts if one of the two before it was read.
void VoiceRecorder::ScoreCharacters(const EvaluationResult& result) {
  if (!IsJudging() || !result.Details) return;
  onTextResult(result);
  for (std::size_t i = 0; i < std::min(result.Details->size(), poemHitArr.size()); ++i) {
    const int score = (*result.Details)[i].Score;
    const bool canRead = i < 2 || poemHitArr[i - 1] || poemHitArr[i - 2];
    if (poemHitArr[i] || !canRead || score < poemCorrectScore) continue;
    poemHitArr[i] = true;
    onCharacterHit(static_cast<int>(i), score);
  }
}

// The recording's files.

double VoiceRecorder::Recording::Beginning(double length) const {
  constexpr double kBreath = 0.7;  // words may begin softly
  return sinceFirstWord > 0 ? std::max(0.0, length - sinceFirstWord - kBreath) : 0;
}

void VoiceRecorder::OnRecordingFile(const std::string& path) {
  if (!storing) return;
  storing = !path.empty() && !recordings.empty();
  if (!storing) return;
  recordings.back().file = path;
  using Bytes = std::vector<std::uint8_t>;
  engine::RunInBackground(
      [path, recording = recordings.back()] {
        return EncodeMp3(path, recording.Beginning(engine::AudioClip::FromFile(path)->Length()));
      },
      Callback<Bytes>(this, [this, of = take](const Bytes& mp3) {
        if (of != take || !std::exchange(storing, false)) return;
        LKLogger::Log(fmt::format("Cached recording with size {} bytes ({}kb)", mp3.size(), mp3.size() / 1024));
        voiceRecordingData = mp3;
      }));
}

void VoiceRecorder::DiscardRecording() {
  storing = false;
  voiceRecordingData.clear();
  if (!recordings.empty()) recordings.pop_back();
}

void VoiceRecorder::WhenStored(Callback<> then) {
  if (storing && IsRunning()) {
    Start(WaitUntilStored(std::move(then)));
  } else {
    then();
  }
}

engine::Routine VoiceRecorder::WaitUntilStored(Callback<> then) {
  co_await engine::Until([this] { return !storing; }, 5);
  then();
}

// Playing the recording.

void VoiceRecorder::PlayRecording(Callback<> onEnd, bool whole) {
  StopPlayRecording();
  playback = Start(Play(std::move(onEnd), whole));
}

engine::Routine VoiceRecorder::Play(Callback<> onEnd, bool whole) {
  co_await WaitUntilStored();
  sendEventHandle(CompEvent::RecordStart);  // silences other sounds, as during a recording
  ZMCommon::SoundPlayer::HushVoice();
  const auto last = recordings.empty() ? Recording() : recordings.back();
  for (const Recording& recording : multiRecord ? recordings : std::vector{last}) {
    if (recording.file.empty()) {
      LKLogger::Log("Error : voiceRecordingPath null!");
      continue;
    }
    Source().clip = nullptr;
    engine::Guarded(this, [&] { Source().clip = engine::AudioClip::FromFile(recording.file); });
    const double start = whole ? 0 : recording.Beginning(Source().Length());
    Source().SetPlaybackTime(start);
    Source().Play();
    co_await engine::Seconds(Source().Length() - start);
  }
  sendEventHandle(CompEvent::RecordEnd);
  onEnd();
}

void VoiceRecorder::StopPlayRecording() {
  if (!playback) return;
  playback.Stop();
  Source().Stop();
  sendEventHandle(CompEvent::RecordEnd);
}

engine::AudioSource& VoiceRecorder::Source() { return Object().Need<engine::AudioSource>(); }

}  // namespace Inkleaf
