#include "engine/web/WebRequest.h"

#include <algorithm>

namespace engine {
namespace {

std::string EscapeFormText(std::string_view text) {
  std::string escaped;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
    if (plain || std::string_view("-._*").find(c) != std::string_view::npos) {
      escaped += c;
    } else if (c == ' ') {
      escaped += '+';
    } else {
      escaped += {'%', "0123456789ABCDEF"[byte >> 4], "0123456789ABCDEF"[byte & 15]};
    }
  }
  return escaped;
}

}  // namespace

WebRequest WebRequest::Get(std::string address) {
  WebRequest request;
  request.address = std::move(address);
  return request;
}

WebRequest WebRequest::Post(std::string address, std::string body, std::string contentType) {
  WebRequest request = Get(std::move(address));
  request.post = true;
  request.body = std::move(body);
  request.headers.emplace_back("Content-Type", std::move(contentType));
  return request;
}

WebRequest WebRequest::PostForm(std::string address, const WebFields& fields) {
  std::string body;
  for (const auto& [name, value] : fields) {
    if (!body.empty()) body += '&';
    body += EscapeFormText(name) + '=' + EscapeFormText(value);
  }
  return Post(std::move(address), std::move(body), "application/x-www-form-urlencoded");
}

WebRequest WebRequest::PostSections(std::string address, std::vector<WebSection> sections) {
  WebRequest request = Get(std::move(address));
  request.post = true;
  request.sections = std::move(sections);
  return request;
}

std::string AddressForLog(std::string_view address) {
  address = address.substr(0, address.find_first_of("?#"));
  const auto host = address.find("://");
  if (host == std::string_view::npos) return std::string(address);
  const auto path = std::min(address.find('/', host + 3), address.size());
  const auto password = address.substr(0, path).rfind('@');
  if (password == std::string_view::npos) return std::string(address);
  return std::string(address.substr(0, host + 3)).append(address.substr(password + 1));
}

}  // namespace engine
