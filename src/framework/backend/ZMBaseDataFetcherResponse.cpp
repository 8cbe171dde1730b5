#include "framework/backend/ZMBaseDataFetcherResponse.h"

#include "engine/fields/RecordText.h"

namespace ZM::Base {

ZMBaseDataFetcherResponse ZMBaseDataFetcherResponse::Read(std::string_view answer) {
  ZMBaseDataFetcherResponse response;
  engine::ReadRecord(response, answer);
  return response;
}

}  // namespace ZM::Base

ENGINE_RECORD(ZM::Base::ZMBaseDataFetcherResponse)
