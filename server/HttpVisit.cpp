/*
 * Reads one HTTP request from a line, in as many pieces as it arrives, and writes one answer. Read
 * is called again until it returns the request; bytes that the parser hasn't taken wait in bytes_.
 * Answer closes the line, and Read returns nothing from then on.
 */
#include "server/HttpVisit.h"

#include <boost/beast/http/write.hpp>
#include <sstream>

namespace server {

namespace http = boost::beast::http;

namespace {

std::string Unescape(std::string_view text) {
  std::string plain;
  for (std::size_t at = 0; at < text.size(); ++at) {
    // "%41" becomes "A" and "+" a space. A percent sign with fewer than two characters after it is
    // kept as it is.
    if (text[at] == '%' && at + 2 < text.size()) {
      plain += static_cast<char>(std::strtol(std::string(text.substr(at + 1, 2)).c_str(), nullptr, 16));
      at += 2;
    } else {
      plain += text[at] == '+' ? ' ' : text[at];
    }
  }
  return plain;
}

std::map<std::string, std::string> FormFields(std::string_view form) {
  std::map<std::string, std::string> fields;
  while (!form.empty()) {
    const std::string_view field = form.substr(0, form.find('&'));
    const std::size_t equals = std::min(field.find('='), field.size());
    // Names and values are unescaped only after the split, so an escaped "&" or "=" stays inside
    // its value. "a=1&b" gives a the value 1 and b an empty one; of a repeated name the last value
    // stays.
    fields[Unescape(field.substr(0, equals))] = Unescape(field.substr(std::min(equals + 1, field.size())));
    form.remove_prefix(std::min(field.size() + 1, form.size()));
  }
  return fields;
}

}  // namespace

HttpVisit::HttpVisit(host::headless::Line line) : line_(std::move(line)) {
  // Without eager, put would stop after the header and leave the body for another call.
  parser_.eager(true);
  // A body of more than 65,536 bytes is an error, and Read then closes the line.
  parser_.body_limit(1 << 16);
}

std::optional<HttpRequest> HttpVisit::Read() {
  bytes_ += line_.Read();
  boost::system::error_code error;
  while (!bytes_.empty() && !parser_.is_done() && !error) {
    // The parser tells how many bytes it took, and only those are dropped. need_more ends the loop
    // but is no failure: the rest is parsed when more has arrived.
    bytes_.erase(0, parser_.put(boost::asio::buffer(bytes_), error));
  }
  if (error && error != http::error::need_more) line_.Close();
  if (!parser_.is_done() || IsOver()) return {};
  const auto& request = parser_.get();
  return HttpRequest{std::string(request.target()), FormFields(request.body())};
}

void HttpVisit::Answer(int status, const std::string& body) {
  http::response<http::string_body> response(static_cast<http::status>(status), 11, body);
  response.keep_alive(false);
  // Sets the Content-Length from the body, so it must come after the body is in place and before
  // the response is written out.
  response.prepare_payload();
  std::ostringstream text;
  text << response;
  line_.Write(text.str());
  line_.Close();
}

}  // namespace server
