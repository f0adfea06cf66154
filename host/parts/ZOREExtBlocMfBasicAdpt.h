// Host base of elements with nothing inside.
#pragma once

#include "ZORIExtBloc.h"

class ZOREExtBlocMfBasicAdpt : public ZORIExtBloc {
 public:
  HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var&) override { return S_OK; }
};
