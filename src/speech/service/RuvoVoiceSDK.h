#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace ZM::RuvoVoice {

/// Our side of the border to the speech SDK: it makes events of the messages that the SDK sends to its object.
/// Every start is answered by one final result; what still comes for an earlier start than the last is dropped here.
class RuvoVoiceSDK : public engine::Component {
 public:
  engine::Event<bool> OnInitialized;
  engine::Event<const std::string&> OnEvalAsrPartialResults, OnEvalAsrFinalResults;
  engine::Event<int> OnEvalAstUpdateVolume;
  engine::Event<> OnEvalAsrInitialLocalEngine, OnStopEvaluation;
  engine::Event<const std::string&> OnRecogAsrPartialResults, OnRecogAsrFinalResults;
  engine::Event<> OnRecogAsrInitialLocalEngine;

  static RuvoVoiceSDK& Instance();
  /// Makes the SDK let go of its last text.
  static void FakeUnload();

  /// Until this was called, all others do nothing.
  virtual void InitSDK() = 0;
  virtual void StartEvaluation(const std::string& text, bool isPinyin, bool polyPhone) = 0;
  virtual void StartKeywordsEvaluation(const std::vector<std::string>& keywords, bool isMultiSentence, bool isPinyin,
                                       bool polyPhone) = 0;
  virtual void StopEvaluation() = 0;
  virtual void SetOnline() = 0;
  virtual void SetOffline() = 0;
  virtual void SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout) = 0;

  /// The file of the last recording.
  const std::string& RecordPath() const { return recordPath; }

  // The SDK's messages.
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
  int unanswered = 0;  // starts that have reached the SDK

 private:
  std::string recordPath;
};
ENGINE_DESCRIBE(RuvoVoiceSDK, (engine::Component),
                (OnSDKInitialized, OnSDKInitializedFailed, SetRecordFilePath, OnSDKEvalAsrPartialResults,
                 OnSDKEvalAsrFinalResults, OnSDKEvalAsrUpdateVolume, OnSDKEvalAsrInitialLocalEngine,
                 OnSDKStopEvaluation, OnSDKRecogAsrPartialResults, OnSDKRecogAsrFinalResults,
                 OnSDKRecogAsrInitialLocalEngine))

}  // namespace ZM::RuvoVoice
