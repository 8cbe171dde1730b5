#pragma once

#include "devtools/examples/EngineLoader.h"
#include "engine/run/PageChange.h"

#include <optional>

namespace engine {
class Animator;
}

namespace ZMCommon {

/// Changes between example scenes behind the loading screen of the scene "loader". The screen closes and calls
/// OnAnimatedIn; after loading, it opens and calls OnAnimatedOut. (The product changes its scenes with
/// ZM::LK::Core::Loader.)
class Loader : public engine::Component {
 public:
  enum class State { AnimatingIn, LoadingEmpty, LoadingScene, LoadingAtlases, LoadingAdditional, AnimatingOut };
  static constexpr auto loadingSceneName = "loader";

  /// The state that all loads share. It exists until the application ends, so listeners have to remove themselves.
  struct Shared {
    bool useASync = true;
    engine::Event<Loader&> OnStartLoadSequence;
    engine::Event<Loader&> OnLoadAnimationInComplete;
    engine::Event<Loader&> OnLoadAdditionalScenes;  // listeners can load additional scenes here
    engine::Event<Loader&> OnLoadSequenceComplete;
    engine::Event<Loader&> OnLoadAnimationOutComplete;

   private:
    friend class Loader;
    bool loading = false;
    std::string nextScene;
    EngineLoader::Operation loadingOperation;
    std::optional<engine::PageChange> change;
  };
  static Shared& All() { return engine::World::Get().Part<Shared>(); }

  /// Ignored while another load is under way.
  static void LoadScene(const std::string& sceneName);
  static bool IsLoading() { return All().loading; }
  static const std::string& GetLoadingScene() { return All().nextScene; }

  void OnStarted() override;
  void OnFrame() override;

  // Called by the loading screen's animation.
  void OnAnimatedIn();
  void OnAnimatedOut();

 private:
  State state = State::AnimatingIn;
  engine::Ref<engine::Animator> screen;
};
ENGINE_DESCRIBE(Loader, (engine::Component), (OnAnimatedIn, OnAnimatedOut))

}  // namespace ZMCommon
