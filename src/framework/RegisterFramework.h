#pragma once

namespace ZM::Base {

void RegisterFramework();

}  // namespace ZM::Base
