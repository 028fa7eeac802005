#pragma once

#include <string_view>

#include "host/Objects.h"

// What is only seen.
namespace host {

struct WebView : Object {
  static const ComponentKind kind;
  void LoadHtml(std::string_view address, int top, int left, int bottom, int right) const;  // pixels
};

struct UITextureMirror : Object {
  static const ComponentKind kind;
};

}  // namespace host
