#pragma once

namespace ZM::LK::SVGCharacter {

void RegisterStrokes();

}  // namespace ZM::LK::SVGCharacter
