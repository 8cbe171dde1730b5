#pragma once

namespace ZM::Base {

void RegisterFramework();
void RegisterLegal();  // a part of it

}  // namespace ZM::Base
