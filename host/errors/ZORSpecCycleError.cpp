#include "ZORSpecCycleError.h"

#include "ZORISpecObject.h"

ZORSpecCycleError::ZORSpecCycleError(const ZORListValZORISpecObject_var& cycle)
    : m_cycle(std::make_shared<const ZORListValZORISpecObject_var>(cycle)) {}
