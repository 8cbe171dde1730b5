#pragma once

#include "lesson/loading/Loader.h"

namespace Inkleaf {

// For products that show the report as a separate scene. This application shows it as an overlay.

class LearningReportManager : public engine::Component {};
ENGINE_DESCRIBE(LearningReportManager, (engine::Component), ())

class LKReportManager : public engine::Component {
 public:
  void GoBack() { ZM::LK::Core::Loader::LoadScene("Tasks", ZM::LK::Core::LoadingScreenType::Normal); }
};
ENGINE_DESCRIBE(LKReportManager, (engine::Component), (GoBack))

}  // namespace Inkleaf
