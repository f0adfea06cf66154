// Host default of ZORISpecObject and ZORISpecUpdate. Libraries derive from it for their own types, and call
// its operations by their qualified names.
//
// Update clears the feature's update error, and brings its inputs up to date (see ZORFeature::GetInputs).
// Each is updated through its own ZORISpecObject, and again if it is marked meanwhile. If the feature itself
// is out of date, Update then runs ZORIBuild or, if the feature has none, its own Build, and marks the
// feature as up to date. Update raises the error that stops it. After a failed build, the feature stays out
// of date, and the error is kept as update error.
#pragma once

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORISpecObject.h"
#include "ZORISpecUpdate.h"

class ZORSpecObjectExt
    : public ZORExtension<ZORSpecObjectExt, ZORFeatureExtension, ZORISpecObject, ZORISpecUpdate> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject};

  HRESULT GetFather(ZORISpecObject*& father) override;
  HRESULT GetStartUp(ZORISpecObject*& startup) override;
  HRESULT GetReference(ZORISpecObject*& reference) override;
  HRESULT GetFeatContainer(ZORIContainer*& container) override;
  ZORUnicodeString GetName() const override;
  ZORUnicodeString GetDisplayName() const override;
  ZORBoolean IsSubTypeOf(const char* lateType) override;
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag = 0) override;
  int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                   const ZORUnicodeString& newAttribute) override;
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override;
  void RemoveComponent(ZORISpecObject* component) override;
  HRESULT ListComponents(ZORListValZORISpecObject_var& components) override;
  HRESULT ListPointing(ZORListPtrZORSpecPointing& records) override;
  HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, TCKind elementKind, ZORAttrInOut quality,
                       ZORISpecAttribute*& attribute) override;
  HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                       ZORISpecAttribute*& attribute) override;
  HRESULT GetAttribute(const ZORUnicodeString& name, ZORISpecAttribute*& attribute) override;
  void RemoveAttribute(ZORISpecAttribute* attribute) override;
  int Update(ZORBaseUnknown_var context) override;
  void Build() override;
  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override;
  void SetUpToDate(int state) override;
  int GetUpdateStamp() override;
  ZORTime GetTimeStamp() const override;
  void SetAutoNameFather(ZORISpecObject* father) override;
  void SendRequest(int request) override;

 protected:
  // Whether an update is running that hasn't updated this feature yet. True also while the update builds it
  // for the first time. Imports ask this, so that a source that they can't follow makes them late only once
  // in an update.
  bool IsItsTurnToCome() const;
  // Whether the running update has come back to this feature so often that this feature and others seem to
  // mark each other for ever.
  bool ComesRound() const;
};
