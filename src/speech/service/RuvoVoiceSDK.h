#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace ZM::RuvoVoice {

/// The interface to the speech SDK. It converts the messages that the SDK sends to this object to events. The SDK
/// answers each start with one final result, and results for earlier starts are dropped.
class RuvoVoiceSDK : public engine::Component {
 public:
  engine::Event<bool> OnInitialized;
  engine::Event<const std::string&> OnEvalAsrPartialResults, OnEvalAsrFinalResults;
  engine::Event<int> OnEvalAstUpdateVolume;
  engine::Event<> OnEvalAsrInitialLocalEngine, OnStopEvaluation;
  engine::Event<const std::string&> OnRecogAsrPartialResults, OnRecogAsrFinalResults;
  engine::Event<> OnRecogAsrInitialLocalEngine;

  static RuvoVoiceSDK& Instance();
  /// Starts and stops an evaluation, so that the SDK releases its previous text.
  static void FakeUnload();

  /// Before this call, all other methods do nothing.
  virtual void InitSDK() = 0;
  virtual void StartEvaluation(const std::string& text, bool isPinyin, bool polyPhone) = 0;
  virtual void StartKeywordsEvaluation(const std::vector<std::string>& keywords, bool isMultiSentence, bool isPinyin,
                                       bool polyPhone) = 0;
  virtual void StopEvaluation() = 0;
  virtual void SetOnline() = 0;
  virtual void SetOffline() = 0;
  virtual void SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout) = 0;

  /// Returns the file of the last recording.
  const std::string& RecordPath() const { return recordPath; }

  // Messages from the SDK, which calls these methods by name.
  void OnSDKInitialized(const std::string& success) { OnInitialized(success != "False"); }
  void OnSDKInitializedFailed(const std::string& errorCode);
  void SetRecordFilePath(const std::string& path) { recordPath = path; }
  void OnSDKEvalAsrPartialResults(const std::string& json);
  void OnSDKEvalAsrFinalResults(const std::string& json);
  void OnSDKEvalAsrUpdateVolume(const std::string& volume);
  void OnSDKEvalAsrInitialLocalEngine(const std::string&) { OnEvalAsrInitialLocalEngine(); }
  void OnSDKStopEvaluation(const std::string&) { OnStopEvaluation(); }
  void OnSDKRecogAsrPartialResults(const std::string& text) { OnRecogAsrPartialResults(text); }
  void OnSDKRecogAsrFinalResults(const std::string& text) { OnRecogAsrFinalResults(text); }
  void OnSDKRecogAsrInitialLocalEngine(const std::string&) { OnRecogAsrInitialLocalEngine(); }

 protected:
  int unanswered = 0;  // how many starts have no final result yet

 private:
  std::string recordPath;
};
ENGINE_DESCRIBE(RuvoVoiceSDK, (engine::Component),
                (OnSDKInitialized, OnSDKInitializedFailed, SetRecordFilePath, OnSDKEvalAsrPartialResults,
                 OnSDKEvalAsrFinalResults, OnSDKEvalAsrUpdateVolume, OnSDKEvalAsrInitialLocalEngine,
                 OnSDKStopEvaluation, OnSDKRecogAsrPartialResults, OnSDKRecogAsrFinalResults,
                 OnSDKRecogAsrInitialLocalEngine))

}  // namespace ZM::RuvoVoice
