#pragma once

#include "content/lessons/LessonModuleBase.h"
#include "content/remote/ZMRemoteContentManager.h"

namespace LK::Core {
struct CourseInfo;
struct CourseTaskInfo;
}  // namespace LK::Core

namespace Inkleaf {

/// Loads the templates and modules of lessons: downloads them by day, and reads them into memory by task.
class RemoteContentLoader {
 public:
  using Manager = ZM::Common::RemoteContent::ZMRemoteContentManager;
  using TemplateCallback = engine::Callback<engine::SceneObject*>;
  using ModuleCallback = engine::Callback<engine::Asset<LessonModuleBase>>;

  static std::string LessonTemplateToRemotePath(const std::string& templatePath);
  static std::string LessonModuleToRemotePath(const std::string& modulePath);

  /// Calls back with null if it fails, which the manager reports.
  template <class T>
  static engine::Task<engine::Asset<T>> LoadContents(std::string remotePath, bool checkOnDisk) {
    const auto handle = Manager::LoadContentAsync<T>(remotePath, checkOnDisk);
    co_await handle->Task();
    co_return handle->Result();
  }

  /// Downloads everything that a day needs. Calls back with the success, immediately if nothing is needed.
  static void PrepareCourseRemoteContent(const ::LK::Core::CourseInfo& courseInfo, engine::Callback<bool> onComplete);
  /// Loads everything that a task needs, one piece per frame, and keeps it inactive.
  static void PreloadCourseTaskRemoteContent(const ::LK::Core::CourseTaskInfo& courseTaskInfo);

  /// Returns an active copy at the top of the scene, or null if it can't be loaded. If it was preloaded, the result
  /// is immediate.
  static void GetTemplate(const std::string& templateName, TemplateCallback callback);
  /// Creates an inactive copy, which the next GetTemplate returns.
  static void PreLoadTemplate(const std::string& templateName, TemplateCallback finishCallBack = {});
  static void GetLessonModule(const std::string& lessonModule, ModuleCallback callback);
  /// The same as a T: GetLessonModule<LessonModule>(name, Bind(this, &Injecter::OnModule)).
  template <class T>
  static void GetLessonModule(const std::string& lessonModule, engine::Callback<engine::Asset<T>> callback) {
    GetLessonModule(lessonModule, ModuleCallback(&Owner(), [callback](const engine::Asset<LessonModuleBase>& module) {
                      callback(engine::Asset<T>(std::dynamic_pointer_cast<T>(module.Share()), module.Path()));
                    }));
  }

  /// Stops all loads and releases everything. Callbacks of an unfinished preload aren't called.
  static void ClearCache();

  /// Checks for a newer course. If there is one, and the requesting page still exists, a popup offers to restart.
  static engine::Task<> UpdateCatalogs(engine::Ref<engine::Component> page);
  /// Whether the last check has found a newer course.
  static bool UpdateCatalog();

 private:
  static engine::Owner& Owner();
};

}  // namespace Inkleaf
