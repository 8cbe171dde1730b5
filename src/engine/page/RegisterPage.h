#pragma once

namespace engine {

/// The web page, and the words for it. After RegisterUi: `tap`, `see` and `gone` learn to look into a page.
void RegisterPage();

}  // namespace engine
