#pragma once

#include "engine/base/Color.h"
#include "engine/stage/Material.h"

#include <vector>

namespace engine {
class SceneObject;
}

namespace ZM::LK::SVGCharacter {

/// Sets materials and colours on an object and everything below it, including hidden objects.
namespace WriteCharacterUtility {

constexpr engine::Material SVGMaterial = engine::Material::Plain;
constexpr engine::Material MaskMaterial = engine::Material::Mask;
constexpr engine::Material WritingMaterial = engine::Material::Written;
constexpr engine::Material DrawInMaskMaterial = engine::Material::DrawnInside;

/// For pictures, except those tagged "Ignore".
void UpdateSvgRendererMaterials(engine::SceneObject& target, engine::Material material);
/// For characters; those tagged "Ignore" keep their colour. Returns the number of characters.
int UpdateStrokeMaterials(engine::SceneObject& target, engine::Material material, engine::Color color);
/// The listed strokes, counted from 1, get the first colour.
void UpdateStrokeColor(engine::SceneObject& target, engine::Color setColor, engine::Color defaultColor,
                       const std::vector<int>& strokes);
void UpdateCharacterCardColor(engine::SceneObject& target, engine::Color color);

}  // namespace WriteCharacterUtility

namespace WritingConst {

constexpr int WRITING_MASK_SORTING_ORDER = 1000;  // of a picture while a character is drawn into it
constexpr engine::Material svgMaterial = engine::Material::Plain;
constexpr engine::Material maskMaterial = engine::Material::Mask;

/// For pictures that are shown, except those tagged "Ignore".
void SetMaterials(engine::SceneObject& target, engine::Material material);

}  // namespace WritingConst
}  // namespace ZM::LK::SVGCharacter
