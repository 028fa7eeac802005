#include "host/Windows.h"

#include <algorithm>
#include <fmt/format.h>
#include <list>
#include <ranges>
#include <tuple>

#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Screen.h"
#include "host/headless/Build.h"
#include "host/headless/Headless.h"
#include "host/headless/Layouts.h"
#include "host/headless/ShownWindows.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

using game::Hook;

struct Window {
  std::string name;
  E_UIType layer;
  Object root;
  bool shown = false;
  bool covered = false;
  int order = 0;        // the one shown last is in front within its layer
  std::string itsHost;  // of a tab
  std::string itsTab;
  std::optional<Hook> animation;  // whose end is reported in the next frame
  std::int64_t animationFrame = 0;
};

struct Manager {
  std::list<Window> windows;  // loaded ones
  int lastOrder = 0;
};
Manager manager;

Window* Find(std::string_view name) {
  const auto found = std::ranges::find(manager.windows, name, &Window::name);
  return found == manager.windows.end() ? nullptr : &*found;
}

void Call(std::string_view window, Hook hook) {
  Guard([&] { game::WindowHook(window, hook); });
}

int Rank(E_UIType layer) {
  switch (layer) {
    case E_UIType::BaseUI: return 0;
    case E_UIType::FullScreen:
    case E_UIType::Tab: return 1;
    case E_UIType::ModalDialog: return 2;
    case E_UIType::Topest: return 3;
    case E_UIType::Loading: return 4;
    case E_UIType::ReconnectDialog: return 5;
  }
  return 0;
}

bool Covers(const Window& window) {
  return window.layer == E_UIType::FullScreen || window.layer == E_UIType::ModalDialog ||
         window.layer == E_UIType::ReconnectDialog;
}

// Greater is farther in front. A tab lies right before its host.
auto Place(const Window& window) {
  const Window* host = Find(window.itsHost);
  const Window& base = host ? *host : window;
  return std::tuple(Rank(base.layer), base.order, host != nullptr);
}

std::vector<const Window*> FrontFirst() {
  std::vector<const Window*> shown;
  for (const Window& window : manager.windows)
    if (window.shown) shown.push_back(&window);
  std::ranges::sort(shown, [](const Window* a, const Window* b) { return Place(*a) > Place(*b); });
  return shown;
}

// Tells windows that they are covered or free again. Each hook may change what is shown, so the search
// starts over after it.
void UpdateCover() {
  for (bool changed = true; changed;) {
    changed = false;
    bool covered = false;
    for (const Window* seen : FrontFirst()) {
      if (seen->covered != covered) {
        Find(seen->name)->covered = covered;
        Call(std::string(seen->name), covered ? Hook::OnStop : Hook::OnResume);
        changed = true;
        break;
      }
      covered = covered || Covers(*seen);
    }
  }
}

Window* Load(std::string_view name) {
  const std::optional<E_UIType> layer = game::GetUIType(name);
  const TreeSection* layout = FindLayout(name);
  if (!layer || !layout) {
    LogUtil::LogError(fmt::format("{} can't be shown: {}", name, layer ? "no layout" : "no such window"));
    return nullptr;
  }
  const Object root = HandleOf(&BuildSection(*layout, NodeOf(FindObject("UIRoot"))));
  manager.windows.push_back({.name = std::string(name), .layer = *layer, .root = root});
  try {
    game::WindowInit(name, root);
  } catch (const std::exception& fault) {
    LogUtil::LogError(fault.what());
    root.Destroy();
    manager.windows.remove_if([&](const Window& window) { return window.name == name; });
  }
  return Find(name);
}

void ReportAnimation(Window& window, Hook end) {
  window.animation = end;
  window.animationFrame = FrameCount() + 1;
}

void Hide(std::string_view name) {
  Window* window = Find(name);
  if (!window || !window->shown) return;
  if (!window->itsTab.empty()) {
    Hide(std::string(window->itsTab));
    return Hide(name);
  }
  if (Window* host = Find(window->itsHost)) host->itsTab.clear();
  window->shown = window->covered = false;
  window->itsHost.clear();
  window->root.SetActive(false);
  ReportAnimation(*window, Hook::OnAnimationBackwardFinished);
  Call(std::string(name), Hook::OnHide);
}

Object Show(std::string_view name, std::string_view host) {
  Window* window = Find(name);
  if (!window) window = Load(name);
  if (!window) return {};
  if (window->shown) Hide(name);
  window = Find(name);
  if (!window) return {};
  window->shown = true;
  window->order = ++manager.lastOrder;
  window->itsHost = host;
  if (Window* itsHost = Find(host)) itsHost->itsTab = name;
  window->root.SetActive(true);
  ReportAnimation(*window, Hook::OnAnimationForwardFinished);
  Call(name, Hook::OnShow);
  UpdateCover();
  window = Find(name);
  return window && window->shown ? window->root : Object();
}

void Destroy(std::string_view name) {
  if (!Find(name)) return;
  Hide(name);
  Call(name, Hook::OnDestroy);
  if (Window* window = Find(name)) window->root.Destroy();
  manager.windows.remove_if([&](const Window& window) { return window.name == name; });
}

}  // namespace

void UpdateWindows() {
  std::vector<std::string> shown;
  for (const Window* window : FrontFirst()) shown.push_back(window->name);
  for (const std::string& name : std::views::reverse(shown)) {
    const Window* window = Find(name);
    if (window && window->shown) Guard([&] { game::WindowUpdate(name, FrameTime()); });
  }
}

void EndWindowAnimations() {
  std::vector<std::pair<std::string, Hook>> ended;
  for (Window& window : manager.windows) {
    if (!window.animation || window.animationFrame > FrameCount()) continue;
    ended.emplace_back(window.name, *std::exchange(window.animation, std::nullopt));
  }
  for (const auto& [name, end] : ended) Call(name, end);
}

std::vector<ShownWindow> ShownWindows() {
  std::vector<ShownWindow> shown;
  for (const Window* window : FrontFirst())
    shown.push_back({window->name, window->layer, window->root, window->covered});
  return shown;
}

void ForgetWindows() { manager = {}; }

}  // namespace headless

using namespace headless;

// The names are copied: a hook may end the window whose name was given.
Object UIManger::ShowUIWindow(std::string_view name) { return Show(std::string(name), ""); }

Object UIManger::ShowUITab(std::string_view host, std::string_view tab) {
  const Window* itsHost = Find(host);
  if (!itsHost || !itsHost->shown) {
    LogUtil::LogError(fmt::format("{} is not shown, so it can't show {}", host, tab));
    return {};
  }
  if (!itsHost->itsTab.empty()) Hide(std::string(itsHost->itsTab));
  return Show(std::string(tab), std::string(host));
}

void UIManger::HideUI(std::string_view name) {
  const Window* window = Find(name);
  if (!window || !window->shown) return;
  const std::string host = window->itsHost;
  Hide(std::string(name));
  const Window* itsHost = Find(host);
  if (itsHost && itsHost->shown) Call(host, Hook::OnResume);
  UpdateCover();
}

void UIManger::FinishUIWindow(std::string_view name) {
  Hide(std::string(name));
  UpdateCover();
}

void UIManger::DestroyUI(std::string_view name) {
  Destroy(std::string(name));
  UpdateCover();
}

void UIManger::FinishAllUI() {
  std::vector<std::string> names;
  for (const Window* window : FrontFirst()) names.push_back(window->name);
  for (const Window& window : manager.windows)
    if (!window.shown) names.push_back(window.name);
  for (const std::string& name : names) Destroy(name);
}

UIWindowsState UIManger::GetUIState(std::string_view name) {
  const Window* window = Find(name);
  if (!window) return UIWindowsState::None;
  return window->shown ? UIWindowsState::Show : UIWindowsState::Hide;
}

int UIManger::GetPreUICount(std::string_view name) {
  const Window* window = Find(name);
  if (!window) return 0;
  int behind = 0;
  for (const Window* other : FrontFirst()) {
    const bool counts = other->layer != E_UIType::BaseUI && other->itsHost.empty();
    if (counts && Place(*other) < Place(*window)) ++behind;
  }
  return behind;
}

double UIManger::activeHeight() { return 1080; }
double UIManger::activeWidth() { return activeHeight() * ScreenWidth() / ScreenHeight(); }

}  // namespace host
