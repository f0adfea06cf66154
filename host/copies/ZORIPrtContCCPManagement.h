// What a container remembers while features are pasted into it; all of it is forgotten at the end.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtContCCPManagement : public ZORInterface<ZORIPrtContCCPManagement> {
 public:
  // Position codes relative to a destination: 0 and 1 after it, 2 inside.

  // Makes sure that the copy is deleted when the paste fails.
  virtual HRESULT AddThisInCaseOfAccident(ZORISpecObject* feature) = 0;
  // Notes a copy that has a context of its own (ZORIIdentifyContext). At the end of the paste it loses this
  // context, and is deleted if that was MMCCPContext_Suppress.
  virtual HRESULT AddThisForClean(ZORISpecObject* feature) = 0;
  // Where the user wants the content of a template that is copied without a feature around it; null when no
  // template is copied like that.
  virtual HRESULT GetTessaplexDestination(ZORISpecObject*& destination, int& code) = 0;
  // The place for the next feature of such a template: behind `feature` or inside it, as the position code
  // tells. At first it is the place that the user wants, until a library sets another one.
  virtual HRESULT SetPositionForInsertion(ZORISpecObject* feature, int code) = 0;
  virtual HRESULT GetPositionForInsertion(ZORISpecObject*& feature, int& code) = 0;
  virtual HRESULT RazPositionForInsertion() = 0;
  // The topmost copies of a template that is copied without a feature around it, in a new list. Null before
  // they are made, and when no template is copied like that.
  virtual HRESULT GetListOfFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORIPrtContCCPManagement_var = ZORHandle<ZORIPrtContCCPManagement>;
