// The feature itself: where it lives, what it is called, what it holds, and its update.
// Every feature answers it. Objects that are handed out carry one reference.
#pragma once

#include "TCKind.h"
#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORTime.h"

class ZORIContainer;
class ZORISpecAttribute;
class ZORSpecPointing;

using ZORIContainer_var = ZORHandle<ZORIContainer>;
using ZORListPtrZORSpecPointing = ZORListPtr<ZORSpecPointing>;

class ZORISpecObject : public ZORInterface<ZORISpecObject> {
 public:
  // The feature that holds this one; none for the part, a fresh instance or a refused child.
  virtual HRESULT GetFather(ZORISpecObject*& father) = 0;
  // The startup of the type: always the same object.
  virtual HRESULT GetStartUp(ZORISpecObject*& startup) = 0;
  virtual HRESULT GetReference(ZORISpecObject*& reference) = 0;
  virtual HRESULT GetFeatContainer(ZORIContainer*& container) = 0;
  // Unique in the container, "Type.N" when automatic; a startup is named after its type.
  virtual ZORUnicodeString GetName() const = 0;
  // The name shown in the tree, may be empty.
  virtual ZORUnicodeString GetDisplayName() const = 0;
  virtual ZORBoolean IsSubTypeOf(const char* lateType) = 0;
  // A new feature of this one's type, without values or father; null on failure.
  virtual ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                                      unsigned char flag = 0) = 0;
  // Moves the feature between component attributes. 0: refused.
  virtual int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                           const ZORUnicodeString& newAttribute) = 0;
  // Asked of the father: deletes the component with all it owns.
  virtual void Remove(const ZORBaseUnknown_var& component, int forCloseContext) = 0;
  // Takes the component out of its attribute; it stays alive without father.
  virtual void RemoveComponent(ZORISpecObject* component) = 0;
  virtual HRESULT ListComponents(ZORListValZORISpecObject_var& components) = 0;
  // Appends a record, to be deleted by the caller, for each attribute that refers to this feature as a whole.
  virtual HRESULT ListPointing(ZORListPtrZORSpecPointing& records) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                               ZORAttrInOut quality, ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                               ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT GetAttribute(const ZORUnicodeString& name, ZORISpecAttribute*& attribute) = 0;
  // Removes an attribute that was added; declared ones stay.
  virtual void RemoveAttribute(ZORISpecAttribute* attribute) = 0;
  // Brings the feature and its inputs up to date: 0 when right, else it raises the error.
  virtual int Update(ZORBaseUnknown_var context) = 0;
  // Runs the feature's own build alone.
  virtual void Build() = 0;
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
  // FALSE marks the feature and all that depend on it, TRUE the feature only.
  virtual void SetUpToDate(int state) = 0;
  // Changes with each update of the feature.
  virtual int GetUpdateStamp() = 0;
  virtual ZORTime GetTimeStamp() const = 0;
  // The feature whose name the automatic name of this one follows; may be null.
  virtual void SetAutoNameFather(ZORISpecObject* father) = 0;
  virtual void SendRequest(int request) = 0;
};

using ZORISpecObject_var = ZORHandle<ZORISpecObject>;
