#pragma once

#include "engine/base/Event.h"
#include "engine/stage/Sprite.h"
#include "lesson/painting/TextureUpdater.h"

#include <map>
#include <optional>
#include <string>

namespace ZM::Painting {

class PaintingDrawer;

/// A surface for brushes: the texture of the Sprite on the same object. Strokes change a working copy, and the changed
/// area is copied to the texture once per frame. Strokes are ignored until the painting is initialised.
class Painting : public engine::Component {
 public:
  static constexpr const char* MainTexture = "_MainTex";

  std::vector<engine::Ref<PaintingDrawer>> paintingDrawers;  // may paint here; earlier ones can take over a stroke
  std::string shaderTextureName = MainTexture;               // any other name: a second Sprite in front of the first
  bool textureIsEmpty = false;                               // restoring then makes it transparent
  bool initializeOnAwake = true;
  bool copyTexture = true;  // otherwise everything that shows the same texture changes
  int smoothness = 3;       // number of stamps from one point of a stroke to the next

  engine::Event<std::shared_ptr<engine::Texture>> OnTextureSet;
  engine::Event<Painting&, int> OnPaintingStart, OnPaintingStop;  // with the stroke's handle

  /// Only the first call has an effect.
  void Initialize(std::shared_ptr<engine::Texture> texture, bool isEmpty, std::string textureName);
  /// Uses the texture that its sprite shows, if there is one.
  void InitializeWithInspectorSettings();
  void SetUpShaderProperty(std::string name) { shaderTextureName = std::move(name); }

  // Each handle is a stroke. Points are in pixels of the texture.
  void StartDrawing(int id, glm::vec2 texelPoint, const PaintProperties& brush);
  void Draw(int id, glm::vec2 texelPoint, const PaintProperties& brush);
  void StopDrawing(int id);
  /// Ends a stroke without an event.
  void ForgetStroke(int id) { lastTexelPoints.erase(id); }

  /// The working copy, starting with the lowest row. Code that changes it must report the area.
  std::span<Pixel> GetCachedTexture() { return updater ? updater->TexturePixels() : std::span<Pixel>(); }
  void PushMoficationArea(const PaintingModificationData& area, int id) { modifications[id].Add(area); }
  const std::shared_ptr<engine::Texture>& GetCurrentTexture() const { return modifiedTexture; }
  glm::vec2 TextureDimensions() const { return updater ? updater->Size() : glm::ivec2(0); }
  /// Returns the number of visible pixels of its sprite.
  int GetNonAlphaPixelNum() const;

  /// Works only after the initialisation. There is one observer at a time.
  void RegisterStatistic(IModifyTextureStatistic& statistic);
  void UnregisterStatistic(IModifyTextureStatistic& statistic);

  /// Returns the sprite of an object that this texture name stands for, or null.
  static engine::Sprite* SpriteOf(const engine::SceneObject& object, std::string_view textureName);
  /// Shows a texture on an object, and adds a collider if the object has none.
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
