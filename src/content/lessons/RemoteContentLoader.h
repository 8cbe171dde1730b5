#pragma once

#include "content/lessons/LessonModuleBase.h"
#include "content/remote/ZMRemoteContentManager.h"

namespace LK::Core {
struct CourseInfo;
struct CourseTaskInfo;
}  // namespace LK::Core

namespace Inkleaf {

/// Brings the templates and modules of lessons: to the device a day at a time, into memory a task at a time.
class RemoteContentLoader {
 public:
  using Manager = ZM::Common::RemoteContent::ZMRemoteContentManager;
  using TemplateCallback = engine::Callback<engine::SceneObject*>;
  using ModuleCallback = engine::Callback<engine::Asset<LessonModuleBase>>;

  static std::string LessonTemplateToRemotePath(const std::string& templatePath);
  static std::string LessonModuleToRemotePath(const std::string& modulePath);

  /// None where it fails, which the manager reports.
  template <class T>
  static engine::Task<engine::Asset<T>> LoadContents(std::string remotePath, bool checkOnDisk) {
    const auto handle = Manager::LoadContentAsync<T>(remotePath, checkOnDisk);
    co_await handle->Task();
    co_return handle->Result();
  }

  /// Downloads all that a day needs. Calls back whether it is there; at once for a day that needs nothing.
  static void PrepareCourseRemoteContent(const ::LK::Core::CourseInfo& courseInfo, engine::Callback<bool> onComplete);
  /// Loads what a task will ask for, a piece a frame, and keeps it out of sight.
  static void PreloadCourseTaskRemoteContent(const ::LK::Core::CourseTaskInfo& courseTaskInfo);

  /// An active copy of its own, at the top of the scene; none where it can't be had. Preloaded, it comes at once.
  static void GetTemplate(const std::string& templateName, TemplateCallback callback);
  /// Makes an inactive copy, which the next GetTemplate hands out.
  static void PreLoadTemplate(const std::string& templateName, TemplateCallback finishCallBack = {});
  static void GetLessonModule(const std::string& lessonModule, ModuleCallback callback);
  /// The same as a T: GetLessonModule<LessonModule>(name, Bind(this, &Injecter::OnModule)).
  template <class T>
  static void GetLessonModule(const std::string& lessonModule, engine::Callback<engine::Asset<T>> callback) {
    GetLessonModule(lessonModule, ModuleCallback(&Owner(), [callback](const engine::Asset<LessonModuleBase>& module) {
                      callback(engine::Asset<T>(std::dynamic_pointer_cast<T>(module.Share()), module.Path()));
                    }));
  }

  /// Ends all loads and lets go of all that was loaded. Who still waits for the preload gets no answer.
  static void ClearCache();

  /// Looks for a newer course; if there is one, and the page that asked is still there, a popup asks to start again.
  static engine::Task<> UpdateCatalogs(engine::Ref<engine::Component> page);
  /// The last look found one.
  static bool UpdateCatalog();

 private:
  static engine::Owner& Owner();
};

}  // namespace Inkleaf
