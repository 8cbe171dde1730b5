#pragma once

namespace ZM::Painting {

void RegisterPainting();

}  // namespace ZM::Painting
