#pragma once

namespace ZM::Base {

void RegisterTweens();

}  // namespace ZM::Base
