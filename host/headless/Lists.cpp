/*
 * Keeps the state of grids, galleries, rows and tab marks as data on scene nodes, and turns drags
 * and taps into calls of the game's functions. A drag, a new item count or an appearance only puts
 * the gallery into `unsettled`; SettleGalleries later works out the middle cell and reports it if
 * it has changed. The game's functions may change the very grid that calls them, so cells are
 * looked up afresh or copied around such calls.
 */
#include "host/headless/Lists.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "host/headless/Components.h"
#include "host/headless/DueList.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct GalleryData : DataOf<GalleryData> {
  struct Middle {
    // The wanted cell. Drags may push it out of range, and Settle brings it back.
    int index = 0;
    // The cell that onCenter was last told of, or none since the gallery appeared.
    Object reported;
    std::function<void()> onDragStart;
    std::function<void(Object)> onCenter;
  };
  Own<Middle> own;
  void OnAppear(Node& node) override;
};

struct TableItemData : DataOf<TableItemData> {
  bool canOpen = true, open = false;
  void OnAppear(Node& node) override;
};

struct FitPosData : DataOf<FitPosData> {
  bool opened = false;
};

struct TabMarkData : DataOf<TabMarkData> {
  std::string button;
};

// Galleries whose middle may have changed.
DueList<Object> unsettled;

DynamicGridData::Cells* CellsOf(const Object& grid) {
  DynamicGridData* data = FindData<DynamicGridData>(grid);
  return data ? &data->own : nullptr;
}

// Its function may do anything to the grid, so nothing of it is held over the call.
bool AddCell(const UIDynamicGrid& grid) {
  const DynamicGridData& data = *FindData<DynamicGridData>(grid);
  const Object resource = LoadResource(data.cellPath);
  if (!resource) {
    LogUtil::LogError(fmt::format("{} has no cell {}", grid.Name(), data.cellPath));
    return false;
  }
  Node& cell = CopyNode(*NodeOf(resource), NodeOf(grid));
  // Cells stand side by side in order of making: at a width of 200 the third cell finds two before
  // it and gets x = 400.
  cell.position = Vec3(double(data.own.all.size()) * data.cellWidth, 0, 0);
  const Object added = HandleOf(&cell);
  // Listed before it appears and is reported, so that onAdded already finds it counted in
  // childrenCount.
  CellsOf(grid)->all.push_back(added);
  Appear(cell);
  Tell(CellsOf(grid)->onAdded, added);
  return true;
}

void OpenRow(const Object& row, bool open) {
  TableItemData* data = FindData<TableItemData>(row);
  // `canOpen` bars opening only; an open row can still be closed.
  if (!data || (open && !data->canOpen)) return;
  data->open = open;
  row.FindChild("Tween").SetActive(open);
  if (!open) return;
  // Marks the views at every level above the row. Closing the row doesn't take the mark back.
  for (Object list = row.GetParent(); list; list = list.GetParent()) Set(list, &FitPosData::opened, true);
}

void Settle(const Object& gallery) {
  const DynamicGridData::Cells* cells = CellsOf(gallery);
  GalleryData* data = FindData<GalleryData>(gallery);
  // A hidden or empty gallery reports nothing and keeps its index. It comes up again when it
  // appears or gets a new count.
  if (!data || !cells || cells->count == 0 || !IsShown(gallery)) return;
  GalleryData::Middle& middle = data->own;
  // The count is above 0 here, as std::clamp needs. After a drag to the right from cell 0 the
  // index may be -1 and becomes 0.
  middle.index = std::clamp(middle.index, 0, cells->count - 1);
  const Object cell = cells->all[middle.index];
  // Stored before the call, so the same middle isn't told twice running.
  if (std::exchange(middle.reported, cell) == cell) return;
  Tell(middle.onCenter, cell);
}

}  // namespace

void GalleryData::OnAppear(Node& node) {
  // Makes Settle report the middle again after each appearance, even if it is the same cell.
  own.reported = {};
  unsettled.Add(HandleOf(&node));
}

void TableItemData::OnAppear(Node& node) {
  if (Node* details = FindBelow(node, "Tween")) details->active = open;
}

void BeginDragIn(const Object& widget) {
  for (Object gallery = widget; gallery; gallery = gallery.GetParent())
    if (const GalleryData* data = FindData<GalleryData>(gallery)) Tell(data->own.onDragStart);
}

void EndDragIn(const Object& widget, double way) {
  for (Object gallery = widget; gallery; gallery = gallery.GetParent()) {
    GalleryData* data = FindData<GalleryData>(gallery);
    const DynamicGridData* grid = FindData<DynamicGridData>(gallery);
    if (!data || !grid) continue;
    // Going right leads to earlier cells. At a width of 100, a way of -240 rounds to -2 cells, and
    // index 1 becomes 3; a way of 40 changes nothing.
    data->own.index -= int(std::lround(way / grid->cellWidth));
    unsettled.Add(gallery);
  }
}

void SettleGalleries() {
  for (const Object& gallery : unsettled.Take()) Settle(gallery);
}

void TapRow(const Object& widget) {
  const Object row = widget.GetParent();
  // A tap counts only on the part with this name, whose parent is taken for the row.
  if (widget.Name() == "m_Slice") OpenRow(row, !Get(row, &TableItemData::open));
}

void ForgetLists() { unsettled = {}; }

}  // namespace headless

using namespace headless;

const ComponentKind& UIDynamicGrid::kind = kindOf<DynamicGridData>;
void UIDynamicGrid::cellPrefabPath(std::string_view path) const {
  Set(*this, &DynamicGridData::cellPath, path);
}
void UIDynamicGrid::onItemAdded(std::function<void(Object)> function) const {
  if (auto* cells = CellsOf(*this)) cells->onAdded = std::move(function);
}
void UIDynamicGrid::onUpdateItem(std::function<void(Object, int)> function) const {
  if (auto* cells = CellsOf(*this)) cells->onUpdate = std::move(function);
}

int UIDynamicGrid::itemsCount() const {
  const auto* cells = CellsOf(*this);
  return cells ? cells->count : 0;
}

void UIDynamicGrid::itemsCount(int count) const {
  if (!CellsOf(*this)) return;
  // Cells are only ever added here. If one can't be made, those made before it stay, but the old
  // count stands and nobody is updated.
  for (int missing = count - childrenCount(); missing > 0; --missing)
    if (!AddCell(*this)) return;
  // A copy, since onUpdate may change the grid's own list during the loops.
  const std::vector<Object> cells = CellsOf(*this)->all;
  // With 5 cells and a count of 3, the first three are shown and the other two are switched off
  // for later use. A negative count shows none.
  const int shown = std::clamp(count, 0, int(cells.size()));
  // Set before the updates, so that onUpdate reads the new count.
  CellsOf(*this)->count = shown;
  for (int i = 0; i < int(cells.size()); ++i) cells[i].SetActive(i < shown);
  for (int i = 0; i < shown; ++i) Tell(CellsOf(*this)->onUpdate, cells[i], i);
  unsettled.Add(*this);
}

int UIDynamicGrid::childrenCount() const {
  const auto* cells = CellsOf(*this);
  return cells ? int(cells->all.size()) : 0;
}

double UIDynamicGrid::CellWidth() const { return Get(*this, &DynamicGridData::cellWidth); }

void UIDynamicGrid::DestroyCells() const {
  auto* cells = CellsOf(*this);
  if (!cells) return;
  cells->count = 0;
  // The grid is already empty when the first cell is destroyed, so whatever that sets off finds no
  // dying cells in it.
  for (const Object& cell : std::exchange(cells->all, {})) cell.Destroy();
}

void UIDynamicGrid::repositionNow(bool) const {}  // each cell is made in its place

const ComponentKind& UIScrollGallery::kind = kindOf<GalleryData>;
void UIScrollGallery::OnDragStart(std::function<void()> function) const {
  if (GalleryData* data = FindData<GalleryData>(*this)) data->own.onDragStart = std::move(function);
}
void UIScrollGallery::OnCenter(std::function<void(Object)> function) const {
  if (GalleryData* data = FindData<GalleryData>(*this)) data->own.onCenter = std::move(function);
}

const ComponentKind& UITableItem::kind = kindOf<TableItemData>;
bool UITableItem::isCanOpen() const { return Get(*this, &TableItemData::canOpen); }
void UITableItem::isCanOpen(bool can) const { Set(*this, &TableItemData::canOpen, can); }
void UITableItem::OpenItem() const { OpenRow(*this, true); }

const ComponentKind& UIScrollViewFitPos::kind = kindOf<FitPosData>;
bool UIScrollViewFitPos::IsFirstOpened() const { return Get(*this, &FitPosData::opened); }
void UIScrollViewFitPos::FitTargetPosition(Object row) const { Journal(__func__, *this, row); }

const ComponentKind& TabSelectMarkAnimation::kind = kindOf<TabMarkData>;
void TabSelectMarkAnimation::Reset(std::string_view button) const {
  Set(*this, &TabMarkData::button, button);
}
std::string TabSelectMarkAnimation::Button() const { return Get(*this, &TabMarkData::button); }

const ComponentKind& LabelValueAnimation::kind = kindOf<Bare<LabelValueAnimation>>;
void LabelValueAnimation::BeginLabelValueAnimation(double value, bool) const {
  // The final value is shown at once, without counting up to it.
  GetComponent<Label>().SetText(fmt::format("{}", value));
}

}  // namespace host
