// How functional specifications behave as features: what happens when one is made, moved under another
// father, updated or told to remove something that it holds. Applications derive from this class for their
// own specification types, and register their class for ZORISpecObject and ZORISpecUpdate. When such a class
// overrides IsUpToDate, the update engine only calls it for types that their catalog marks as "asked", and
// their subtypes.
#pragma once

#include "ZORSpecObjectExt.h"

class ZORNotification;

class ZORESpecObjectFuncSpecAdpt : public ZORSpecObjectExt {
 public:
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override;
  // The new specification is active.
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag = 0) override;
  // A specification that is put under a main functional set with a result goes to the root set there.
  int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                   const ZORUnicodeString& newAttribute) override;
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override;
  int Update(ZORBaseUnknown_var context) override;
  // Unless this is an import, the stamp also depends on those of the active elementary specifications.
  int GetUpdateStamp() override;

  // Whether a new specification gets a repository for its algorithm configuration.
  virtual bool WithAlgoConfig() const;
  // Called before and after the update, inside its transaction. What AfterProceduralUpdate leaves in
  // `updateResult` is what Update answers; BeforeProceduralUpdate can't change the answer. When the update
  // raises an error, AfterProceduralUpdate is called with 1, and the error goes on.
  virtual void AfterProceduralUpdate(int& updateResult);
  virtual void BeforeProceduralUpdate(int& updateResult);

  // Called when the activity parameter changes, which switches a specification on or off. Surfacic
  // specifications use this function, too.
  static void RespondingToChangeActivity(const char* event, void* publisher, ZORNotification* notification,
                                         void* subscriberData, int callback);
};
