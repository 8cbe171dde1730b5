/*
 * Lets the user change a painting's drawers and brushes, and shows their current state. Clicks and
 * toggles write straight into the selected drawer, its brush or the painting's list of drawers.
 * OnFrame reads these back, so the menu also follows changes made elsewhere. A drawer must be
 * selected before anything else happens, since both directions go through selectedPainter.
 */
#include "devtools/examples/painting/Menu.h"

#include "lesson/painting/PaintingDrawerManager.h"

namespace ZM::Painting::Examples {
namespace {

template <class T>
std::size_t IndexIn(const std::vector<T>& list, const T& one) {
  // Gives the size of the list if the item is missing, which is one past the last valid index.
  return std::find(list.begin(), list.end(), one) - list.begin();
}

void ShowChoice(const engine::SceneObject& row, std::size_t chosen) {
  std::size_t index = 0;
  // Buttons are matched to the list by their order below the row. An index past the last button
  // leaves the whole row enabled.
  for (engine::Button* button : row.GetAllBelow<engine::Button>()) button->interactable = index++ != chosen;
}

}  // namespace

void Menu::OnStarted() {
  // Comes first, as the handlers and OnFrame need a selected drawer. An empty list of painters
  // makes this throw.
  OnPainterSelect(0);
  targetPainting->RegisterStatistic(statistic);
  drawLineToggle->onChanged.Add(this, &Menu::OnDrawLineToggle);
  alphaBlendToggle->onChanged.Add(this, &Menu::OnAlphaBlendToggle);
  drawEmptyToggle->onChanged.Add(this, &Menu::OnDrawEmptyToggle);
}

void Menu::OnPainterSelect(int painter) { selectedPainter = painters.at(painter); }
void Menu::OnPainterSelectPaint(int paint) { selectedPainter->SetPaintProperties(*paints.at(paint)); }

void Menu::OnSelectCustomColor(int color) {
  // With three colours, 0 to 2 select one of them, and 3, the additional button, turns the custom
  // colour off.
  const bool listed = color < std::ssize(colors);
  Brush().SetCustomColor(listed, listed ? std::optional(colors.at(color)) : std::nullopt);
}

void Menu::OnToggleButtonClick() {
  // Nothing erased means that the drawer wasn't in the list, so it is added. Otherwise it has just
  // been removed.
  if (!std::erase(targetPainting->paintingDrawers, selectedPainter))
    targetPainting->paintingDrawers.push_back(selectedPainter);
}

void Menu::OnFrame() {
  const PaintProperties& brush = Brush();
  ShowChoice(*painterButtons, IndexIn(painters, selectedPainter));
  ShowChoice(*paintButtons, IndexIn(paints, selectedPainter->paintProperties));
  ShowChoice(*drawTypeButtons, static_cast<std::size_t>(brush.drawingType));
  // Without a custom colour the size of the list is used, which is the index of the additional
  // button.
  ShowChoice(*colorButtons, brush.useCustomColor ? IndexIn(colors, brush.customColor) : colors.size());
  drawLineToggle->SetOnQuietly(brush.drawLine);
  alphaBlendToggle->SetOnQuietly(brush.alphaBlend);
  drawEmptyToggle->SetOnQuietly(brush.drawOnEmpty);
  painterToggleButton->SetText(std::ranges::count(targetPainting->paintingDrawers, selectedPainter) ? "ON" : "OFF");

  std::string locks;
  for (const auto& [id, drawer] : PaintingDrawerManager::LockedIds())
    locks += fmt::format("{} ({})\n", id, drawer->Class().ShortName());
  lockedInfo->SetText(locks);
  drawingOnTexture->SetText(std::string("Drawing new pixels on texture : ") + (statistic.Drawing() ? "True" : "False"));
}

}  // namespace ZM::Painting::Examples
