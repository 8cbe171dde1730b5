#pragma once

#include "content/strokes/SVGCharacterDataLoader.h"
#include "engine/tween/Tween.h"
#include "lesson/strokes/StrokeShape.h"

#include <optional>
#include <string>
#include <vector>

namespace ZM::LK::SVGCharacter {

class CharacterWritingStroke;

/// Shows a character, built from its strokes: { "SVGCharacterCreator": "永" }. At the default scale it is 2.66 units
/// wide. Of several requests under way, the last one is shown.
class SVGCharacterCreator : public engine::Component {
 public:
  enum class DisplayType { Simple, Writing };  // Writing: with a median to trace in each stroke

  std::string visualName;
  engine::Color characterColor{0, 0, 0, 1};
  engine::Color writingColor{0, 0, 0, 1};
  int sortingOrder = 0;       // in the simple display
  std::string customStrokes;  // "3, 1": only these strokes, in this order. Empty: all
  float customScale = -1;     // world units per glyph unit; 0 or less: the default
  DisplayType displayType = DisplayType::Simple;
  engine::Ref<engine::SceneObject> displayRoot;  // default: its own object
  bool autoDisplay = true;                       // loads `visualName` when it is created

  /// Shows strokes that the caller has loaded, and unloads them in its place.
  void Setup(const CharacterStrokes& data, const std::string& strokes = {});
  /// Loads and shows a character, unless it is already shown. If that fails, the previous one stays.
  engine::Task<CharacterStrokes> Setup(const std::string& name, const std::string& strokes, bool queue);
  /// Hides the strokes whose numbers, from 1, are not listed.
  engine::Task<CharacterStrokes> Setup(std::string name, std::vector<int> shownStrokes);
  /// Always builds the character again.
  engine::Task<CharacterStrokes> Setup(const std::string& name, float overrideScale, engine::Color character,
                                       engine::Color writing, const std::string& strokes, bool queue);

  const std::vector<engine::Ref<StrokeShape>>& StrokeMaskList() const { return strokeMaskList; }
  const std::vector<engine::Ref<CharacterWritingStroke>>& WritingStrokeList() const { return writingStrokeList; }
  /// Returns world bounds. Without strokes, an empty box at the origin.
  engine::Box GetRendererBounds() const;

  // These also apply to characters that are built later.
  void ToggleVisual(bool show);
  void SetVisualName(std::string name) { visualName = std::move(name); }
  void ToggleAutoDisplay(bool on) { autoDisplay = on; }
  void UpdateCharacterColor(engine::Color color);
  void SetSortingOrder(int order);
  void ChangeCharacterMaterial(engine::Material material) { ChangeCharacterMaterial(material, characterColor); }
  void ChangeCharacterMaterial(engine::Material material, engine::Color color);

  void SetStrokeColor(int index, engine::Color color);
  engine::Tween StartColorTweener(engine::Color from, engine::Color to, double seconds);

  /// Starts loading in all creators that display automatically, including those on hidden objects.
  static void DispatchAwake(engine::SceneObject& root);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  bool IsSameVisual(const std::string& name, const std::string& strokes) const;
  engine::Task<CharacterStrokes> Request(bool queue);
  engine::Task<CharacterStrokes> LoadAndShow(bool queue);
  void Show(const CharacterStrokes& data);
  engine::SceneObject& DisplayRoot() const { return displayRoot ? *displayRoot : Object(); }
  engine::SceneObject& MakePattern(const char* rootName, const char* pattern);

  std::vector<engine::Ref<StrokeShape>> strokeMaskList;
  std::vector<engine::Ref<CharacterWritingStroke>> writingStrokeList;
  std::string loadedCharacter;             // shown or on its way
  engine::Task<CharacterStrokes> showing;  // the last request, with the strokes that it shows
  int requests = 0;
  std::vector<CharacterStrokes> unloadList;
  std::optional<engine::Material> targetMaterial;
  engine::Tween colorTweener;
  bool waked = false, showVisual = true;
};
ENGINE_DESCRIBE_ENUM(SVGCharacterCreator::DisplayType, Simple, Writing)
ENGINE_DESCRIBE(SVGCharacterCreator, (engine::Component),
                (visualName, characterColor, writingColor, sortingOrder, customStrokes, customScale, displayType,
                 displayRoot, autoDisplay, ToggleVisual, SetSortingOrder))

}  // namespace ZM::LK::SVGCharacter
