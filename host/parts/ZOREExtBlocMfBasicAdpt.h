// Host base of ZORIExtBloc for elements that show no others to the constraint solver: it lists nothing, and
// there is nothing to override.
#pragma once

#include "ZORIExtBloc.h"

class ZOREExtBlocMfBasicAdpt : public ZORIExtBloc {
 public:
  HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var&) override { return S_OK; }
};
