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

/// The table of a course's recorded lines, with operations to keep it in order. They write to the log what they find.
class RecordExcelAsset : public engine::DataAsset {
 public:
  std::vector<SoundRecordData> allRecordDataList;
  int findIndex = -1;               // FindData looks for the line with this index,
  std::string roleInfo, soundText;  // or for all lines of this speaker with this text in them
  int replaceIndex = 0;
  std::string replaceText;

  // For lines without a recording.
  void CheckOldData();
  void RemoveOldData();

  void FindData();
  void DeleteByIndex();
  void ReplaceDataText();
  /// Removes lines whose recordings are in a folder of MP3 files.
  void RemoveAudioAssets(const std::filesystem::path& folder = "Assets/SoundAssets/Lessons/L3/Week-8/AudioClip/");

 private:
  bool IsLine(int index) const { return index >= 0 && index < static_cast<int>(allRecordDataList.size()); }
};
ENGINE_DESCRIBE(RecordExcelAsset, (engine::DataAsset),
                (allRecordDataList, findIndex, roleInfo, soundText, replaceIndex, replaceText))

}  // namespace Inkleaf
