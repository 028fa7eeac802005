#pragma once

// Requests of a line: each builds one message and sends it.
namespace game::GlobalSendMessage {

void CSOpenOnHookView();
void CSSetUILanguage(int language);  // 0 Chinese, 1 English

}  // namespace game::GlobalSendMessage
