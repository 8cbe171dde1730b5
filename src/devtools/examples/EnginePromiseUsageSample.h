#pragma once

#include "common/log/LKLogger.h"
#include "engine/assets/Prefetch.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/routine/Task.h"
#include "engine/scene/SceneObject.h"

namespace Inkleaf {

/// Loads a picture asynchronously.
struct EnginePromiseSample {
  static engine::Task<engine::Asset<engine::VectorPicture>> LoadSprite(std::string path) {
    co_return co_await engine::Prefetch::Load<engine::VectorPicture>(path);
  }
};

/// Waits for a picture, shows it, and logs the result.
class EnginePromiseUsageSample : public engine::Component {
 public:
  void UsePromise(std::string path) { Start(Show(std::move(path))); }

 private:
  engine::Routine Show(std::string path) {
    const auto picture = co_await EnginePromiseSample::LoadSprite(path);
    if (!picture) co_return LKLogger::Log("There is no picture " + path);
    Object().Need<engine::ShowsPicture>().SetPicture(picture);
    LKLogger::Log("Sprite is loaded");
  }
};
ENGINE_DESCRIBE(EnginePromiseUsageSample, (engine::Component), (UsePromise))

}  // namespace Inkleaf
