#pragma once

#include "UI/Window.h"
#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Entry.h"
#include "host/headless/Assets.h"

namespace game {

// A window that stays open for as long as it lives. Its layout is written as in sample/layouts:
//
//   Open<BarView> window("Base", "m_TopResource");
//   window->resources.gold ...  // of the view
template <class ItsView>
class Open final : public ui::Window<ItsView> {
 public:
  Open(std::string_view name, const std::string& layout) {
    host::headless::AddLayouts("[" + std::string(name) + "]\n" + layout);
    const host::Object root = host::LoadResource(name).Clone();
    root.SetName(name);
    root.SetParent(host::FindObject("UIRoot"));
    this->Load(name, root);
    this->Call(Hook::OnShow);
    beat_ = host::OnFrame([this] { this->Call(Hook::Update); });
  }
  ~Open() {
    this->Call(Hook::OnHide);
    this->view.root.Destroy();
  }
  ItsView* operator->() { return &this->view; }

 private:
  host::Subscription beat_;
};

}  // namespace game
