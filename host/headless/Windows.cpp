#include "host/Windows.h"

#include <algorithm>
#include <fmt/format.h>
#include <memory>
#include <ranges>
#include <tuple>

#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Names.h"
#include "host/Screen.h"
#include "host/headless/Assets.h"
#include "host/headless/Build.h"
#include "host/headless/DueList.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"
#include "host/headless/Windows.h"

namespace host {

namespace headless {

namespace {

using game::Hook;

// One load of a window. Any hook may show, hide or unload any window, its own included: whoever calls one
// holds the load and looks again afterwards.
struct Window {
  std::string name;
  E_UIType layer;
  Object root;
  bool isLoaded = true, isShown = false, isCovered = false;
  bool owesHide = false;            // OnShow has run, its OnHide not yet
  bool isUnloading = false;         // OnDestroy is still to come
  int order = 0;                    // the one shown last is in front within its layer
  int changes = 0;                  // times that it was shown or hidden
  std::shared_ptr<Window> itsHost;  // of a shown tab
};
using Load = std::shared_ptr<Window>;

// It is not reported when the window was shown or hidden again meanwhile.
struct AnimationEnd {
  Load window;
  Hook hook;
  int change;
};

struct Manager {
  std::vector<Load> loaded, shown;  // the shown ones from back to front
  std::vector<Load> updated;        // empty between two ticks; it keeps its memory
  DueList<AnimationEnd> animations;
  int lastOrder = 0;
  int depth = 0;  // of windows that are shown from within each other's hooks
  bool isFinishingAll = false;
};
Manager manager;

constexpr int deepest = 32;

Load Find(std::string_view name) {
  const auto found = std::ranges::find(manager.loaded, name, &Window::name);
  return found == manager.loaded.end() ? nullptr : *found;
}

Load TabOf(const Load& host) {
  const auto found = std::ranges::find(manager.shown, host, &Window::itsHost);
  return found == manager.shown.end() ? nullptr : *found;
}

void Call(const Load& window, Hook hook) {
  Guard([&] { game::WindowHook(window->name, hook); });
}

// Greater is farther in front. A tab lies right before its host.
auto Place(const Load& window) {
  const Load& base = window->itsHost ? window->itsHost : window;
  return std::tuple(RulesOf(base->layer).rank, base->order, base != window);
}

void Arrange() {
  manager.shown.clear();
  std::ranges::copy_if(manager.loaded, std::back_inserter(manager.shown), &Window::isShown);
  std::ranges::sort(manager.shown, {}, Place);
}

// Tells windows that they are covered or free again, the rear ones first. Each hook may change what is
// shown, so the search starts over after it.
void UpdateCover() {
  while (!manager.isFinishingAll) {
    Load changed;
    bool covered = false;
    for (const Load& window : std::views::reverse(manager.shown)) {
      if (window->isCovered != covered) changed = window;
      covered = covered || RulesOf(window->layer).covers;
    }
    if (!changed) return;
    changed->isCovered = !changed->isCovered;
    Call(changed, changed->isCovered ? Hook::OnStop : Hook::OnResume);
  }
}

void StartAnimation(const Load& window, Hook end) {
  manager.animations.Add({window, end, ++window->changes});
}

void PayHide(const Load& window) {
  if (!window->isShown && std::exchange(window->owesHide, false)) Call(window, Hook::OnHide);
}

// The window counts as hidden before anybody is told. Its tab goes first.
void Close(const Load& window) {
  if (!window->isShown) return;
  const Load tab = TabOf(window);
  window->isShown = window->isCovered = false;
  window->itsHost.reset();
  window->root.SetActive(false);
  Arrange();
  StartAnimation(window, Hook::OnAnimationBackwardFinished);
  if (tab) Close(tab);
  PayHide(window);
}

void FinishUnloading(const Load& window) {
  if (!std::exchange(window->isLoaded, false)) return;
  std::erase(manager.loaded, window);
  window->root.Destroy();
  Call(window, Hook::OnDestroy);
}

void Unload(const Load& window) {
  window->isUnloading = true;
  Close(window);
  FinishUnloading(window);
}

void LoadWindow(const std::string& name) {
  std::optional<E_UIType> layer;
  Guard([&] { layer = game::GetUIType(name); });
  if (!layer) return LogUtil::Log(fmt::format("{} can't be shown: no such window", name));
  const TreeSection* layout = FindLayout(name);
  if (!layout) return LogUtil::LogError(fmt::format("{} can't be shown: no layout", name));
  const Object root = HandleOf(&BuildSection(*layout, NodeOf(FindObject(names::uiRoot))));
  const auto window = std::make_shared<Window>(Window{.name = name, .layer = *layer, .root = root});
  manager.loaded.push_back(window);
  if (!Guard([&] { game::WindowInit(name, root); })) Unload(window);
}

void Open(const Load& window, const Load& host) {
  window->isShown = window->owesHide = true;
  window->order = ++manager.lastOrder;
  window->itsHost = host;
  window->root.SetActive(true);
  Arrange();
  StartAnimation(window, Hook::OnAnimationForwardFinished);
  Call(window, Hook::OnShow);
}

// Ends what is under way with the window, so that it can be shown: a hook may ask for it in the middle of
// hiding or unloading.
void Settle(const std::string& name) {
  const Load window = Find(name);
  if (!window) return;
  Close(window);
  PayHide(window);
  if (window->isUnloading) FinishUnloading(window);
}

// A hook on the way may itself show the window or take away its host. What came last holds.
void Show(const std::string& name, const Load& host) {
  const auto hasRoom = [&] { return !host || (host->isShown && !TabOf(host)); };
  Settle(name);
  if (!Find(name) && hasRoom()) LoadWindow(name);
  const Load window = Find(name);
  if (window && !window->isShown && hasRoom()) Open(window, host);
}

Object TryToShow(const std::string& name, const Load& host) {
  if (manager.isFinishingAll) return {};
  if (manager.depth == deepest) {
    LogUtil::LogError(fmt::format("{} can't be shown: hooks call each other in a ring", name));
    return {};
  }
  ++manager.depth;
  Show(name, host);
  UpdateCover();
  --manager.depth;
  const Load window = Find(name);
  return window && window->isShown ? window->root : Object();
}

}  // namespace

void UpdateWindows() {
  std::vector<Load> windows = std::exchange(manager.updated, {});
  windows = manager.shown;  // their hooks may show and hide others
  for (const Load& window : windows)
    if (window->isShown) Call(window, Hook::Update);
  windows.clear();
  manager.updated = std::move(windows);
}

void EndWindowAnimations() {
  for (const AnimationEnd& end : manager.animations.Take())
    if (end.window->isLoaded && end.window->changes == end.change) Call(end.window, end.hook);
}

LayerRules RulesOf(E_UIType layer) {
  switch (layer) {
    case E_UIType::BaseUI: return {.rank = 0};
    case E_UIType::FullScreen: return {.rank = 1, .covers = true, .keepsTouches = true};
    case E_UIType::Tab: return {.rank = 1};
    case E_UIType::ModalDialog: return {.rank = 2, .covers = true, .keepsTouches = true};
    case E_UIType::Topest: return {.rank = 3};
    case E_UIType::Loading: return {.rank = 4, .keepsTouches = true};
    case E_UIType::ReconnectDialog: return {.rank = 5, .covers = true, .keepsTouches = true};
  }
  return {};
}

std::vector<ShownWindow> ShownWindows() {
  std::vector<ShownWindow> frontFirst;
  std::string cover;
  for (const Load& window : std::views::reverse(manager.shown)) {
    frontFirst.push_back({window->name, window->layer, window->root, cover});
    if (RulesOf(window->layer).covers) cover = window->name;
  }
  return frontFirst;
}

void ForgetWindows() { manager = {}; }

}  // namespace headless

using namespace headless;

// Names are copied: a hook may end what they were taken from.
Object UIManger::ShowUIWindow(std::string_view name) { return TryToShow(std::string(name), nullptr); }

Object UIManger::ShowUITab(std::string_view host, std::string_view tab) {
  const std::string name(tab);
  const Load itsHost = Find(host);
  if (!itsHost || !itsHost->isShown) {
    LogUtil::Log(fmt::format("{} is not shown, so it can't show {}", host, tab));
    return {};
  }
  if (const Load previous = TabOf(itsHost)) Close(previous);
  return TryToShow(name, itsHost);
}

void UIManger::HideUI(std::string_view name) {
  const Load window = Find(name);
  if (!window || !window->isShown) return;
  const Load host = window->itsHost;
  Close(window);
  if (host && host->isShown && !TabOf(host)) Call(host, Hook::OnResume);
  UpdateCover();
}

void UIManger::FinishUIWindow(std::string_view name) {
  if (const Load window = Find(name)) Close(window);
  UpdateCover();
}

void UIManger::DestroyUI(std::string_view name) {
  if (const Load window = Find(name)) Unload(window);
  UpdateCover();
}

void UIManger::FinishAllUI() {
  const bool wasFinishing = std::exchange(manager.isFinishingAll, true);
  for (const Load& window : std::views::reverse(std::vector(manager.shown))) Unload(window);
  for (const Load& window : std::vector(manager.loaded)) Unload(window);
  manager.isFinishingAll = wasFinishing;
}

UIWindowsState UIManger::GetUIState(std::string_view name) {
  const Load window = Find(name);
  if (!window) return UIWindowsState::None;
  return window->isShown ? UIWindowsState::Show : UIWindowsState::Hide;
}

int UIManger::GetPreUICount(std::string_view name) {
  const Load window = Find(name);
  if (!window) return 0;
  return int(std::ranges::count_if(manager.shown, [&](const Load& other) {
    return other->layer != E_UIType::BaseUI && !other->itsHost && Place(other) < Place(window);
  }));
}

double UIManger::activeHeight() { return 1080; }
double UIManger::activeWidth() { return activeHeight() * ScreenWidth() / ScreenHeight(); }

}  // namespace host
