/*
 * Adds what a functional set needs to the creation, move, removal and update of
 * ZORMfMechanicalFeature, which does the basic work in each case. Root functional sets come
 * through the same Remove, after their own step for undo.
 */
#include "ZORESpecObjectFuncSet.h"

#include "AssertionTrace.h"
#include "FunctionalContainer.h"
#include "ModifierChains.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonImportServices.h"
#include "ZORIFunctionalSet.h"
#include "ZORMbiAttribute.h"

ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncSet)

ZORISpecObject* ZORESpecObjectFuncSet::Instanciate(const ZORUnicodeString& name,
                                                   const ZORIContainer_var& container, unsigned char flag) {
  return InitContainer(ZORMfMechanicalFeature::Instanciate(name, container, flag));
}

int ZORESpecObjectFuncSet::ChangeFather(const ZORUnicodeString& attribute,
                                        const ZORISpecObject_var& newFather,
                                        const ZORUnicodeString& newAttribute) {
  // Only a move from one `_FtrList` to another is checked here. If either attribute is a different
  // one, the base class alone decides.
  const bool isAmongChildren =
      attribute == ZORMbiAttribute_FtrList && newAttribute == ZORMbiAttribute_FtrList;
  // A null father is refused silently, whereas a father of the wrong kind also leaves an assertion
  // trace. Both give 0, and the set stays where it is.
  if (isAmongChildren && !newFather) return 0;
  if (isAmongChildren && !ZORIFunctionalSet_var(newFather)) {
    TraceAssertion("pFuncSetNewFather");
    return 0;
  }
  return ZORMfMechanicalFeature::ChangeFather(attribute, newFather, newAttribute);
}

// When the document closes, only the modifier chains are skipped. The other steps still run.
void ZORESpecObjectFuncSet::Remove(const ZORBaseUnknown_var& component, int forCloseContext) {
  // These steps need the component while it is still in its place.
  if (!forCloseContext) LeaveModifierChains(component);
  TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, this, FALSE);
  TrevalonImportServices::BreakLinkIfNecessaryForRemove(this, component, forCloseContext);
  TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(this, component,
                                                                    ZORIFmInit::FMAggregation_Remove);
  TrevalonBaseUIServices::RemoveExplicitConnectToIfNecessary(component);
  TrevalonBasicServices::ManageCurrentFeatureForRemoveChild(this, component);
  ZORMfMechanicalFeature::Remove(component, forCloseContext);
}

int ZORESpecObjectFuncSet::Update(ZORBaseUnknown_var context) {
  // The mask is empty here, whereas functional bodies pass AllFunctionalResults.
  return UpdateContainer(this, 0, [&] { return ZORMfMechanicalFeature::Update(context); });
}
