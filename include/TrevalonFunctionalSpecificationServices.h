// Functional specifications: whose an element is, and whether they take part in the solid. Updates, moves and
// imports ask before they act.
#pragma once

#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalSpecification;

class TrevalonFunctionalSpecificationServices {
 public:
  // The specification that owns the element and, when one lies between, the elementary one.
  static HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                            ZORIFunctionalSpecification** specification,
                                            ZORIElementaryFunctionalSpecification** efs = nullptr);

  // Status: bits of ZORFmFRTCStatus. `mode`: bits of ZORFmFuncSpecStatusSearchMode. The lists are optional
  // and appended to, each feature once: what the element modifies, what modifies it, and its elementary
  // specifications. Local modifiers are only looked for with `modified` or the mode Check; a modifier that
  // isn't allowed is then an error.
  static HRESULT GetFuncSpecStatus(ZORBaseUnknown* element, unsigned int& status, unsigned int mode,
                                   ZORListValZORBaseUnknown_var* modified = nullptr,
                                   ZORListValZORBaseUnknown_var* modifiers = nullptr,
                                   ZORListValZORBaseUnknown_var* efs = nullptr);
  // The same; `visited` keeps a chain of modifiers that closes from being followed for ever.
  static HRESULT GetFuncSpecStatus0(ZORBaseUnknown* element, unsigned int& status, unsigned int mode,
                                    ZORListValZORBaseUnknown_var* modified,
                                    ZORListValZORBaseUnknown_var* modifiers,
                                    ZORListValZORBaseUnknown_var* efs, ZORListValZORBaseUnknown_var& visited);
  static HRESULT GetEFSStatus(ZORBaseUnknown* efs, unsigned int& status);
};
