#pragma once

#include "engine/base/Event.h"
#include "speech/service/EvaluationResult.h"

namespace ZM::RuvoVoice {

/// Evaluates what a child says. There is one evaluation at a time, and a new one replaces it. Activities use it through
/// a VoiceRecorder (docs/authoring/speaking.md).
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
  engine::Event<bool> OnSDKPermissionsUpdated;  // raised when RequestNeededPermissions has finished

  static RuvoVoiceManager& Instance();
  State Status() const { return status; }
  /// Starts the SDK. Only the first call has an effect.
  void Initialize();

  bool HasPermissions() const { return !MissingPermission(); }
  /// Only valid during an evaluation.
  bool HasMicrophone() const;
  /// Requests each missing permission. If the device no longer shows the request, offers to open its settings.
  void RequestNeededPermissions();

  // Without the permissions nothing is recorded, and no callback comes. The volume is 0 to 100; the path of the
  // recording comes right before the final result.
  void StartEvaluation(const std::string& text, ResultCallback partialCallback, ResultCallback finalCallback,
                       engine::Callback<int> volumeCallback, PathCallback voicePathCallback = {});
  /// partialCallback gets each keyword with its score, including those of the final result.
  void StartKeywordsEvaluation(const std::vector<std::string>& keywords,
                               engine::Callback<const std::string&, int> partialCallback,
                               engine::Callback<> finalCallback, engine::Callback<int> volumeCallback,
                               PathCallback voicePathCallback = {});
  /// Ends the evaluation. The final result is still reported.
  void StopEvaluation();
  /// Ends the evaluation without a result.
  void CancelEvaluation();

  /// With autoCut the SDK ends an evaluation by itself: after frontTime without a word, after backTime of silence
  /// behind one, or after speechTimeout. All times are in tenths of a second; -1 disables a limit.
  void SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout);
  void SetDefaultVeeManagerConfig() { SetVeeManagerConfig(-1, -1, -1, -1); }
  void SetSDKMode(bool online);

  /// Returns how the keywords are written. The first one with brackets, Latin letters or tone marks decides.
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
  std::optional<double> startTime;  // null after the first result
};

}  // namespace ZM::RuvoVoice
