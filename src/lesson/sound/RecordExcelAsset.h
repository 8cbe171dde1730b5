#pragma once

#include "engine/sound/AudioClip.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Inkleaf {

/// A spoken line: who says what.
struct SoundRecordData {
  std::string soundText;
  std::string roleInfo;
  engine::Asset<engine::AudioClip> audioClip;
};
ENGINE_DESCRIBE(SoundRecordData, (), (soundText, roleInfo, audioClip))

/// The table of a course's recorded lines, for those who keep it in order. The log tells what each operation finds.
class RecordExcelAsset : public engine::DataAsset {
 public:
  std::vector<SoundRecordData> allRecordDataList;
  int findIndex = -1;               // what FindData looks for: a line by its number,
  std::string roleInfo, soundText;  // or all of a speaker, with a text in them
  int replaceIndex = 0;
  std::string replaceText;

  // Lines without a recording.
  void CheckOldData();
  void RemoveOldData();

  void FindData();
  void DeleteByIndex();
  void ReplaceDataText();
  /// Those whose recordings lie in a folder of MP3 files.
  void RemoveAudioAssets(const std::filesystem::path& folder = "Assets/SoundAssets/Lessons/L3/Week-8/AudioClip/");

 private:
  bool IsLine(int index) const { return index >= 0 && index < static_cast<int>(allRecordDataList.size()); }
};
ENGINE_DESCRIBE(RecordExcelAsset, (engine::DataAsset),
                (allRecordDataList, findIndex, roleInfo, soundText, replaceIndex, replaceText))

}  // namespace Inkleaf
