#include "host/Presentation.h"

#include "host/headless/Components.h"
#include "host/headless/Journal.h"

namespace host {

const ComponentKind WebView::kind = ComponentKind::WebView;
void WebView::LoadHtml(std::string_view address, int top, int left, int bottom, int right) const {
  headless::Journal("LoadHtml", address, top, left, bottom, right);
}

const ComponentKind UITextureMirror::kind = ComponentKind::UITextureMirror;

}  // namespace host
