#pragma once

#include <string_view>
#include <type_traits>
#include <vector>

#include "Framework/ClassName.h"
#include "host/Widgets.h"

namespace game {
enum class Hook;
}

namespace game::ui {

class Binding;
class Live;

// The name of a widget that a window lacks. It stays null, and what is written to it goes nowhere.
inline constexpr std::string_view none = "-";

// The widgets of a window, of one of its parts or of a list's cell. They are members that name themselves:
//
//   struct StageCell : ui::View {
//     ui::Button button{this};                     // on the cell's own object
//     ui::Label state{this, "state"};              // anywhere below it
//     ui::Sprite lock{this, "StageBg/Sprite"};     // exactly at this path below it
//     ui::Row<ui::Object, 3> stars{this, "star"};  // see List.h
//   };
class View {
 public:
  View() = default;
  View(const View&) = delete;
  View& operator=(const View&) = delete;

  // Fills the fixed labels below the object and finds every widget. One that is missing is a fault with the
  // names of the owner, the widget and its kind.
  void Bind(host::Object root, std::string_view owner);
  // The same within an object whose labels are filled.
  void BindWithin(host::Object root, std::string_view owner);

  // What happens to the window reaches the parts in it.
  void Call(Hook hook);

  bool Holds(host::Object widget) const;  // anywhere below its object

  // Its members add themselves.
  void Add(Binding* widget) { widgets_.push_back(widget); }
  void Add(Live* live) { live_.push_back(live); }

  host::Object root;
  std::string_view owner;  // the window's name

 private:
  std::vector<Binding*> widgets_;
  std::vector<Live*> live_;
};

// Gives every label below the object that has a text id its text.
void FillFixedLabels(const host::Object& root);

// What a view binds. It lives in its view.
class Binding {
 public:
  virtual void Bind() = 0;

 protected:
  Binding(View* view, std::string_view name) : in_(*view), name_(name) {}
  ~Binding() = default;

  // The object of that name in the view.
  host::Object Find(std::string_view name, std::string_view kind) const;
  [[noreturn]] void Missing(std::string_view name, std::string_view kind) const;

  View& in_;
  std::string_view name_;
};

// A part or a list, whose cells may have parts: it hears of all that happens to the window.
class Live : public Binding {
 public:
  virtual void Call(Hook hook) = 0;

 protected:
  Live(View* view, std::string_view name) : Binding(view, name) {
    if (name != none) view->Add(this);
  }
  ~Live() = default;
};

template <class Component>
class Bound : public Component, private Binding {
 public:
  explicit Bound(View* view, std::string_view name = {}) : Binding(view, name) {
    if (name != none) view->Add(this);
  }

 private:
  void Bind() override {
    const host::Object found = Find(name_, ClassName<Component>());
    Component& component = *this;
    if constexpr (std::is_same_v<Component, host::Object>) {
      component = found;
    } else {
      component = found.GetComponent<Component>();
    }
    if (!component) Missing(name_, ClassName<Component>());
  }
};

// Any other component can be bound, too: ui::Bound<host::WebView>.
using Object = Bound<host::Object>;
using Widget = Bound<host::Widget>;
using Label = Bound<host::Label>;
using Sprite = Bound<host::Sprite>;
using Texture = Bound<host::Texture>;
using Button = Bound<host::Button>;
using Input = Bound<host::Input>;
using PopupList = Bound<host::PopupList>;
using ProgressBar = Bound<host::ProgressBar>;
using ScrollBar = Bound<host::ScrollBar>;
using ScrollView = Bound<host::ScrollView>;
using Grid = Bound<host::Grid>;
using Table = Bound<host::Table>;
using TextList = Bound<host::TextList>;
using Anchor = Bound<host::Anchor>;
using PositionTween = Bound<host::PositionTween>;
using ScaleTween = Bound<host::ScaleTween>;
using AlphaTween = Bound<host::AlphaTween>;

}  // namespace game::ui
