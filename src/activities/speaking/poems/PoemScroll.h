#pragma once

#include "activities/speaking/follow/TextCopies.h"
#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A whole poem on its scroll, with title and author: speaking/Poem.
class PoemScroll : public TextCopies {
 public:
  struct PoemData {
    std::string Title, Author;
    std::vector<std::string> Lines;
  };
  struct PoemSound {
    SoundAsset Title, Author;
    std::vector<SoundAsset> Lines;
  };

  engine::Asset<PoemAsset> poemAsset;  // replaces the next two
  PoemData poemData;
  PoemSound poemSound;
  engine::Ref<engine::Text> titleText, authorText;
  engine::Ref<engine::Picture> poemPicture;
  std::vector<engine::Asset<engine::VectorPicture>> linePictures;  // by turns, if each line has its own

 private:
  std::vector<Line> CollectLines() override;
  void ShowNothingSaid() override;
  engine::Routine PresentLine() override;
};
ENGINE_DESCRIBE(PoemScroll::PoemData, (), (Title, Author, Lines))
ENGINE_DESCRIBE(PoemScroll::PoemSound, (), (Title, Author, Lines))
ENGINE_DESCRIBE(PoemScroll, (TextCopies),
                (poemAsset, poemData, poemSound, titleText, authorText, poemPicture, linePictures))

/// One line, which is there from the beginning. Only characters that the child says get their colour.
class LineOnScroll : public LineReading {
 public:
  engine::Asset<PoemAsset> poemAsset;  // its line with the index replaces the text and the sound below
  int poemIndex = 0;
  std::string read;
  SoundAsset demoSound;
  SoundAsset rewardSound;
  engine::Ref<engine::Text> poemTextBG;
  engine::Ref<PoemText> poemText;
  engine::Ref<PinyinDisplayer> pinyin;

 private:
  std::vector<Line> CollectLines() override;
  void ShowNothingSaid() override;
  engine::Routine PresentLine() override;
  void ShowHit(int index, int score, std::optional<int> volume) override;
  void ShowLineUnsaid() override { poemText->ClearAll(); }
  engine::Routine ConcludeAll() override;
};
ENGINE_DESCRIBE(LineOnScroll, (LineReading),
                (poemAsset, poemIndex, read, demoSound, rewardSound, poemTextBG, poemText, pinyin))

}  // namespace Inkleaf
