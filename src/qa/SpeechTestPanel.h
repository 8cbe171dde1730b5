#pragma once

#include "engine/ui/InputField.h"
#include "speech/service/EvaluationResult.h"

#include <array>
#include <deque>

namespace Inkleaf {

/// A panel for testing the speech service by hand, in test mode only. Testers set the expected keywords and the
/// time-outs, and see all results of the service. Closing only hides the panel, so that it keeps its contents.
class SpeechTestPanel : public engine::Component {
 public:
  std::vector<std::string> keywords;
  bool writesResults = true;   // lists the results of sentences, and the end of keyword evaluations
  bool blocksTouches = false;  // lessons behind the panel get no touches until it is closed

  engine::Ref<engine::SceneObject> actions, presets;        // columns of buttons
  std::array<engine::Ref<engine::InputField>, 4> settings;  // autoCut, frontTime, backTime, speechTimeout
  engine::Ref<engine::InputField> keywordCount, keyword;    // the second is copied for each keyword
  engine::Ref<engine::Text> selected;
  engine::Ref<engine::SceneObject> entry;  // copied for each line of the list

  void Close();
  void AddInfo(std::string text);
  void OnVolume(int volume);
  void SetKeywordCount(int count);
  /// Returns "overall:…" and the score of each character.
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

  std::array<int, 4> values{};    // the values of the settings
  std::vector<std::string> info;  // all entries of the list, the oldest first
  std::size_t curInfoIndex = 0;
  std::deque<int> volumes;
  std::vector<engine::Ref<engine::SceneObject>> keywordFields;
};
ENGINE_DESCRIBE(SpeechTestPanel, (engine::Component),
                (keywords, writesResults, blocksTouches, actions, presets, settings, keywordCount, keyword, selected,
                 entry))

/// The panel in a separate scene.
class RuvoVoiceDemo : public SpeechTestPanel {};
ENGINE_DESCRIBE(RuvoVoiceDemo, (SpeechTestPanel), ())

/// The panel over a lesson, opened from LKQAPanel.
class RuvoTest : public SpeechTestPanel {};
ENGINE_DESCRIBE(RuvoTest, (SpeechTestPanel), ())

}  // namespace Inkleaf
