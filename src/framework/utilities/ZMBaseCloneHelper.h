#pragma once

#include "engine/fields/Records.h"

#include <stdexcept>

namespace ZM::Base {

struct ZMBaseCloneHelper {
  /// A record that shares nothing with its source: it is written as text and read again.
  template <class T>
  static T CloneByXmlSerialization(const T& source) {
    T copy;
    if (!engine::ReadRecord(copy, engine::WriteRecord(source)))
      throw std::invalid_argument("no record that can be read");
    return copy;
  }
};

}  // namespace ZM::Base
