#include "ZORESpecObjectFuncSpecAdpt.h"

#include "ElementaryInside.h"
#include "GenerateFunctionalResults.h"
#include "HostFrame.h"
#include "InitialisedFeature.h"
#include "ReleaseGhost.h"
#include "Says.h"
#include "TellTakersOfGhost.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "UpdateInTransaction.h"
#include "ZORNotification.h"

using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;

HRESULT ZORESpecObjectFuncSpecAdpt::ChangeComponentState(ZORComponentState from, ZORComponentState to,
                                                         void* context) {
  if (to != ZORComponentState::Living)
    InHostFrame([&] { return TrevalonBaseUIServices::ResetUIData(this, TRUE, TRUE); });
  return ZORBaseUnknown::ChangeComponentState(from, to, context);
}

ZORISpecObject* ZORESpecObjectFuncSpecAdpt::Instanciate(const ZORUnicodeString& name,
                                                        const ZORIContainer_var& container,
                                                        unsigned char flag) {
  ZORISpecObject* const made = ZORSpecObjectExt::Instanciate(name, container, flag);
  return InitialisedFeature(made, [&] {
    const HRESULT code = InternalSpecs::InitFuncSpecAfterInstanciate(
        made, WithAlgoConfig(), &ZORESpecObjectFuncSpecAdpt::RespondingToChangeActivity);
    // Elementary specifications may fail here: most are initialised once more when their functional
    // specification holds them.
    return TrevalonEFSInternalServices::IsElementary(made) ? S_OK : code;
  });
}

// A specification that is put under a main functional set with a result goes into the root set of this main
// set instead, if the root set has the attribute `newAttribute`.
int ZORESpecObjectFuncSpecAdpt::ChangeFather(const ZORUnicodeString& attribute,
                                             const ZORISpecObject_var& newFather,
                                             const ZORUnicodeString& newAttribute) {
  ZORISpecObject_var father;
  ZORUnicodeString fatherAttribute;
  if (newFather) {
    InternalSpecs::ManageBeforeFuncSpecChangeFather(this, attribute, newFather, newAttribute,
                                                    &father.Receive(), fatherAttribute);
  }
  return father ? ZORSpecObjectExt::ChangeFather(attribute, father, fatherAttribute)
                : ZORSpecObjectExt::ChangeFather(attribute, newFather, newAttribute);
}

void ZORESpecObjectFuncSpecAdpt::Remove(const ZORBaseUnknown_var& component, int forCloseContext) {
  RemoveInside(this, component, forCloseContext,
               [&] { ZORSpecObjectExt::Remove(component, forCloseContext); });
}

int ZORESpecObjectFuncSpecAdpt::GetUpdateStamp() {
  return StampWithElementary(this, ZORSpecObjectExt::GetUpdateStamp());
}

int ZORESpecObjectFuncSpecAdpt::Update(ZORBaseUnknown_var context) {
  const int updateResult = UpdateInTransaction(
      this,
      [&] {
        TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE);
        // A hidden specification is still updated, but must wait for as few other features as possible. Since
        // its last update it may point at new ones: so ReleaseGhost is called each time.
        if (Says(&TrevalonBasicServices::IsGhost, this)) ReleaseGhost(this);
        // Features that depend on each other would mark each other for ever. So a hidden specification to
        // which the update keeps coming back doesn't mark its body any more.
        if (!ComesRound()) TellTakersOfGhost(this);
        int result = 0;
        BeforeProceduralUpdate(result);
        return ZORSpecObjectExt::Update(context);
      },
      [&](int& result) {
        AfterProceduralUpdate(result);
        TrevalonBaseUIServices::SendNotificationToModify3DVisu(this);
      });
  if (updateResult == 0) GenerateSubResultsOf(this);
  TrevalonBaseUIServices::RedrawNode(this);
  return updateResult;
}

bool ZORESpecObjectFuncSpecAdpt::WithAlgoConfig() const { return false; }

void ZORESpecObjectFuncSpecAdpt::AfterProceduralUpdate(int&) {}

void ZORESpecObjectFuncSpecAdpt::BeforeProceduralUpdate(int&) {}

void ZORESpecObjectFuncSpecAdpt::RespondingToChangeActivity(const char* event, void* publisher,
                                                            ZORNotification* notification,
                                                            void* subscriberData, int callback) {
  InternalSpecs::RespondingToChangeActivity(event, publisher, notification, subscriberData, callback);
}
