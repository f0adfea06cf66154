// The feature itself: where it lives, what it is called, what it holds, and its update. Every feature has
// this interface. The caller releases the objects that he gets as plain pointers.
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
  // The feature that holds this one. Null when there is none, as for the part or a new feature.
  virtual HRESULT GetFather(ZORISpecObject*& father) = 0;
  // Returns the startup of the type, from which other features of the type are made. Null when the type has
  // none.
  virtual HRESULT GetStartUp(ZORISpecObject*& startup) = 0;
  // The reference feature that an instance follows. No feature of this host has one.
  virtual HRESULT GetReference(ZORISpecObject*& reference) = 0;
  virtual HRESULT GetFeatContainer(ZORIContainer*& container) = 0;
  // Returns the name, which is unique in the container. An automatic name reads "Type.N"; a startup is named
  // after its type.
  virtual ZORUnicodeString GetName() const = 0;
  // A name for the designer: by default the one that was set through ZORIAlias, else the same as GetName. A
  // startup gives the translated name of its type.
  virtual ZORUnicodeString GetDisplayName() const = 0;
  virtual ZORBoolean IsSubTypeOf(const char* lateType) = 0;
  // Makes a new feature of this one's type, without father. Null on failure.
  virtual ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                                      unsigned char flag = 0) = 0;
  // Moves the feature to a component attribute of the new father. Without a new father, it only leaves the
  // old one. Returns 0 when that is refused.
  virtual int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                           const ZORUnicodeString& newAttribute) = 0;
  // Deletes a component of this feature, with all that it holds.
  virtual void Remove(const ZORBaseUnknown_var& component, int forCloseContext) = 0;
  // Takes the component out of its attribute; it stays alive without father.
  virtual void RemoveComponent(ZORISpecObject* component) = 0;
  virtual HRESULT ListComponents(ZORListValZORISpecObject_var& components) = 0;
  // Appends a record for each reference to this feature as a whole. References from the clipboard to a
  // document don't count. The caller deletes the records.
  virtual HRESULT ListPointing(ZORListPtrZORSpecPointing& records) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                               ZORAttrInOut quality, ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                               ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT GetAttribute(const ZORUnicodeString& name, ZORISpecAttribute*& attribute) = 0;
  // Removes an attribute that was added; declared ones stay.
  virtual void RemoveAttribute(ZORISpecAttribute* attribute) = 0;
  // Brings the feature and its inputs up to date. Returns 0 when that worked, and 1 when the feature is gone
  // already. While its body is built with nothing hidden (see ZORAllShown.h), 1 also means that something in
  // the body can't be built. Any other failure is raised.
  virtual int Update(ZORBaseUnknown_var context) = 0;
  // Called to build a feature that has no ZORIBuild. It doesn't update the inputs. By default it does
  // nothing.
  virtual void Build() = 0;
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
  // FALSE marks the feature and all that depend on it as out of date. TRUE marks only the feature as up to
  // date.
  virtual void SetUpToDate(int state) = 0;
  // Changes each time an update brings the feature up to date.
  virtual int GetUpdateStamp() = 0;
  virtual ZORTime GetTimeStamp() const = 0;
  // Remembers the feature after which this one should be named automatically, or null for none. The call
  // itself changes no name.
  virtual void SetAutoNameFather(ZORISpecObject* father) = 0;
  // Does nothing in this host, which loads all objects with their document.
  virtual void SendRequest(int request) = 0;
};

using ZORISpecObject_var = ZORHandle<ZORISpecObject>;
