#pragma once

#include "engine/fields/Describe.h"

#include <string>
#include <string_view>
#include <vector>

namespace ZM::Base {

/// A pair that a module adds to the request for the backend's configuration.
struct DataFetchingArgument {
  std::string key;
  std::string value;
};
ENGINE_DESCRIBE(DataFetchingArgument, (), (key, value))

/// The settings of everything that gets data from the backend.
struct InformationData {
  virtual ~InformationData() = default;

  std::string apiVersion;      // of the requested data; a module may set it when it initialises
  std::string cmsDataVersion;  // of the data that the module applied last; written at run time
  std::vector<DataFetchingArgument> dataFetchingArguments;
};
ENGINE_DESCRIBE(InformationData, (), (apiVersion, cmsDataVersion, dataFetchingArguments))

}  // namespace ZM::Base
