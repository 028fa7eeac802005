#pragma once

#include <string_view>
#include <vector>

#include "Framework/ClassName.h"
#include "host/Widgets.h"

namespace game::ui {

class Binding;

// The widgets of a window or of a list's cell by name. They are members that name themselves:
//
//   struct QuitView : ui::View {
//     ui::Label content{this, "m_content_label"};
//   };
class View {
 public:
  View() = default;
  View(const View&) = delete;
  View& operator=(const View&) = delete;

  // Finds every widget below the object. One that is missing is a fault with the names of the owner, the
  // widget and its kind.
  void Bind(host::Object root, std::string_view owner);

  host::Object root;

 private:
  friend class Binding;
  std::vector<Binding*> bindings_;
};

// What a view binds. It lives in its view.
class Binding {
 public:
  Binding(View* view, std::string_view name) : name_(name) { view->bindings_.push_back(this); }
  virtual void Bind(const View& view, std::string_view owner) = 0;

 protected:
  ~Binding() = default;
  // The object of that name below the view's root.
  static host::Object Find(const View& view, std::string_view name, std::string_view kind,
                           std::string_view owner);
  [[noreturn]] static void Missing(std::string_view name, std::string_view kind, std::string_view owner);

  std::string_view name_;
};

template <class Component>
class Bound final : public Component, private Binding {
 public:
  Bound(View* view, std::string_view name) : Binding(view, name) {}

 private:
  void Bind(const View& view, std::string_view owner) override {
    const host::Object found = Find(view, name_, ClassName<Component>(), owner);
    Component& component = *this;
    if constexpr (std::is_same_v<Component, host::Object>) {
      component = found;
    } else {
      component = found.GetComponent<Component>();
    }
    if (!component) Missing(name_, ClassName<Component>(), owner);
  }
};

// Any other component can be bound, too: ui::Bound<host::WebView>.
using Object = Bound<host::Object>;
using Widget = Bound<host::Widget>;
using Label = Bound<host::Label>;
using Sprite = Bound<host::Sprite>;
using Texture = Bound<host::Texture>;
using Button = Bound<host::Button>;
using Toggle = Bound<host::Toggle>;
using Input = Bound<host::Input>;
using PopupList = Bound<host::PopupList>;
using ProgressBar = Bound<host::ProgressBar>;
using ScrollBar = Bound<host::ScrollBar>;
using ScrollView = Bound<host::ScrollView>;
using Panel = Bound<host::Panel>;
using Grid = Bound<host::Grid>;
using Table = Bound<host::Table>;
using TextList = Bound<host::TextList>;
using Anchor = Bound<host::Anchor>;
using DragItem = Bound<host::DragItem>;
using PositionTween = Bound<host::PositionTween>;
using ScaleTween = Bound<host::ScaleTween>;
using AlphaTween = Bound<host::AlphaTween>;

}  // namespace game::ui
