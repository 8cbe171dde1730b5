#include "framework/web/ZMWebRequestUtils.h"

#include "common/text/URLEncodedData.h"
#include "engine/fields/JsonWriter.h"

#include <algorithm>

namespace ZM::Base {
namespace {

using Deploy::Runtime::EscapeUrl;
using Deploy::Runtime::UnescapeUrl;

struct Address {
  explicit Address(std::string_view all) {
    const auto fragmentAt = std::min(all.find('#'), all.size());
    const auto queryAt = std::min(all.find('?'), fragmentAt);
    start = all.substr(0, queryAt);
    if (queryAt < fragmentAt) query = all.substr(queryAt + 1, fragmentAt - queryAt - 1);
    fragment = all.substr(fragmentAt);
  }
  std::string_view start, query, fragment;
};

/// Calls back for each parameter with its name, its value, and the original text of both.
template <class F>
void ForEachParameter(std::string_view query, F call) {
  while (!query.empty()) {
    const auto end = std::min(query.find('&'), query.size());
    const std::string_view pair = query.substr(0, end);
    query.remove_prefix(std::min(end + 1, query.size()));
    if (pair.empty()) continue;
    const auto equals = std::min(pair.find('='), pair.size());
    call(UnescapeUrl(pair.substr(0, equals)), pair.substr(std::min(equals + 1, pair.size())), pair);
  }
}

}  // namespace

std::string ZMWebRequestUtils::AddParametersToUrl(const std::string& address, const engine::WebFields& parameters) {
  if (parameters.empty() || address.empty()) return address;
  const Address parts(address);
  std::string query;
  const auto add = [&query](std::string_view pair) { (query += query.empty() ? '?' : '&') += pair; };
  for (const auto& [name, value] : parameters) add(name + "=" + (name == "q" ? value : EscapeUrl(value)));
  ForEachParameter(parts.query, [&](const std::string& name, std::string_view, std::string_view written) {
    if (std::ranges::find(parameters, name, &std::pair<std::string, std::string>::first) == parameters.end()) {
      add(written);
    }
  });
  return std::string(parts.start) + query + std::string(parts.fragment);
}

engine::WebFields ZMWebRequestUtils::GetUrlParameters(std::string_view address) {
  engine::WebFields parameters;
  ForEachParameter(Address(address).query, [&](const std::string& name, std::string_view value, std::string_view) {
    parameters.emplace_back(name, UnescapeUrl(value));
  });
  return parameters;
}

std::string ZMWebRequestUtils::DictionaryToJSONString(const std::map<std::string, Value>& dictionary) {
  engine::JsonWriter writer(engine::JsonLayout::Compact);
  struct Write {
    engine::JsonWriter& to;
    void operator()(std::monostate) { to.Text(""); }
    void operator()(const std::string& value) { to.Text(value); }
    void operator()(bool value) { to.Bool(value); }
    void operator()(int value) { to.Integer(std::int64_t{value}); }
    void operator()(double value) { to.Number(value); }
  };
  writer.Begin('{');
  for (const auto& [name, value] : dictionary) {
    writer.Key(name);
    std::visit(Write{writer}, value);
  }
  writer.End('}');
  return writer.Take();
}

}  // namespace ZM::Base
