// What a feature tells about the names of its faces and edges. Only libraries ask it, never this host.
#pragma once

#include "ZORISpecObject.h"

class ZORBrpObject;

class ZORIMfResultBehaviour : public ZORInterface<ZORIMfResultBehaviour> {
 public:
  // Whether there is a result with names of its own (a scope): 3 yes, 0 no. Some classes answer without
  // looking for one. The three operations ask about the feature's own result, about that of a slave (a
  // feature whose result this one builds), and about that of a child that the tree shows.
  virtual HRESULT HasScope(int& scope) = 0;
  virtual HRESULT HasScopeFromSlave(const ZORISpecObject_var& slave, int& scope) = 0;
  virtual HRESULT HasScopeFromVisibleChild(const ZORISpecObject_var& child, int& scope) = 0;
  // Whether a bridge leads from the feature's result to the one that it was copied from: 1 yes, 0 no.
  virtual HRESULT HasBridge(int& has) = 0;
  // The part of a node's name that the maker of the face chose.
  virtual ZORUnicodeString GetKey(ZORBrpObject* node) = 0;
  // Whether searches also take nodes that the feature left as they were.
  virtual HRESULT SearchWithAllNodes(ZORBoolean& all) = 0;
  // The feature on whose result an operation on a cell works.
  virtual HRESULT GetOperatedFeature(ZORISpecObject** feature) = 0;
  // The feature that callers should take for the maker of the geometry.
  virtual HRESULT GetValidInitialFeature(ZORISpecObject_var& feature) = 0;
  // The feature that is shown in place of this one.
  virtual HRESULT GetExposedFeature(ZORISpecObject_var& feature) = 0;
  // The feature whose build makes the result of this one; null and a failure when there is none.
  virtual HRESULT GetValidMasterFeature(ZORISpecObject_var& feature) = 0;
};
using ZORIMfResultBehaviour_var = ZORHandle<ZORIMfResultBehaviour>;
