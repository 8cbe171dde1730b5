#include "Rules.h"

#include "Call.h"

#include <boost/json/value_to.hpp>

#include <stdexcept>

namespace backend {

Rules Rules::Read(const std::filesystem::path& file) {
  const auto record = ReadRecord(file);
  if (!record) throw std::runtime_error("there is no " + file.string());
  return boost::json::value_to<Rules>(*record);
}

}  // namespace backend
