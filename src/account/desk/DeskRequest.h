#pragma once

#include "engine/web/WebClient.h"

namespace ZM::Account {

/// Requests the answer of a phone's carrier or maker from the local backend: "carrier/sim". With a body it is a POST.
std::shared_ptr<engine::WebTransfer> AskOutside(const std::string& path, const std::string& body,
                                                engine::Callback<engine::WebTransfer&> answer);

}  // namespace ZM::Account
