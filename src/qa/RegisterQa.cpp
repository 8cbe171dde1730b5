#include "qa/RegisterQa.h"

#include "engine/fields/RegisterClass.h"
#include "qa/stage/StageRehearsal.h"
#include "qa/touch/TouchPlayground.h"
#include "qa/writing/WritingPlayground.h"

namespace Inkleaf {

void RegisterQa() { engine::RegisterClasses<StageRehearsal, TouchPlayground, WritingPlayground>(); }

}  // namespace Inkleaf
