#pragma once

#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/string_body.hpp>
#include <map>
#include <optional>
#include <string>

#include "host/headless/Line.h"

namespace server {

struct HttpRequest {
  std::string path;
  std::map<std::string, std::string> fields;  // of a form in the body
};

// One request over HTTP, its answer, and the end of the connection.
class HttpVisit {
 public:
  explicit HttpVisit(host::headless::Line line);

  std::optional<HttpRequest> Read();  // the request, once all of it has arrived
  void Answer(int status, const std::string& body);

  bool IsOver() const { return !line_.IsOpen(); }  // answered, or the visitor has left

 private:
  host::headless::Line line_;
  std::string bytes_;
  boost::beast::http::request_parser<boost::beast::http::string_body> parser_;
};

}  // namespace server
