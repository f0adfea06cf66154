// A part with a volume of 119000, on which designers move, hide and modify blocks: a plate, three blocks on
// top of it, and a slot through it.
#pragma once

#include "Designer.h"
#include "ZORError.h"
#include "ZORLastError.h"

class Bracket : public Designer {
 protected:
  ZORISpecObject_var AddNamed(const char* name, const Triple& size, const Triple& corner) {
    return m_designed->AddBlock(name, size, corner);
  }
  // Updates the part, which must succeed, and answers the volume of the body's solid.
  double UpdatedVolume() {
    EXPECT_EQ(Update(), "");
    return Volume();
  }
  // Answers the number of the last error or warning, such as "0017", and clears it. Empty when there is none.
  static std::string TakeError() {
    const auto error = ZORLastError::Latest();
    if (!error) return "";
    const std::string id = error->GetMsgId();
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return id.substr(id.find('_') + 1);
  }

  const ZORISpecObject_var m_plate = AddNamed("Plate", {100, 100, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = AddNamed("Boss", {20, 20, 30}, {10, 10, 10});
  const ZORISpecObject_var m_pin = AddNamed("Pin", {10, 10, 20}, {70, 70, 10});
  const ZORISpecObject_var m_rib = AddNamed("Rib", {60, 10, 10}, {10, 80, 10});
  const ZORISpecObject_var m_slot =
      m_designed->AddBlock("Slot", {10, 10, 40}, {50, 50, -10}, operand::Removed);
};
