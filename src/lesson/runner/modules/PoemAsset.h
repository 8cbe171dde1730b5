#pragma once

#include "sound/SoundInfo.h"

namespace Inkleaf {

/// A poem with its readings, for all activities that share it.
class PoemAsset : public engine::DataAsset {
 public:
  struct PoemLine {
    std::string text;
    engine::Asset<SoundInfo> sound;
  };
  struct PoemData {
    std::string title;
    engine::Asset<SoundInfo> titleSound;
    std::string author;
    engine::Asset<SoundInfo> authorSound;
    std::vector<PoemLine> PoemLines;
  };

  PoemData poemData;
};
ENGINE_DESCRIBE(PoemAsset::PoemLine, (), (text, sound))
ENGINE_DESCRIBE(PoemAsset::PoemData, (), (title, titleSound, author, authorSound, PoemLines))
ENGINE_DESCRIBE(PoemAsset, (engine::DataAsset), (poemData))

}  // namespace Inkleaf
