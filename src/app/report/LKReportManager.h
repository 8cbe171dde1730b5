#pragma once

#include "lesson/loading/Loader.h"

namespace Inkleaf {

// For a report that is a scene of its own. None is shipped: the report is an overlay.

class LearningReportManager : public engine::Component {};
ENGINE_DESCRIBE(LearningReportManager, (engine::Component), ())

class LKReportManager : public engine::Component {
 public:
  void GoBack() { ZM::LK::Core::Loader::LoadScene("Tasks", ZM::LK::Core::LoadingScreenType::Normal); }
};
ENGINE_DESCRIBE(LKReportManager, (engine::Component), (GoBack))

}  // namespace Inkleaf
