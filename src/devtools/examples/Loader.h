#pragma once

#include "devtools/examples/EngineLoader.h"
#include "engine/run/PageChange.h"

#include <optional>

namespace engine {
class Animator;
}

namespace ZMCommon {

/// Changes between the scenes of the examples, one at a time, behind the screen of the scene "loader": that closes,
/// calls OnAnimatedIn, waits, opens and calls OnAnimatedOut. (The product changes its scenes with
/// ZM::LK::Core::Loader.)
class Loader : public engine::Component {
 public:
  enum class State { AnimatingIn, LoadingEmpty, LoadingScene, LoadingAtlases, LoadingAdditional, AnimatingOut };
  static constexpr auto loadingSceneName = "loader";

  /// What all loads share. They last for the run, so who listens takes itself off.
  struct Shared {
    bool useASync = true;
    engine::Event<Loader&> OnStartLoadSequence;
    engine::Event<Loader&> OnLoadAnimationInComplete;
    engine::Event<Loader&> OnLoadAdditionalScenes;  // the time to add some of one's own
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

  // For the screen's clip.
  void OnAnimatedIn();
  void OnAnimatedOut();

 private:
  State state = State::AnimatingIn;
  engine::Ref<engine::Animator> screen;
};
ENGINE_DESCRIBE(Loader, (engine::Component), (OnAnimatedIn, OnAnimatedOut))

}  // namespace ZMCommon
