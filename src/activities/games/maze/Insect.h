#pragma once

#include "activities/games/maze/NeonLine.h"
#include "common/effects/EffectPlayer.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Text.h"
#include "lesson/runner/modules/GameModules.h"

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

/// One end of a pair, with the line that grows from it.
class Insect : public engine::Component {
 public:
  Inkleaf::SoundAsset loveSound, sadSound;
  engine::Ref<NeonLine> neonLine;
  engine::Ref<engine::Animator> animator;   // with the triggers Love and Sad
  engine::Ref<Inkleaf::EffectPlayer> love;  // plays when the pair meets

  int InsectID = 0, ClueID = 0;
  glm::ivec2 OriginIndex{0};
  Inkleaf::SoundAsset sound;  // its voice
  int colorId = 0;

  bool IsConnected() const { return connected; }
  /// Sets whether the pair is connected. After a change the insect plays its happy or sad reaction.
  void SetConnected(bool now);

 private:
  bool connected = false;
};
ENGINE_DESCRIBE(Insect, (engine::Component), (loveSound, sadSound, neonLine, animator, love))

/// An insect with a picture on its back; without a picture, it shows the text of its voice.
class LKInsect : public Insect {
 public:
  engine::Ref<engine::Picture> icon, background;
  engine::Ref<engine::Text> text;
  std::vector<Inkleaf::PictureAsset> backgroundSvgAssets, linePictures;  // by colour number, used cyclically

  void SetData(const Inkleaf::ConnectGameLessonModule::SwipeMazeItemData& itemData);
};
ENGINE_DESCRIBE(LKInsect, (Insect), (icon, background, text, backgroundSvgAssets, linePictures))

/// Pairs of insects for authors to choose from.
class InsectsLibrary : public engine::DataAsset {
 public:
  struct InsectsPair {
    engine::Asset<engine::Template> Female, Male;
  };
  std::string AssetName;
  std::vector<InsectsPair> Pairs;

  void switchItem() {
    for (InsectsPair& pair : Pairs) std::swap(pair.Female, pair.Male);
  }
};
ENGINE_DESCRIBE(InsectsLibrary::InsectsPair, (), (Female, Male))
ENGINE_DESCRIBE(InsectsLibrary, (engine::DataAsset), (AssetName, Pairs))

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
