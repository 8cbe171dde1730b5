#pragma once

#include "activities/general/parts/PlayVoiceButton.h"
#include "activities/general/parts/ReadAlong.h"
#include "activities/speaking/follow/LineReading.h"
#include "engine/ui/Text.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// The pace of a PoemPanel, in seconds.
struct PanelRules {
  bool modelReading = true;  // a voice reads each line first, on a yellow panel
  float afterModel = 0;
  float beforePanelOut = 0;
  float afterPanelOut = 0;
  bool waitsForReactions = false;  // waits for the reactions to characters that weren't said
  float afterReactions = 0;
  float betweenLines = 0;
};

/// A poem in its own picture. Its lines come down on a panel. Some characters start a reaction in the picture: when the
/// child says them, or else at the line's end.
class PoemPanel : public LineReading, public Reads<PoemReadLessonModule> {
 public:
  struct PoemCallback {
    int CharacterIndex = 0;  // among the Chinese characters of its line
    engine::Ref<ZM::LK::Core::FinishListener> Callback;
  };
  struct PoemData {
    std::string Poem;
    SoundAsset PoemSound;
    std::vector<PoemCallback> CallbackList;
  };

  // A module or an asset provides texts, sounds and the number of lines. The callbacks are kept.
  engine::Asset<PoemAsset> poemAsset;
  std::vector<PoemData> poemDataList;
  engine::Ref<engine::SceneObject> poemTextPanel, poemTextPanelShowPos, poemTextPanelHidePos;
  engine::Ref<engine::Text> poemText;
  engine::Ref<PinyinDisplayer> pinyin;
  engine::Ref<PlayVoiceButton> voiceButton;

 protected:
  PanelRules pace;

 private:
  void Read(const PoemReadLessonModule& module) override;
  void Merge(const std::vector<Line>& source);
  std::vector<Line> CollectLines() override;
  engine::Routine PresentLine() override;
  void ChangePoemTextPanelView(bool isFollowRead);
  void ShowHit(int index, int score, std::optional<int> volume) override;
  void ShowLineUnsaid() override { RefreshTextColorByHitArr(); }
  void RefreshTextColorByHitArr() { poemText->SetText(CurrentText().Colored(lineHits, spokenColor)); }
  engine::Routine ConcludeLine() override;
};
ENGINE_DESCRIBE(PoemPanel::PoemCallback, (), (CharacterIndex, Callback))
ENGINE_DESCRIBE(PoemPanel::PoemData, (), (Poem, PoemSound, CallbackList))
ENGINE_DESCRIBE(PoemPanel, (LineReading),
                (poemAsset, poemDataList, poemTextPanel, poemTextPanelShowPos, poemTextPanelHidePos, poemText, pinyin,
                 voiceButton))

}  // namespace Inkleaf
