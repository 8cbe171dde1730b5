#pragma once

#include "engine/base/Event.h"
#include "speech/service/EvaluationResult.h"

namespace ZM::RuvoVoice {

/// Judges what a child says: one evaluation at a time, and the latest start wins. Activities use it through a
/// VoiceRecorder (docs/authoring/speaking.md).
class RuvoVoiceManager : public engine::Owner {
 public:
  enum class State { None, RequestingPermission, Initializing, Failed, Ready, Evaluating };
  using ResultCallback = engine::Callback<const EvaluationResult&>;
  using PathCallback = engine::Callback<const std::string&>;
  struct Spelling {
    bool isPinyin = false, polyPhone = false;
  };

  static constexpr int MaxInitializationAttempts = 3;

  engine::Event<> OnSDKInitialized;
  engine::Event<bool> OnSDKPermissionsUpdated;  // the end of RequestNeededPermissions

  static RuvoVoiceManager& Instance();
  State Status() const { return status; }
  /// Only the first call counts.
  void Initialize();

  bool HasPermissions() const { return !MissingPermission(); }
  /// Known while an evaluation runs.
  bool HasMicrophone() const;
  /// Asks for each that is missing, or offers the device's settings where it asks no more.
  void RequestNeededPermissions();

  // Without the permissions nothing is recorded, and no callback comes. The volume is 0 to 100; the path of the
  // recording comes right before the final result.
  void StartEvaluation(const std::string& text, ResultCallback partialCallback, ResultCallback finalCallback,
                       engine::Callback<int> volumeCallback, PathCallback voicePathCallback = {});
  /// The partial callback hears each keyword with its score, also those of the final result.
  void StartKeywordsEvaluation(const std::vector<std::string>& keywords,
                               engine::Callback<const std::string&, int> partialCallback,
                               engine::Callback<> finalCallback, engine::Callback<int> volumeCallback,
                               PathCallback voicePathCallback = {});
  /// The final result follows.
  void StopEvaluation();
  /// No result follows.
  void CancelEvaluation();

  /// With autoCut the SDK ends an evaluation by itself: after frontTime without a word, after backTime of silence
  /// behind one, or after speechTimeout. Tenths of a second; -1 leaves a setting off.
  void SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout);
  void SetDefaultVeeManagerConfig() { SetVeeManagerConfig(-1, -1, -1, -1); }
  void SetSDKMode(bool online);

  /// The first keyword that has brackets, Latin letters or tone marks decides.
  static Spelling DetectKeywords(const std::vector<std::string>& keywords);

 private:
  struct Evaluation {
    EvaluationResult (*read)(std::string_view json) = nullptr;
    ResultCallback onPartial, onFinal;
    engine::Callback<const std::string&, int> onKeyword;
    engine::Callback<> onKeywordsFinal;
    engine::Callback<int> onVolume;
    PathCallback onPath;
  };

  void InitializeSDK();
  void OnInternalSDKInitialized(bool success);
  void BecomeReady();

  const char* MissingPermission() const;
  void RequestNextPermission();
  void OnSettingsOffered(bool accepted);
  void OnAppPaused(bool paused);
  void EndPermissionRequest();

  bool Begin(Evaluation evaluation);
  void OnEvalAsrPartialResults(const std::string& json);
  void OnEvalAsrFinalResults(const std::string& json);

  State status = State::None;
  int initializationAttempts = 0;
  bool requestingPermissions = false;
  Evaluation current;
  std::optional<double> startTime;  // until the first result has come
};

}  // namespace ZM::RuvoVoice
