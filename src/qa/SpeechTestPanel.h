#pragma once

#include "engine/ui/InputField.h"
#include "speech/service/EvaluationResult.h"

#include <array>
#include <deque>

namespace Inkleaf {

/// Tries the speech service by hand: says what to listen for and when a speaker counts as done, and lists all that the
/// service answers. It exists only in test mode. Closed, it is hidden, and keeps all that was typed and answered.
class SpeechTestPanel : public engine::Component {
 public:
  std::vector<std::string> keywords;
  bool writesResults = true;   // of sentences, and the end of keywords
  bool blocksTouches = false;  // lessons behind it hear no finger until it is closed

  engine::Ref<engine::SceneObject> actions, presets;        // columns of buttons
  std::array<engine::Ref<engine::InputField>, 4> settings;  // autoCut, frontTime, backTime, speechTimeout
  engine::Ref<engine::InputField> keywordCount, keyword;    // the latter is copied for each
  engine::Ref<engine::Text> selected;
  engine::Ref<engine::SceneObject> entry;  // copied for each

  void Close();
  void AddInfo(std::string text);
  void OnVolume(int volume);
  void SetKeywordCount(int count);
  /// "overall:…" and the score of each character.
  static std::string ScoreText(const ZM::RuvoVoice::EvaluationResult& result);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void AddButton(const engine::Ref<engine::SceneObject>& column, const char* label, engine::Callback<> action);
  void EvaluateKeywords();
  void EvaluateSentence();
  void StopEvaluation();
  void ApplySettings();
  void Choose(const std::array<int, 4>& preset);
  void ShowKeywords();
  void ShowSelected();
  void OnSentenceResult(const ZM::RuvoVoice::EvaluationResult& result);
  void OnRecordingPath(const std::string& path);

  std::array<int, 4> values{};    // of the settings
  std::vector<std::string> info;  // the oldest first
  std::size_t curInfoIndex = 0;
  std::deque<int> volumes;
  std::vector<engine::Ref<engine::SceneObject>> keywordFields;
};
ENGINE_DESCRIBE(SpeechTestPanel, (engine::Component),
                (keywords, writesResults, blocksTouches, actions, presets, settings, keywordCount, keyword, selected,
                 entry))

/// In a scene of its own.
class RuvoVoiceDemo : public SpeechTestPanel {};
ENGINE_DESCRIBE(RuvoVoiceDemo, (SpeechTestPanel), ())

/// Over the lessons, from the testers' buttons.
class RuvoTest : public SpeechTestPanel {};
ENGINE_DESCRIBE(RuvoTest, (SpeechTestPanel), ())

}  // namespace Inkleaf
