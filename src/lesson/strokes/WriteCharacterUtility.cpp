#include "lesson/strokes/WriteCharacterUtility.h"

#include "engine/stage/Picture.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Color;
using engine::Include;
using engine::Material;
using engine::SceneObject;

bool IsIgnored(const engine::Component& component) { return component.Object().tag == "Ignore"; }

void SetOnPictures(SceneObject& target, Material material, Include which) {
  for (engine::Picture* picture : target.GetAllBelow<engine::Picture>(which)) {
    if (!IsIgnored(*picture)) picture->material = material;
  }
}

std::vector<SVGCharacterCreator*> Characters(SceneObject& target) {
  return target.GetAllBelow<SVGCharacterCreator>(Include::Inactive);
}

}  // namespace

void WritingConst::SetMaterials(SceneObject& target, Material material) {
  SetOnPictures(target, material, Include::ActiveOnly);
}

void WriteCharacterUtility::UpdateSvgRendererMaterials(SceneObject& target, Material material) {
  SetOnPictures(target, material, Include::Inactive);
}

int WriteCharacterUtility::UpdateStrokeMaterials(SceneObject& target, Material material, Color color) {
  const auto characters = Characters(target);
  for (SVGCharacterCreator* character : characters) {
    character->ChangeCharacterMaterial(material, IsIgnored(*character) ? character->characterColor : color);
  }
  return static_cast<int>(characters.size());
}

void WriteCharacterUtility::UpdateStrokeColor(SceneObject& target, Color setColor, Color defaultColor,
                                              const std::vector<int>& strokes) {
  for (SVGCharacterCreator* character : Characters(target)) {
    for (int i = 0; i < std::ssize(character->StrokeMaskList()); ++i) {
      character->SetStrokeColor(i, std::ranges::count(strokes, i + 1) ? setColor : defaultColor);
    }
  }
}

void WriteCharacterUtility::UpdateCharacterCardColor(SceneObject& target, Color color) {
  for (SVGCharacterCreator* character : Characters(target)) character->UpdateCharacterColor(color);
}

}  // namespace ZM::LK::SVGCharacter
