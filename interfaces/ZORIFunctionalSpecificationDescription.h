// What a functional or elementary specification says of itself: its operands, the results that it hands
// to the combining shape, its exposed keys and its locks. Applications register a class for each of
// their specification types.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;
class ZORIFunctionalSubResult;
class ZORISpecAttrAccess;

class ZORIFunctionalSpecificationDescription : public ZORInterface<ZORIFunctionalSpecificationDescription> {
 public:
  // Recomputes the own operands. Failure gives error 0073; S_FALSE ends the management of an element inside a
  // specification. An import refuses an incompatible version with error 0023.
  virtual HRESULT ComputeOperandsToConnect() = 0;
  // Appends the operand names that the specification feeds itself; S_FALSE or E_NOTIMPL when none. Any other
  // failure: it can't tell for now.
  [[nodiscard]] virtual HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) = 0;
  // FRTC of an operand. Unknown name: E_FAIL on an EFS, S_FALSE on a dressup; callers test code and
  // pointer and query ZORISpecObject themselves.
  virtual HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) = 0;
  // Appends the keys of the attributes that hold FRTCs.
  virtual HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Key of the attribute that holds the operand's FRTC. Success with null is normal; callers then try
  // the attribute named like the operand.
  virtual HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) = 0;
  // To be overridden; default false with E_NOTIMPL.
  virtual HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) = 0;
  // Creates and removes the EFSs that the type declares; S_FALSE ends contribution management with
  // success, failure gives error 0072. Nobody reads the flag.
  virtual HRESULT ManageElementaryFunctionalSpecifications(ZORBoolean& answer, unsigned int mode) = 0;
  // ComputeOperandsToConnect of the specification, its internal elements and EFSs, as the mode selects.
  virtual HRESULT ComputeAllOperandsToConnect(unsigned int mode) = 0;
  // The operand names of all these, without duplicates; S_FALSE: nothing to manage.
  [[nodiscard]] virtual HRESULT GetAllOperandsToConnect(ZORListValZORUnicodeString& operands,
                                                        unsigned int mode) = 0;
  // All out-shape keys and, in parallel, the feature that holds each.
  virtual HRESULT GetAllOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                         ZORListValZORBaseUnknown_var& owners, unsigned int mode) = 0;
  // FRTCs of one operand, in parallel with key and owner.
  [[nodiscard]] virtual HRESULT GetAllFunctionalResultToConnects(const ZORUnicodeString& operand,
                                                                 ZORListValZORISpecObject_var& frtcs,
                                                                 ZORListValZORISpecAttrKey_var& keys,
                                                                 ZORListValZORBaseUnknown_var& owners,
                                                                 unsigned int mode) = 0;
  // The same for all operands, with the names.
  [[nodiscard]] virtual HRESULT GetAllFunctionalResultToConnects(ZORListValZORISpecObject_var& frtcs,
                                                                 ZORListValZORUnicodeString& operands,
                                                                 ZORListValZORISpecAttrKey_var& keys,
                                                                 ZORListValZORBaseUnknown_var& owners,
                                                                 unsigned int mode) = 0;
  // Appends only the FRTCs that an import out of this combining shape takes over. The entry of an operand
  // without FRTC is null. S_FALSE when one is null only because the specification can't tell it for now.
  virtual HRESULT GetAllFunctionalResultToConnectsToImport(ZORICFS* cfs, ZORListValZORISpecObject_var& frtcs,
                                                           ZORListValZORUnicodeString& operands,
                                                           ZORListValZORISpecAttrKey_var& keys,
                                                           ZORListValZORBaseUnknown_var& owners) = 0;
  // Combining-shape type that the specification needs; failure leaves the client id empty.
  virtual HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) = 0;
  // The same with the accepted versions, bounds included; empty texts and -1 when unknown. E_NOTIMPL:
  // default type, from the best version up.
  virtual HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                                     int& maxVersion) = 0;
  // Elements of the combining shape that the specification is connected to, for finding the source of an
  // error. Default: none, S_OK.
  virtual HRESULT GetCFSConnections(ZORListValZORBaseUnknown_var& features) = 0;
  // Own attributes that the specification shows outside; failure counts as none, a missing interface as all.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Also those of internal elements, EFSs and input handles, each with its owner.
  virtual HRESULT GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                        ZORListValZORBaseUnknown_var& owners) = 0;
  // Whether a parameter for edition is shown; E_NOTIMPL means no.
  virtual HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                                 ZORBoolean& valid) const = 0;
  // Attributes allowed to point into another functional body. Default: none, S_OK.
  virtual HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Also those of internal elements and EFSs, each with its owner.
  virtual HRESULT GetAllExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                                 ZORListValZORBaseUnknown_var& owners) = 0;
  // Further children that the tree shows, before the real ones. Default: none, S_OK.
  virtual HRESULT GetContextualChildren(ZORListValZORBaseUnknown_var& children) = 0;
  // Features that carry its dimensions in a view; a list handed back belongs to the caller. Default
  // S_FALSE.
  virtual HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                                const ZORUnicodeString& view) = 0;
  // Registers a new sub result, writes its operand name and link.
  virtual HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                            ZORIFunctionalSubResult* result) = 0;
  // Startup of a sub result; default "TrevalonFeatures.feat", "FunctionalSubResultSolid".
  virtual HRESULT GetInfoForFunctionalSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                                                ZORUnicodeString& startup) const = 0;
  // Links a sub result to its source.
  virtual HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                                      ZORISpecAttrKey* key) = 0;
  // Attribute that holds a sub result's source when no FRTC does; default E_NOTIMPL.
  virtual HRESULT GetInternalOutShapeAttrKeyForFuncSubResultLink(const ZORUnicodeString& operand,
                                                                 ZORISpecAttrKey** key) = 0;
  // Operands with such an attribute; the list is emptied first. Default E_NOTIMPL.
  virtual HRESULT GetInternalOperandsForFuncSubResult(ZORListValZORUnicodeString& operands) = 0;
  // ZORFmFuncSubResultBehavior_ bits; default 0.
  virtual unsigned int GetFuncSubResultBehavior() const = 0;
  // Whether an empty combining shape may not be initialised; default: status bit Appli_07.
  virtual HRESULT InitEmptyCFSLocked(ZORBoolean& locked) const = 0;
  // Whether contributions stay as they are; default: bit Appli_09.
  virtual HRESULT ManageContributionsLocked(ZORBoolean& locked) const = 0;
  // Whether operands may not be swapped; an import then takes the basic FRTCs. Default: bit Appli_08.
  virtual HRESULT ChangeBehaviorLocked(ZORBoolean& locked) const = 0;
  // Whether the specification owns CFEs; E_NOTIMPL counts as no.
  virtual HRESULT WithInternalCFE(ZORBoolean& with) const = 0;
  // Whether a contribution may point to its FRTC by a neutral link.
  virtual HRESULT AuthorizeOptimLinkContributionToFRTC(unsigned int frtcStatus, ZORAttrInOut quality,
                                                       unsigned int computedMode, unsigned int requestedMode,
                                                       ZORBoolean& authorized) const = 0;
};
using ZORIFunctionalSpecificationDescription_var = ZORHandle<ZORIFunctionalSpecificationDescription>;
