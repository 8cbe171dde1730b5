#pragma once

#include "engine/base/Event.h"
#include "engine/stage/Sprite.h"
#include "lesson/painting/TextureUpdater.h"

#include <map>
#include <optional>
#include <string>

namespace ZM::Painting {

class PaintingDrawer;

/// A surface that brushes paint on: the texture of the Sprite beside it. Strokes go into a working copy, and what they
/// changed reaches the texture once a frame. Until it is initialised it ignores them.
class Painting : public engine::Component {
 public:
  static constexpr const char* MainTexture = "_MainTex";

  std::vector<engine::Ref<PaintingDrawer>> paintingDrawers;  // who may paint here; earlier ones take a stroke over
  std::string shaderTextureName = MainTexture;               // any other: a second Sprite, which lies over the first
  bool textureIsEmpty = false;                               // restoring then fades to nothing
  bool initializeOnAwake = true;
  bool copyTexture = true;  // else all that show the same picture are painted too
  int smoothness = 3;       // stamps from one point of a stroke to the next

  engine::Event<std::shared_ptr<engine::Texture>> OnTextureSet;
  engine::Event<Painting&, int> OnPaintingStart, OnPaintingStop;  // with the stroke's handle

  /// Only the first time counts.
  void Initialize(std::shared_ptr<engine::Texture> texture, bool isEmpty, std::string textureName);
  /// With what its sprite shows, if that is anything.
  void InitializeWithInspectorSettings();
  void SetUpShaderProperty(std::string name) { shaderTextureName = std::move(name); }

  // A stroke for each handle. Points are in pixels of the texture.
  void StartDrawing(int id, glm::vec2 texelPoint, const PaintProperties& brush);
  void Draw(int id, glm::vec2 texelPoint, const PaintProperties& brush);
  void StopDrawing(int id);
  /// Ends a stroke without telling anybody.
  void ForgetStroke(int id) { lastTexelPoints.erase(id); }

  /// The working copy, starting with the lowest row. Code that changes it must report the area.
  std::span<Pixel> GetCachedTexture() { return updater ? updater->TexturePixels() : std::span<Pixel>(); }
  void PushMoficationArea(const PaintingModificationData& area, int id) { modifications[id].Add(area); }
  const std::shared_ptr<engine::Texture>& GetCurrentTexture() const { return modifiedTexture; }
  glm::vec2 TextureDimensions() const { return updater ? updater->Size() : glm::ivec2(0); }
  /// How many pixels of its sprite can be seen.
  int GetNonAlphaPixelNum() const;

  /// Once it is initialised, and one at a time.
  void RegisterStatistic(IModifyTextureStatistic& statistic);
  void UnregisterStatistic(IModifyTextureStatistic& statistic);

  /// The sprite of an object that a texture's name stands for, if it has one.
  static engine::Sprite* SpriteOf(const engine::SceneObject& object, std::string_view textureName);
  /// Shows a texture on an object, and sees to it that rays hit the object.
  static void ShowOn(engine::SceneObject& object, std::string_view textureName,
                     std::shared_ptr<engine::Texture> texture);

  void OnCreated() override;
  void OnLateFrame() override;

 private:
  void DrawOnTexelPoint(int id, glm::vec2 point, const PaintProperties& brush);

  std::shared_ptr<engine::Texture> modifiedTexture;
  std::optional<TextureUpdater> updater;
  std::map<int, glm::vec2> lastTexelPoints;
  std::map<int, PaintingModificationData> modifications;  // in this frame
};
ENGINE_DESCRIBE(Painting, (engine::Component),
                (paintingDrawers, shaderTextureName, textureIsEmpty, initializeOnAwake, copyTexture, smoothness,
                 InitializeWithInspectorSettings))

}  // namespace ZM::Painting
