// What the tests tell about the type TestCFS: its newest version, and the operands of each version by
// context.
#pragma once

#include <map>
#include <string>

#include "ZORICFSInfos.h"

namespace testcfs {

using Operands = std::map<ZORICFSInfos::FM_CFSOperandsContext, std::string>;  // names, separated by blanks

struct Knowledge {
  int newest = 1;
  std::map<int, Operands> versions;
  bool refusesBodies = false;  // its combining shapes fail to prepare a functional body
};

inline Knowledge& Known() {
  static Knowledge knowledge;
  return knowledge;
}

}  // namespace testcfs
