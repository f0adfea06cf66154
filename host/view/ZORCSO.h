// What the user has selected in an editor, as paths in the order of selection. Programs without user fill it
// through ZORIFunctionalUIServices.
#pragma once

#include "ZORLists.h"

class ZORCSO : public ZORBaseUnknown {
 public:
  const ZORListValZORBaseUnknown_var& GetSelection() const { return m_selection; }
  void SetSelection(const ZORListValZORBaseUnknown_var& selection) { m_selection = selection; }

 private:
  ZORListValZORBaseUnknown_var m_selection;
};
