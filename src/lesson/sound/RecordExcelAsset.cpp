#include "lesson/sound/RecordExcelAsset.h"

#include "common/log/LKLogger.h"
#include "engine/base/Log.h"

namespace Inkleaf {
namespace {

std::string ClipName(const SoundRecordData& line) { return line.audioClip ? line.audioClip->Name() : ""; }

void Report(const char* what, int index, const SoundRecordData& line) {
  LKLogger::Log(fmt::format("{} [{}] {} {}", what, index, line.roleInfo, line.soundText));
}

}  // namespace

void RecordExcelAsset::CheckOldData() {
  for (int i = static_cast<int>(allRecordDataList.size()) - 1; i >= 0; --i) {
    if (!allRecordDataList[i].audioClip) Report("发现audioclip丢失：", i, allRecordDataList[i]);
  }
}

void RecordExcelAsset::RemoveOldData() {
  for (int i = static_cast<int>(allRecordDataList.size()) - 1; i >= 0; --i) {
    if (allRecordDataList[i].audioClip) continue;
    Report("发现audioclip丢失并删除：", i, allRecordDataList[i]);
    allRecordDataList.erase(allRecordDataList.begin() + i);
  }
}

void RecordExcelAsset::FindData() {
  if (soundText.empty() && roleInfo.empty()) return LKLogger::LogError("至少要填写soundText或roleInfo!");
  if (findIndex > 0 && IsLine(findIndex)) {
    const SoundRecordData& line = allRecordDataList[findIndex];
    return engine::log::Message("按索引查找：[{}] {} {}", findIndex, line.soundText, ClipName(line));
  }
  for (int i = static_cast<int>(allRecordDataList.size()) - 1; i >= 0; --i) {
    const SoundRecordData& line = allRecordDataList[i];
    if (!roleInfo.empty() && line.roleInfo != roleInfo) continue;
    if (line.soundText.find(soundText) == std::string::npos) continue;
    engine::log::Message("[{}] {} {}", i, line.soundText, ClipName(line));
  }
}

void RecordExcelAsset::DeleteByIndex() {
  if (IsLine(replaceIndex)) allRecordDataList.erase(allRecordDataList.begin() + replaceIndex);
}

void RecordExcelAsset::ReplaceDataText() {
  if (!IsLine(replaceIndex)) return;
  std::string& text = allRecordDataList[replaceIndex].soundText;
  LKLogger::Log("替换完成:" + text + "=>" + replaceText);
  text = replaceText;
}

void RecordExcelAsset::RemoveAudioAssets(const std::filesystem::path& folder) {
  std::error_code missing;
  for (const auto& file : std::filesystem::directory_iterator(folder, missing)) {
    const std::string name = file.path().filename();
    LKLogger::Log("Filename:" + name);
    std::erase_if(allRecordDataList,
                  [&name](const SoundRecordData& line) { return line.audioClip && ClipName(line) + ".mp3" == name; });
  }
}

}  // namespace Inkleaf
