// What a container remembers while features are copied into it; all of it is forgotten at the end.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtContCCPManagement : public ZORInterface<ZORIPrtContCCPManagement> {
 public:
  // A position code tells a place relative to a destination: 0 means the usual place
  // (ZORMbiPositionForInsertion_Default), 1 after the destination, 2 inside it.

  // Makes sure that the copy is deleted when the paste fails.
  virtual HRESULT AddThisInCaseOfAccident(ZORISpecObject* feature) = 0;
  // Notes a copy that may have a context of its own (ZORIIdentifyContext). When the copying ends, the copy
  // loses this context, and is deleted if that was MMCCPContext_Suppress.
  virtual HRESULT AddThisForClean(ZORISpecObject* feature) = 0;
  // Where the user wants the content of a template that is copied without a feature around it; null when no
  // template is copied like that.
  virtual HRESULT GetTessaplexDestination(ZORISpecObject*& destination, int& code) = 0;
  // While a template is copied without a feature around it, this is the place for the next feature of the
  // template: a position code relative to `feature`. At first it is the place that the user wants; libraries
  // may set another one. They also keep the place for a new instance here.
  virtual HRESULT SetPositionForInsertion(ZORISpecObject* feature, int code) = 0;
  virtual HRESULT GetPositionForInsertion(ZORISpecObject*& feature, int& code) = 0;
  virtual HRESULT RazPositionForInsertion() = 0;
  // The topmost copies of a template that is copied without a feature around it, in a new list. Null before
  // they are made, and when no template is copied like that.
  virtual HRESULT GetListOfFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORIPrtContCCPManagement_var = ZORHandle<ZORIPrtContCCPManagement>;
