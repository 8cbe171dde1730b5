#pragma once

#include "engine/fields/Describe.h"

namespace ZM::Base {

/// Whether the user agrees to the privacy policy. Preferences hold the numbers.
enum class ZMBaseLegalAgreementStatus { None, Accepted, Decline, NoNeeded };
ENGINE_DESCRIBE_ENUM(ZMBaseLegalAgreementStatus, None, Accepted, Decline, NoNeeded)

}  // namespace ZM::Base
