// What a container remembers while features are pasted into it; all of it is forgotten at the end.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtContCCPManagement : public ZORInterface<ZORIPrtContCCPManagement> {
 public:
  // Position codes relative to a destination: 0 and 1 after it, 2 inside.

  // The copy goes when the paste fails.
  virtual HRESULT AddThisInCaseOfAccident(ZORISpecObject* feature) = 0;
  // At the end of the paste the copy loses its own context, and goes when that is "suppress".
  virtual HRESULT AddThisForClean(ZORISpecObject* feature) = 0;
  // Where the user wants the free features of a template; null when none are being made.
  virtual HRESULT GetTessaplexDestination(ZORISpecObject*& destination, int& code) = 0;
  // Another place for the feature, chosen by a library.
  virtual HRESULT SetPositionForInsertion(ZORISpecObject* feature, int code) = 0;
  virtual HRESULT GetPositionForInsertion(ZORISpecObject*& feature, int& code) = 0;
  virtual HRESULT RazPositionForInsertion() = 0;
  // The features made so far by the instantiation under way, in a new list; null outside one.
  virtual HRESULT GetListOfFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORIPrtContCCPManagement_var = ZORHandle<ZORIPrtContCCPManagement>;
