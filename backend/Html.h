#pragma once

#include "Call.h"

#include <boost/json/object.hpp>

#include <string>
#include <string_view>

namespace backend {

/// A text as it can stand in a page, tags and all.
std::string Escaped(std::string_view text);

/// Puts the values in place of "{name}".
std::string Fill(std::string_view text, const boost::json::object& values);

/// Texts for parents stand in both languages, side by side: of "{{Help|帮助}}" the caller's remains.
std::string InLanguageOf(const Call& call, std::string_view text);

/// Answers with backend/data/pages/NAME in the caller's language and the values in place of "{name}", escaped;
/// "{name!}" is HTML as it stands.
void AnswerPage(Call& call, const std::string& name, const boost::json::object& values, int status = 200);
std::string FillPage(const Call& call, const std::string& name, const boost::json::object& values);

}  // namespace backend
