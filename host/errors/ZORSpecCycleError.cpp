/*
 * Stores the cycle, which copies of the error share, and puts its features' names into the
 * message.
 */
#include "ZORSpecCycleError.h"

#include "FeatureNames.h"
#include "ZORISpecObject.h"

ZORSpecCycleError::ZORSpecCycleError(const ZORListValZORISpecObject_var& cycle)
    : m_cycle(std::make_shared<const ZORListValZORISpecObject_var>(cycle)) {
  SetNLSParameters(1, NamesInMessage(cycle));
}
