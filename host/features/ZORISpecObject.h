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
  // Returns the startup of the type, from which other features of the type are made. It's always the same
  // object.
  virtual HRESULT GetStartUp(ZORISpecObject*& startup) = 0;
  // The reference feature that an instance follows. No feature of this host has one.
  virtual HRESULT GetReference(ZORISpecObject*& reference) = 0;
  virtual HRESULT GetFeatContainer(ZORIContainer*& container) = 0;
  // Unique in the container, "Type.N" when automatic; a startup is named after its type.
  virtual ZORUnicodeString GetName() const = 0;
  // The name that the designer sees. By default it is the one that the user gave, else the automatic one. A
  // startup gives the translated name of its type.
  virtual ZORUnicodeString GetDisplayName() const = 0;
  virtual ZORBoolean IsSubTypeOf(const char* lateType) = 0;
  // A new feature of this one's type, without values or father; null on failure.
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
  // Appends a record, to be deleted by the caller, for each attribute that refers to this feature as a whole.
  virtual HRESULT ListPointing(ZORListPtrZORSpecPointing& records) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                               ZORAttrInOut quality, ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT AddAttribute(const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                               ZORISpecAttribute*& attribute) = 0;
  virtual HRESULT GetAttribute(const ZORUnicodeString& name, ZORISpecAttribute*& attribute) = 0;
  // Removes an attribute that was added; declared ones stay.
  virtual void RemoveAttribute(ZORISpecAttribute* attribute) = 0;
  // Brings the feature and its inputs up to date. Returns 0 when that worked, and 1 when the feature is gone,
  // or can't be built with nothing hidden (ZORAllShown.h). Any other failure is raised.
  virtual int Update(ZORBaseUnknown_var context) = 0;
  // Builds a feature that has no ZORIBuild, without its inputs. By default it does nothing.
  virtual void Build() = 0;
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
  // FALSE marks the feature and all that depend on it as out of date. TRUE marks only the feature as up to
  // date.
  virtual void SetUpToDate(int state) = 0;
  // Changes with each update of the feature.
  virtual int GetUpdateStamp() = 0;
  virtual ZORTime GetTimeStamp() const = 0;
  // The feature whose name the automatic name of this one follows; may be null.
  virtual void SetAutoNameFather(ZORISpecObject* father) = 0;
  // Does nothing in this host, which loads all objects with their document.
  virtual void SendRequest(int request) = 0;
};

using ZORISpecObject_var = ZORHandle<ZORISpecObject>;
