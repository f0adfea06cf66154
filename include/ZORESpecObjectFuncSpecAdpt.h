// How functional specifications behave as features: the host calls this when one is made, moved under another
// father, updated or told to remove something that it holds. Applications derive from it for their own
// specification types, and register the class for ZORISpecObject and ZORISpecUpdate. When such a class
// overrides IsUpToDate, the update engine only calls it for types that their catalog marks as "asked".
#pragma once

#include "ZORSpecObjectExt.h"

class ZORNotification;

class ZORESpecObjectFuncSpecAdpt : public ZORSpecObjectExt {
 public:
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override;
  // The new specification is active, unless it is a copy of one that is off. It follows its activity
  // parameter.
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag = 0) override;
  // A specification that is put under a main functional set with a result goes to the root set there.
  int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                   const ZORUnicodeString& newAttribute) override;
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override;
  int Update(ZORBaseUnknown_var context) override;
  // The stamp also changes when an elementary specification was updated, has come or gone.
  int GetUpdateStamp() override;

  // Whether a new specification gets a repository for its algorithm configuration.
  virtual bool WithAlgoConfig() const;
  // Called before and after the update, inside its transaction. What AfterProceduralUpdate leaves in
  // `updateResult` is what Update answers; BeforeProceduralUpdate can't change the answer. When the update
  // raises an error, AfterProceduralUpdate is called with 1, and the error goes on.
  virtual void AfterProceduralUpdate(int& updateResult);
  virtual void BeforeProceduralUpdate(int& updateResult);

  // Called when the activity parameter changes, also that of a surfacic specification.
  static void RespondingToChangeActivity(const char* event, void* publisher, ZORNotification* notification,
                                         void* subscriberData, int callback);
};
