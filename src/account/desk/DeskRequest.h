#pragma once

#include "engine/web/WebClient.h"

namespace ZM::Account {

/// Asks the backend for what a phone's carrier or maker would answer: "carrier/sim". With a body it is a POST.
std::shared_ptr<engine::WebTransfer> AskOutside(const std::string& path, const std::string& body,
                                                engine::Callback<engine::WebTransfer&> answer);

}  // namespace ZM::Account
