// Host default of ZORISpecObject and ZORISpecUpdate. Libraries derive from it for their own types, and call
// its operations by their qualified names.
//
// Update brings the inputs up to date first: the features in sp_IN attributes, and those that make their
// values. Each is updated through its own ZORISpecObject, and again if it is marked meanwhile. Then it runs
// ZORIBuild or, if the feature has none, its own Build, stores or clears the update error, and marks the
// feature up to date. When it fails, it raises the error, and the feature stays not up to date.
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
  // Whether an update is running that hasn't updated this feature yet, or does so for the first time just
  // now. Types that tell themselves whether they are up to date need this. A feature that can't follow its
  // source counts as up to date after the update that has tried, and as late again in the next one.
  bool IsItsTurnToCome() const;
  // Whether the running update comes back to this feature again and again, because this feature and others
  // mark each other.
  bool ComesRound() const;
};
