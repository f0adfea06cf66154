// What the constraint solver looks at inside an element.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIExtBloc : public ZORInterface<ZORIExtBloc> {
 public:
  // Appends the elements that the solver looks at.
  virtual HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var& children) = 0;
};

using ZORIExtBloc_var = ZORHandle<ZORIExtBloc>;
