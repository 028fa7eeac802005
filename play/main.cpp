#include <cstdio>

#include "host/headless/Journal.h"
#include "play/Driver.h"

int main() {
  Driver driver;
  driver.Start();
  driver.Wait(1);
  driver.Back();
  for (const std::string& line : host::headless::TakeJournal()) std::puts(line.c_str());
}
