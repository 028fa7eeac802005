#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace host::headless {

// One end of a TCP connection, closed when it goes. No call blocks.
//
// Where the other end lies in this process too, nothing is ever under way: what one end has done, the
// other finds at its next call. So a tick sees the same in every run.
class Line {
 public:
  Line(const std::string& host, int port);  // begins to connect; `host` is an address or a name
  ~Line();
  Line(Line&&) noexcept;
  Line& operator=(Line&&) noexcept;

  // A line that can't be made, or has broken, is neither.
  bool IsConnecting() const;
  bool IsOpen() const;

  void Write(std::string_view bytes);  // kept until the line is open and takes them
  std::string Read();                  // all that has arrived; notices when the other end has gone
  void Close();

 private:
  friend class Door;
  struct End;
  explicit Line(std::shared_ptr<End> end);
  std::shared_ptr<End> end_;
};

// Takes the connections to a free port of 127.0.0.1.
class Door {
 public:
  Door();
  ~Door();

  int Port() const;
  std::optional<Line> Accept();  // none when nobody waits

 private:
  struct Acceptor;
  std::unique_ptr<Acceptor> acceptor_;
};

}  // namespace host::headless
