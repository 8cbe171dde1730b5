#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"

#include "common/collections/CommonCollections.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Bind;
using ZM::LK::Core::ActivitySoundManager;

void GeneralRecordKeyWordsActivity::Initialize() {
  NewGeneralVoiceActivity::Initialize();
  TryParseKeywords();
  recordManager->onStopPromptSound = Bind(this, [this] {
    if (promptSound) ActivitySoundManager::StopSound(promptSound->name);
  });
}

void GeneralRecordKeyWordsActivity::InitializeUI() {
  NewGeneralVoiceActivity::InitializeUI();
  if (!voiceButton) return;
  voiceButton->SetSoundInfo(questionSound);
  voiceButton->OnVoiceButtonTapped.Add(this, &GeneralRecordKeyWordsActivity::OnVoiceButtonTapped);
}

void GeneralRecordKeyWordsActivity::TryParseKeywords() {
  if (const auto* own = Object().Get<BraeTempKeywords>()) keywordGroupArr = ParseKeywordData(own->Keywords);
}

auto GeneralRecordKeyWordsActivity::ParseKeywordData(std::string_view keyword) -> KeywordGroups {
  if (keyword.empty()) return {};
  return CommonUtils::ParseKeyWordData(keyword, {"|", "/"}, "ParseKeywordData解析错误！").groups;
}

void GeneralRecordKeyWordsActivity::StartPractice() {
  BaseStartPractice();
  asking = Start(CorStartPractice());
}

engine::Routine GeneralRecordKeyWordsActivity::CorStartPractice() {
  PlayStarSpot();
  co_await WaitForQuestionSoundEnd(voiceButton ? voiceButton->PlaySound() : ActivitySoundManager::Play(questionSound));
  StartRecord();
}

void GeneralRecordKeyWordsActivity::ChangeQuestion(const std::string& text, const engine::Asset<SoundInfo>& sound) {
  questionStr = text;
  questionSound = sound;
  NewGeneralVoiceActivity::InitializeUI();
  if (voiceButton) voiceButton->SetSoundInfo(sound);
}

void GeneralRecordKeyWordsActivity::StartRecord() {
  RecordManagerConfig config = RecordConfig(RecordType::KeyWords);
  config.retryTime = CheckRetryTime();
  recordManager->StartRead(GetAllKeywordArr(), Bind(this, &GeneralRecordKeyWordsActivity::OnScoreCallback),
                           std::move(config));
}

std::vector<std::string> GeneralRecordKeyWordsActivity::GetAllKeywordArr() const {
  std::vector<std::string> all;
  for (const auto& group : keywordGroupArr) all.insert(all.end(), group.begin(), group.end());
  return all;
}

float GeneralRecordKeyWordsActivity::PlayPromptSound() { return ActivitySoundManager::Play(promptSound); }

void GeneralRecordKeyWordsActivity::OnScoreCallback(const KeywordHits&, float) {
  if (GetScore() >= 0.99f) recordManager->RecordEnd();
}

int GeneralRecordKeyWordsActivity::CountHitGroups(const KeywordGroups& groups) const {
  const auto wasSaid = [&recorder = Recorder()](const std::string& word) { return recorder.WasSaid(word); };
  return static_cast<int>(
      std::ranges::count_if(groups, [&](const auto& group) { return std::ranges::any_of(group, wasSaid); }));
}

float GeneralRecordKeyWordsActivity::GetScore() {
  if (keywordGroupArr.empty()) return 0;
  return static_cast<float>(CountHitGroups(keywordGroupArr)) / static_cast<float>(keywordGroupArr.size());
}

int GeneralRecordKeyWordsActivity::GetStarNum() {
  if (keywordGroupArr.empty()) return Recorder().readingTime > 0 ? 3 : 1;  // no answer can be wrong
  const float score = GetScore();
  return score > 0.7f ? 3 : score > 0.3f ? 2 : 1;
}

bool GeneralRecordKeyWordsActivity::CheckCanPassCallback() {
  return !recordManager->HasCorrectAnswer() || GetScore() > 0.5f;
}

void GeneralRecordKeyWordsActivity::Skip(SkippableType type) {
  if (asking) {
    asking.Stop();
    StartRecord();
  }
  NewGeneralVoiceActivity::Skip(type);
}

}  // namespace Inkleaf
