#pragma once

#include "activities/general/parts/SoundPlayButton.h"
#include "engine/routine/Task.h"
#include "engine/stage/Picture.h"

#include <optional>

namespace engine {
class Text;
}
namespace ZM::LK::SVGCharacter {
class SVGCharacterCreator;
}

namespace ZM::LK::Lesson::DataInjecterNS {

/// A card with one answer. It can grow with its picture. All its parts are optional.
class AutoResizeChoiceItem : public engine::Component {
 public:
  engine::Ref<Inkleaf::SoundPlayButton> soundPlayButton;
  engine::Ref<engine::SceneObject> background;
  engine::Ref<engine::Picture> icon;
  engine::Ref<engine::Text> text;
  engine::Ref<SVGCharacter::SVGCharacterCreator> characterCreator;
  engine::Ref<engine::Picture> inBG, outBG;
  engine::Ref<engine::SceneObject> indexGroup;
  std::vector<engine::Ref<engine::Picture>> indexOutlines, indexLetters;  // one of each for every position in the row
  // The position of the picture or character if there is no word below it.
  engine::Ref<engine::SceneObject> wordlessPlace;
  bool autoResize = true;
  glm::vec3 iconScale{1};                      // the card's scale if autoResize is off
  glm::vec3 oriExtends{1.73826f, 1.3035f, 1};  // half the size of a picture that needs no scaling

  void SetData(engine::Asset<engine::VectorPicture> iconAsset, std::string str, engine::Color inBGColor,
               int choiceIndex, engine::Color choiceIndexColor, engine::Asset<Inkleaf::SoundInfo> soundPlayBtnSound);
  /// Shows a character instead of a picture as soon as it is loaded; if it can't be loaded, the card stays as it is.
  /// Without shownStrokes all strokes are shown.
  engine::Task<> SetData(std::string characterName, std::vector<int> shownStrokes, std::string str,
                         engine::Color inBGColor, int choiceIndex, engine::Color choiceIndexColor,
                         engine::Asset<Inkleaf::SoundInfo> soundPlayBtnSound);
  void SetChoiceIndex(int index);
  void SetChoiceIndexColor(engine::Color color);
  /// Adds an object to the picture.
  void SetExtralUI(engine::SceneObject* extralUI);
  void ResizeView();
  void MarkAsSelected(engine::Color outBgColor);

 private:
  std::optional<glm::vec3> oriIndexPos, oriSoundBtnPos, oriTextPos;
};
ENGINE_DESCRIBE(AutoResizeChoiceItem, (engine::Component),
                (soundPlayButton, background, icon, text, characterCreator, inBG, outBG, indexGroup, indexOutlines,
                 indexLetters, wordlessPlace, autoResize, iconScale, oriExtends))

}  // namespace ZM::LK::Lesson::DataInjecterNS
