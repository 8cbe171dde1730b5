#pragma once

namespace ZM::Account {

void RegisterAccount();

}  // namespace ZM::Account
