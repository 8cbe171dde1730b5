#pragma once

#include "content/lessons/LessonModuleBase.h"
#include "engine/assets/Resources.h"
#include "engine/base/Callback.h"
#include "engine/fields/Describe.h"
#include "lesson/runner/modules/TransitionType.h"
#include "sound/SoundInfo.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {
class VectorPicture;
}

namespace Inkleaf {

using PictureAsset = engine::Asset<engine::VectorPicture>;
using SoundAsset = engine::Asset<SoundInfo>;

/// One step of a task, as an author writes it (docs/authoring/practice.md). Each kind of step derives from it and adds
/// the content of its activity. Modules are shared, so an activity never changes its module; it copies what it has to
/// change.
class LessonModule : public LessonModuleBase {
 public:
  /// Settings shared by all modules of one kind.
  struct Flags {
    bool doReward = false;         // gives stars
    bool uploadData = false;       // uploads the result
    bool uploadVoiceData = false;  // and the recorded voice
    // How a task opens whose first step is of this kind.
    TransitionType videoTransitionType = TransitionType::AirPlane;
    int airPlaneViewIndex = 0;
  };

  static constexpr std::string_view activityTemplateFolderPath = "Inkleaf/Lessons/LessonModulize/";

  std::string activityName;           // default: the name of the file
  std::string activityType;           // selects the template; kinds with only one type set it themselves
  std::vector<SoundAsset> soundList;  // sounds used only by the template
  std::vector<SoundAsset> characterWordSoundList;
  std::string overrideTemplatePath;  // a template of the course that replaces the one of activityType

  virtual Flags GetFlags() const { return {}; }
  std::vector<std::string> GetPreloadPath() const override;

  const std::string& ActivityName() const { return activityName.empty() ? name : activityName; }
  /// The path of the template for its activityType. Empty if the type is unknown or has no template.
  std::string LabelsTemplate() const;
  /// All sounds in its fields, each once.
  std::vector<SoundAsset> Sounds() const;
  /// The text of a file that describes the same module.
  std::string Write() const;

  /// Creates the module's activity under a parent, filled and ready to be initialised. If that isn't possible, the
  /// log says why and the callback gets null.
  static void CreateActivity(engine::Asset<LessonModule> module, engine::SceneObject& parent,
                             engine::Callback<engine::SceneObject*> callback);
  /// Returns "拖图单选" for "拖图单选12", and an empty text for a name of digits alone.
  static std::string ActivityNameToType(std::string_view activityName);
};
ENGINE_DESCRIBE(LessonModule, (LessonModuleBase),
                (activityName, activityType, soundList, characterWordSoundList, overrideTemplatePath))

/// The interface of an activity, or of the data injecter beside it, that is filled from a module. Most derive from
/// Reads.
struct ILessonModuleReader {
  virtual ~ILessonModuleReader() = default;
  virtual void ReadLessonModule(const engine::Asset<LessonModule>& module) = 0;
  /// Returns null until a module has been read.
  virtual const LessonModule* GetLessonModule() const = 0;
};

/// Reads modules of one kind and ignores all others:
///
///     class SceneSeekActivity : public PracticeActivity, public Reads<SceneSeekLessonModule> {
///       void Read(const SceneSeekLessonModule& module) override { … }
template <class Module>
class Reads : public ILessonModuleReader {
 public:
  void ReadLessonModule(const engine::Asset<LessonModule>& module) override {
    auto ofMyKind = std::dynamic_pointer_cast<Module>(module.Share());
    if (!ofMyKind) return;
    lessonModule = {std::move(ofMyKind), module.Path()};
    Read(*lessonModule);
  }
  const LessonModule* GetLessonModule() const override { return lessonModule.Get(); }

 protected:
  /// Called right after the object is created, before the activity is initialised.
  virtual void Read(const Module& module) = 0;

  engine::Asset<Module> lessonModule;
};

}  // namespace Inkleaf
