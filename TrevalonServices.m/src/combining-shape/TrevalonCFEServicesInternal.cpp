// Internal elements: those that a functional specification owns.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "ForEach.h"
#include "InternalStatusBits.h"
#include "KeyNamed.h"
#include "OutError.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORError.h"
#include "ZORFmManageContribution.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORTrace.h"

using InternalStatus = TrevalonInternalStatusServices;

namespace {

// The internal elements of the specification. The list is empty when they can't be read.
OwnedList<ZORListValZORBaseUnknown_var> InternalCFEsOf(ZORBaseUnknown* specification) {
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  if (Failed(TrevalonCFEServices::GetListOfCFE(specification, elements.Receive()))) return {};
  return elements;
}

// Calls `handle` for each operand. E_FAIL when that fails for one of them, or an operand has an empty name.
template <class Handle>
HRESULT ForEachOperand(const ZORListValZORUnicodeString& operands, Handle&& handle) {
  bool all = true;
  for (const ZORUnicodeString& operand : operands) {
    if (operand.IsEmpty() || Failed(handle(operand))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// --- Results ---

// Traces the work on one element.
class ResultTrace {
 public:
  ResultTrace(int number, const ZORUnicodeString& operand, ZORBaseUnknown* cfe, ZORBaseUnknown* specification)
      : m_cfe(cfe), m_specification(specification) {
    if (IsOn()) {
      m_element = "Internal CFE " + ZORUnicodeString(std::to_string(number)) + " [" + operand +
                  "] : " + Dump(cfe) + " of " + Dump(specification);
    }
  }

  void Start() const { Tell(ZORTraceKind::Information, " >>> Start ManageResult " + m_element); }
  void End() const {
    if (!IsOn()) return;
    const bool upToDate = Says(&TrevalonBasicServices::IsUpToDate, m_cfe);
    if (!upToDate) {
      Tell(ZORTraceKind::Warning,
           "CFE not IsUpToDate after Updated (" + Dump(m_cfe) + " of Import " + Dump(m_specification) + ")");
    }
    Tell(ZORTraceKind::Information,
         " <<< End ManageResult " + m_element + (upToDate ? " <Updated> " : " <NotUpdated> "));
  }
  void Fail(const ZORError& error) const {
    Tell(ZORTraceKind::Error,
         " <<< Error in ManageResult " + m_element + " (Error :" + error.GetNLSMessage() + ") ");
  }

  static bool IsOn() {
    return ZOREFunctionalDebugServicesAdpt::Debug("Import") ||
           ZOREFunctionalDebugServicesAdpt::Debug("Update");
  }

 private:
  static ZORUnicodeString Dump(ZORBaseUnknown* feature) {
    return ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0);
  }
  static void Tell(ZORTraceKind kind, const ZORUnicodeString& text) {
    if (IsOn()) ZORTrace(kind, text);
  }

  ZORBaseUnknown* m_cfe;
  ZORBaseUnknown* m_specification;
  ZORUnicodeString m_element;
};

}  // namespace

HRESULT TrevalonCFEServices::SetWithInternalCFE(ZORBaseUnknown* specification, ZORBoolean with) {
  if (!specification) return ArgumentError();
  return InternalStatus::ForceInternalStatusBit(specification, status_bit::WithInternalElements, with);
}

HRESULT TrevalonCFEServices::WithInternalCFE(ZORBaseUnknown* specification, ZORBoolean& with) {
  with = FALSE;
  if (!specification) return ArgumentError();
  return InternalStatus::ReadInternalStatusBit(specification, status_bit::WithInternalElements, with);
}

HRESULT TrevalonCFEServices::WithDressupCFE(ZORBaseUnknown* specification, ZORBoolean& with) {
  with = FALSE;
  if (!specification) return ArgumentError();
  return InternalStatus::ReadInternalStatusBit(specification, status_bit::WithDressup, with);
}

HRESULT TrevalonCFEServices::SwapQualityListOfCFEAttribute(ZORBaseUnknown* specification,
                                                           ZORBoolean toInput) {
  if (!specification) return ArgumentError();
  const ZORISpecAttrAccess_var access(specification);
  const ZORISpecAttrKey_var key = KeyNamed(access, "_ListOfCFE");
  if (!key || !ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  return TrevalonAttributesServices::SwapQualityAttribute(specification, key, toInput ? sp_IN : sp_NEUTRAL,
                                                          ZORFmSwapQualityAttributeMode_Default);
}

// --- New and removed internal elements ---

HRESULT TrevalonCFEServices::AddInternalCFEs(ZORBaseUnknown* specification, ZORICFS* cfs,
                                             const ZORListValZORUnicodeString* operands) {
  if (!specification || !cfs) return ArgumentError();
  if (!operands || !operands->Size()) return S_FALSE;
  return ForEachOperand(*operands, [&](const ZORUnicodeString& operand) {
    ZORISpecObject_var made;
    return InstanciateCFEAndHide(specification, cfs, operand, &made.Receive());
  });
}

HRESULT TrevalonCFEServices::RemoveInternalCFEs(ZORBaseUnknown* specification,
                                                const ZORListValZORUnicodeString* operands, ZORBoolean all) {
  if (!specification) return ArgumentError();
  if (operands && operands->Size()) {
    return ForEachOperand(*operands, [&](const ZORUnicodeString& operand) {
      ZORISpecObject_var cfe;
      GetCFEByName(specification, operand, &cfe.Receive());
      TrevalonBasicServices::RemoveFeature(cfe);
      return cfe ? S_OK : E_FAIL;
    });
  }
  if (!all) return S_FALSE;
  const auto elements = InternalCFEsOf(specification);
  if (!elements.Size()) return S_FALSE;
  return ForEach(*elements, [](ZORBaseUnknown& cfe) {
    TrevalonBasicServices::RemoveFeature(&cfe);
    return S_OK;
  });
}

HRESULT TrevalonCFEServices::UpgradeInternalCFE(ZORBaseUnknown* specification, ZORICFS* cfs,
                                                const ZORListValZORUnicodeString* added,
                                                const ZORListValZORUnicodeString* removed) {
  if (!specification || !cfs) return ArgumentError();
  const HRESULT addition = AddInternalCFEs(specification, cfs, added);
  const HRESULT removal = RemoveInternalCFEs(specification, removed, FALSE);
  if (Failed(addition) || Failed(removal)) return E_FAIL;
  return addition == S_OK && removal == S_OK ? S_OK : S_FALSE;
}

// --- Whether an element is internal ---

HRESULT TrevalonCFEServices::IsInternalCFE(ZORBaseUnknown* cfe, ZORBoolean& isInternal,
                                           ZORIFunctionalSpecification** specification) {
  isInternal = FALSE;
  if (specification) *specification = nullptr;
  if (!cfe) return ArgumentError();
  const ZORISpecObject_var father = FatherOf(cfe);
  if (!father || !ZORICFE_var(cfe)) return S_FALSE;

  ZORIFunctionalSpecification_var owner(father);
  // No specification owns the element. S_FALSE when it doesn't lie in a combining shape either.
  if (!owner) return ZORICFS_var(father) ? S_OK : S_FALSE;
  // The specification must be marked as having internal elements.
  if (Failed(WithInternalCFE(father, isInternal)) || !isInternal) return E_FAIL;
  return specification ? HandOut(owner, specification) : S_OK;
}

HRESULT TrevalonCFEServices::IsInInternalCFE(ZORBaseUnknown* element, ZORBoolean& answer,
                                             ZORBaseUnknown* context) {
  answer = FALSE;
  if (!element) return ArgumentError();
  if (!context) {
    const ZORICFE_var holder = AncestorOf<ZORICFE>(element);
    return holder ? IsInternalCFE(holder, answer) : S_OK;
  }
  if (ZORICFE_var(context)) {
    ZORBoolean isInternal = FALSE;
    if (Failed(IsInternalCFE(context, isInternal))) return E_FAIL;
    return isInternal ? TrevalonBasicServices::IsAggregatedBy(element, context, answer) : S_FALSE;
  }
  if (!ZORIFunctionalSpecification_var(context)) return E_FAIL;

  ZORBoolean withInternal = FALSE;
  if (Failed(WithInternalCFE(context, withInternal))) return E_FAIL;
  if (!withInternal) return S_FALSE;
  const auto elements = InternalCFEsOf(context);
  if (!elements.Size()) return S_FALSE;
  bool all = true;
  for (const ZORBaseUnknown_var& cfe : elements) {
    if (!cfe || Failed(IsInInternalCFE(element, answer, cfe))) all = false;
    if (answer) return S_OK;
  }
  return all ? S_OK : E_FAIL;
}

// --- Results of internal elements ---

// Builds or updates the results of the internal elements, up to the first failure that brings an error.
HRESULT TrevalonCFEServices::ManageAllInternalCFEsResult(ZORBaseUnknown* specification, unsigned int mode,
                                                         const ZORListValZORBaseUnknown_var* cfes,
                                                         ZORError** error) {
  Empty(error);
  if (!specification) return ArgumentError();
  if (!HasFlags(mode, ZORFmManageContribution_WithUpdate) &&
      !HasFlags(mode, ZORFmManageContribution_WithBuild)) {
    return S_FALSE;
  }
  const ZORListValZORBaseUnknown_var elements = cfes ? *cfes : *InternalCFEsOf(specification);
  if (!elements.Size()) return S_FALSE;

  bool all = true;
  ZORError* caught = nullptr;
  for (int number = 1; number <= elements.Size() && !caught; ++number) {
    ZORBaseUnknown* const cfe = elements[number];
    ZORUnicodeString operand;
    if (!cfe || Failed(TrevalonServices::GetOperandName(cfe, operand))) {
      all = false;
      continue;
    }
    const ResultTrace trace(number, operand, cfe, specification);
    trace.Start();
    if (Succeeded(TrevalonGeometryServices::ManageResult(cfe, mode, &caught, nullptr))) {
      trace.End();
      if (ResultTrace::IsOn()) CheckCFEForDebug(cfe);
      continue;
    }
    all = false;
    if (caught) trace.Fail(*caught);
  }
  if (all) return S_OK;
  if (caught) TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, caught, error);
  return E_FAIL;
}
