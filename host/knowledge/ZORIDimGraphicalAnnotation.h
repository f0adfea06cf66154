// Mark of graphical annotations, which are published like parameters.
#pragma once

#include "ZORInterface.h"

class ZORIDimGraphicalAnnotation : public ZORInterface<ZORIDimGraphicalAnnotation> {};

using ZORIDimGraphicalAnnotation_var = ZORHandle<ZORIDimGraphicalAnnotation>;
