#pragma once

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "lesson/stage/timeline/LessonTracks.h"

#include <string>
#include <vector>

namespace engine {
class Text;
}

namespace Inkleaf {

/// Colours the part of a line that has been read.
class LyricsDisplayer : public engine::Component, public ZM::LK::Core::ShowsLyrics {
 public:
  engine::Color originColor{0, 0, 0, 1}, displayColor{1, 0, 0, 1};
  engine::Ref<engine::Text> text;  // default: the one on its object
  std::string originText;

  engine::Event<int> onRefreshView;

  /// Marks so many characters as read. A number outside the line is logged and limited.
  void RefreshView(int index) override;
};
ENGINE_DESCRIBE(LyricsDisplayer, (engine::Component, ZM::LK::Core::ShowsLyrics),
                (originColor, displayColor, text, originText, RefreshView))

/// Writes a syllable over each Chinese character of a text.
class PinyinDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Text> targetText;
  engine::Ref<engine::Text> pinyinTemplate;  // copied for each syllable; centred on its object
  engine::Color originColor{0, 0, 0, 1}, displayColor{1, 0, 0, 1};

  /// For "你好！", the pinyin is "ni-3 ha-3o" or "nǐ hǎo".
  void RefreshPinyinPart(const std::string& characterStr, const std::string& pinyinStr);
  /// Marks so many syllables as read.
  void SetColor(int count);

 private:
  std::vector<engine::Ref<engine::Text>> syllables;
};
ENGINE_DESCRIBE(PinyinDisplayer, (engine::Component), (targetText, pinyinTemplate, originColor, displayColor, SetColor))

}  // namespace Inkleaf
