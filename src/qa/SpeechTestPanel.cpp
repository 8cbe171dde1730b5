#include "qa/SpeechTestPanel.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/ui/Button.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "input/ZMInput.h"
#include "speech/service/RuvoVoiceManager.h"
#include "ui-services/permissions/ZMPermissionHandler.h"

#include <fmt/ranges.h>

#include <filesystem>

namespace Inkleaf {

using engine::Bind;
using ZM::RuvoVoice::EvaluationResult;
using ZM::RuvoVoice::RuvoVoiceManager;

namespace {

RuvoVoiceManager& Service() { return RuvoVoiceManager::Instance(); }

/// Returns whether all permissions are granted. Otherwise requests the next missing one, and the tester has to start
/// again. Uses no popup of the application, because the panel would cover it.
bool MayListen() {
  if (Service().HasPermissions()) return true;
  ZMPermissionHandler& permissions = *ZMPermissionHandler::Instance();
  for (const char* type : {ZMPermissionType::Microphone, ZMPermissionType::AndroidWriteExternalStorage}) {
    if (permissions.HasPermission({type})) continue;
    if (permissions.CanRequestPermission({type})) {
      permissions.RequestPermission(ZMPermissionRequestData(type, ShowRationaleType::Never));
    } else {
      permissions.ShowAppSettings();
    }
    break;
  }
  return false;
}

engine::SceneObject& Copy(const engine::SceneObject& object) {
  engine::SceneObject& made = engine::Duplicate(object);
  made.SetActive(true);
  return made;
}

}  // namespace

void SpeechTestPanel::OnCreated() {
  auto& testMode = ZM::Base::ZMBaseTestMode::Instance();
  if (!testMode.IsEnabled()) return Object().Destroy();
  testMode.OnTestModeToggled.Add(this, [this](bool isOn) {
    if (!isOn) Object().Destroy();
  });

  AddButton(actions, "关闭", Bind(this, &SpeechTestPanel::Close));
  AddButton(actions, "Initialize", Bind(this, [this] {
              AddInfo("RuvoTest.初始化...");
              Service().Initialize();
              LKLogger::Log("RuvoTest.初始化...");
            }));
  AddButton(actions, "关键词评测", Bind(this, &SpeechTestPanel::EvaluateKeywords));
  AddButton(actions, "普通评测", Bind(this, &SpeechTestPanel::EvaluateSentence));
  AddButton(actions, "停止评测", Bind(this, [this] {
              AddInfo("停止评测");
              Service().StopEvaluation();
            }));
  AddButton(actions, "test info", Bind(this, [this] {
              std::string text = fmt::format("test info {}", engine::Random::Int(0, 100));
              for (int i = 0; i < 30; ++i) text += fmt::format("\r\n{}", engine::Random::Int(0, 100));
              AddInfo(std::move(text));
            }));
  AddButton(actions, "test volume", Bind(this, [this] { OnVolume(engine::Random::Int(0, 100)); }));

  constexpr std::pair<const char*, std::array<int, 4>> kPresets[] = {
      {"诗歌通用配置", {0, 90, 90, 90}},
      {"FollowReadActivity", {1, 90, 2, 90}},
      {"开放语音OpenVoiceActivity", {0, 90, 90, -1}},
      {"VideoVoice", {1, 90, 2, 90}},
  };
  AddButton(presets, "SetVeeManagerConfig", Bind(this, &SpeechTestPanel::ApplySettings));
  for (const auto& [label, preset] : kPresets) {
    AddButton(presets, label, Bind(this, [this, preset = preset] { Choose(preset); }));
  }
  for (std::size_t i = 0; i < values.size(); ++i) {
    const auto read = [this, i](const std::string& typed) { values[i] = ReadInteger(typed).value_or(values[i]); };
    read(settings[i]->Text());
    settings[i]->onChanged.Add(this, read);
  }
  if (keywordCount) {
    keywordCount->onChanged.Add(this, [this](const std::string& typed) {
      if (const auto count = ReadInteger(typed)) SetKeywordCount(*count);
    });
  }
  ShowKeywords();
  ShowSelected();
}

void SpeechTestPanel::OnEnabled() {
  if (blocksTouches) ZMInput::Instance().DisableInput();
}

void SpeechTestPanel::OnDisabled() {
  if (!engine::World::IsRunning()) return;
  Service().StopEvaluation();
  if (blocksTouches) ZMInput::Instance().EnableInput();
}

void SpeechTestPanel::Close() {
  LKLogger::Log("RuvoTest.关闭面板并停止测试");
  Object().SetActive(false);
}

void SpeechTestPanel::AddButton(const engine::Ref<engine::SceneObject>& column, const char* label,
                                engine::Callback<> action) {
  auto& button = engine::Make<engine::Button>("testers/Key", column.Get());
  button.Object().SetName(label);
  button.Object().NeedBelow<engine::Text>().SetText(label);
  button.onClick.Add(std::move(action));
}

// Requests to the service.

void SpeechTestPanel::EvaluateKeywords() {
  AddInfo(fmt::format("关键词评测:{}", fmt::join(keywords, ",")));
  Service().StopEvaluation();
  if (!MayListen()) return;
  Service().StartKeywordsEvaluation(
      keywords,
      Bind(this,
           [this](const std::string& text, int overall) {
             AddInfo(fmt::format("KeywordPartialCallback: inputText={}, overall:{}", text, overall));
           }),
      Bind(this,
           [this] {
             LKLogger::Log("Bex:Record Final CallBack");
             if (writesResults) AddInfo("Bex:Record Final CallBack");
           }),
      Bind(this, &SpeechTestPanel::OnVolume), Bind(this, &SpeechTestPanel::OnRecordingPath));
}

void SpeechTestPanel::EvaluateSentence() {
  const std::string sentence = keywords.empty() ? std::string() : keywords.front();
  AddInfo("普通评测:" + sentence);
  Service().StopEvaluation();
  if (!MayListen()) return;
  Service().StartEvaluation(sentence, Bind(this, &SpeechTestPanel::OnSentenceResult),
                            Bind(this, &SpeechTestPanel::OnSentenceResult), Bind(this, &SpeechTestPanel::OnVolume),
                            Bind(this, &SpeechTestPanel::OnRecordingPath));
}

void SpeechTestPanel::Choose(const std::array<int, 4>& preset) {
  for (std::size_t i = 0; i < preset.size(); ++i) settings[i]->SetText(std::to_string(preset[i]));
  ApplySettings();
}

void SpeechTestPanel::ApplySettings() {
  for (std::size_t i = 0; i < values.size(); ++i)
    settings[i]->SetText(std::to_string(values[i]));  // shows the valid value if a field has no number
  Service().SetVeeManagerConfig(values[0], values[1], values[2], values[3]);
}

void SpeechTestPanel::SetKeywordCount(int count) {
  keywords.resize(static_cast<std::size_t>(std::clamp(count, 0, 20)));
  ShowKeywords();
}

void SpeechTestPanel::ShowKeywords() {
  if (!keyword) return;
  keyword->Object().SetActive(false);
  for (const auto& field : keywordFields) field->Destroy();
  keywordFields.clear();
  for (std::size_t i = 0; i < keywords.size(); ++i) {
    engine::SceneObject& made = Copy(keyword->Object());
    auto& field = made.Need<engine::InputField>();
    field.SetText(keywords[i]);
    field.onChanged.Add(this, [this, i](const std::string& typed) { keywords.at(i) = typed; });
    keywordFields.emplace_back(&made);
  }
}

// Results of the service.

void SpeechTestPanel::OnVolume(int volume) {
  volumes.push_back(volume);
  if (volumes.size() > 20) volumes.pop_front();
  ShowSelected();
}

void SpeechTestPanel::OnSentenceResult(const EvaluationResult& result) {
  if (writesResults) AddInfo(ScoreText(result));
}

/// Shows only the file name. Selected entries are logged, and the whole path contains the user's name.
void SpeechTestPanel::OnRecordingPath(const std::string& path) {
  AddInfo("Received recording path: " + std::filesystem::path(path).filename().string());
}

std::string SpeechTestPanel::ScoreText(const EvaluationResult& result) {
  if (!result.Details) {
    LKLogger::Log("ReadComponent.ScoreCallback.details == null!");
    return "ScoreCallback.details == null!";
  }
  std::string text = fmt::format("overall:{}\t", result.OveralResult);
  for (const auto& detail : *result.Details) {
    text += fmt::format("[ Character :{}\t ChineseCharacter :{}\t]\tscore={}", detail.Character,
                        detail.ChineseCharacter, detail.Score);
  }
  return text;
}

void SpeechTestPanel::AddInfo(std::string text) {
  entry->SetActive(false);
  const std::size_t index = info.size();
  const auto first = text.find_first_not_of("\r\n");
  if (first != std::string::npos) {
    engine::SceneObject& row = Copy(*entry);
    row.SetSiblingIndex(0);
    row.NeedBelow<engine::Text>().SetText(
        fmt::format("{}. {}", index, text.substr(first, text.find("\r\n", first) - first)));
    row.Need<engine::Button>().onClick.Add(this, [this, index] {
      curInfoIndex = index;
      LKLogger::Log(info[index]);
      ShowSelected();
    });
  }
  info.push_back(std::move(text));
  ShowSelected();
}

void SpeechTestPanel::ShowSelected() {
  selected->SetText(fmt::format("Volume:{} \r\n{}", fmt::join(volumes, " "),
                                curInfoIndex < info.size() ? info[curInfoIndex] : std::string()));
}

}  // namespace Inkleaf
