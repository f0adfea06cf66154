#include "ZORTime.h"

#include <chrono>

ZORTime ZORTime::Now() {
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return ZORTime(std::chrono::duration_cast<std::chrono::microseconds>(now).count());
}
