#include "account/desk/DeskRequest.h"

#include "account/desk/OutsideWorld.h"
#include "engine/fields/Enum.h"
#include "framework/language/ZMBaseLanguageManager.h"

namespace ZM::Account {

std::shared_ptr<engine::WebTransfer> AskOutside(const std::string& path, const std::string& body,
                                                engine::Callback<engine::WebTransfer&> answer) {
  using engine::WebRequest;
  const std::string address = OutsideWorld::Address("/outside/" + path);
  WebRequest request = body.empty() ? WebRequest::Get(address) : WebRequest::Post(address, body, "application/json");
  request.headers.emplace_back("Language", engine::EnumName(Base::ZMBaseLanguageManager::Instance().language));
  return engine::WebClient::Get().Send(std::move(request), std::move(answer));
}

}  // namespace ZM::Account
