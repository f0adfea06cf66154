// The combining shape of a functional body: it combines what the specifications of the body contribute.
#pragma once

#include "ZORFMActionContext.h"
#include "ZORFmCFEType.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFuncBodyType.h"
#include "ZORFmImportType.h"
#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMfBRepSelectInitMode.h"

class ZORFmBehaviorColor;
class ZORI3DGeometricalElement;
class ZORIBRepAccess;
class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORIFunctionalSubResult;
class ZORMbiColor;
using ZORFmColor = ZORMbiColor;
using ZORListPtrZORFmBehaviorColor = ZORListPtr<ZORFmBehaviorColor>;

class ZORICFS : public ZORInterface<ZORICFS> {
 public:
  enum FuncBodyIconMode {
    CFSVersion_Upgraded = 0,
    IWO_CFSVersion_Upgraded = 1,
    CFSVersion_ToBeUpgrade = 2,
    IWO_CFSVersion_ToBeUpgrade = 3,
    Perfo_ToBeUpgrade = 4,
    IWO_Perfo_ToBeUpgrade = 5,
    HD_CFSVersion_Upgraded = 6,
    HD_IWO_CFSVersion_Upgraded = 7,
    HD_CFSVersion_ToBeUpgrade = 8,
    HD_IWO_CFSVersion_ToBeUpgrade = 9,
    HD_Perfo_ToBeUpgrade = 10,
    HD_IWO_Perfo_ToBeUpgrade = 11
  };
  enum FuncSetIconMode { FuncSetIconMode_Default = 0 };
  enum FuncSubResultIconMode { FuncSubResultIconMode_Default = 0 };
  // Called when operands may lack their elements. By default the whole template is made when one does or,
  // without list, when the combining shape is empty. S_FALSE: nothing to do; E_NOTIMPL lets callers go on.
  virtual HRESULT Init(const ZORListValZORUnicodeString* operands) = 0;
  // Whether the combining shape has no element yet.
  virtual HRESULT IsEmpty(ZORBoolean& empty) const = 0;
  // Whether the operand has its element.
  virtual HRESULT HasCFE(const ZORUnicodeString& operand, ZORBoolean& has) const = 0;
  // The same for all names; else S_FALSE and the missing, non-optional names appended.
  virtual HRESULT HasCFEs(const ZORListValZORUnicodeString* operands, ZORBoolean& has,
                          ZORListValZORUnicodeString* missing = 0) const = 0;
  // Which element to make for an operand: a kind, or a startup, which wins. E_NOTIMPL (default): the
  // caller copies the startup of an existing element of that name.
  virtual HRESULT GetCFEType(const ZORUnicodeString& operand, ZORFmCFEType& type,
                             ZORISpecObject** startup = 0) const = 0;
  // As the form for specifications below, but for an elementary import.
  virtual HRESULT PrepareFunctionalBody(ZORIElementaryFunctionalSpecification* efs, unsigned int mode,
                                        ZORIFunctionalBody* otherBody) = 0;
  // Called for a new combining shape, mostly with null, and before its body receives an element, with the
  // body that this lies in, or null. May raise; failure fails the caller.
  virtual HRESULT PrepareFunctionalBody(ZORIFunctionalBody* body) = 0;
  // Makes room after an aggregation, paste, move, template or import; mode holds
  // TrevalonPrepareFuncBody_ bits. The other body is the source or the own one, and may be null.
  virtual HRESULT PrepareFunctionalBody(ZORIFunctionalSpecification* specification, unsigned int mode,
                                        ZORIFunctionalBody* otherBody) = 0;
  // Creates the body's functional result when missing; doesn't hand it out.
  virtual HRESULT GenerateFunctionalResult() = 0;
  // Startup of the main functional set; the template's answer wins, default "MainFunctionalSetSolid".
  // Empty texts make the creation fail.
  virtual HRESULT GetInfoForMainFunctionalSet(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  // Whether the combining shape serves a type; callers pass an empty catalog to pick one shape among several;
  // an empty type is an argument error.
  virtual HRESULT IsCompatible(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                               ZORBoolean& compatible) const = 0;
  // True when both late types are equal; S_OK either way.
  virtual HRESULT IsCompatible(ZORICFS* other, ZORBoolean& compatible) const = 0;
  // The body that the combining shape belongs to: its father.
  virtual HRESULT GetFunctionalBody(ZORIFunctionalBody** body) = 0;
  // Creates missing and removes obsolete contributions of the EFS.
  [[nodiscard]] virtual HRESULT ManageContributions(ZORIElementaryFunctionalSpecification* efs,
                                                    const ZORListValZORUnicodeString& operands) = 0;
  // The same for a specification.
  [[nodiscard]] virtual HRESULT ManageContributions(ZORIFunctionalSpecification* specification,
                                                    const ZORListValZORUnicodeString& operands) = 0;
  // Appends the contributions of the EFS; a list is made only when there is one, because callers read a
  // non-null list as "has contributions".
  virtual HRESULT GetContributions(ZORIElementaryFunctionalSpecification* efs,
                                   ZORListValZORBaseUnknown_var*& contributions) = 0;
  // The same for a specification.
  virtual HRESULT GetContributions(ZORIFunctionalSpecification* specification,
                                   ZORListValZORBaseUnknown_var*& contributions) = 0;
  // Startup of an import of that kind; S_FALSE when the general form answered. E_NOTIMPL refuses the
  // import.
  virtual HRESULT GetInfoForImport(ZORFmImportType type, ZORUnicodeString& catalog,
                                   ZORUnicodeString& startup) = 0;
  // Startup of an import of any kind; default "ImportFunctionalSpecification".
  virtual HRESULT GetInfoForImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  // Result at the end of the chain; S_FALSE and null when empty. May raise.
  virtual HRESULT GetCFSResult(ZORI3DGeometricalElement** result) = 0;
  // Default E_NOTIMPL.
  virtual HRESULT GetColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour) = 0;
  // Asked before GetColorForOperand; default E_NOTIMPL.
  virtual HRESULT GetDefaultColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour,
                                            int& visuMode) = 0;
  // Stored colours, else one new object per operand from the two operations above. Pass an empty list;
  // the caller owns the objects. For user interfaces: nobody asks here.
  virtual HRESULT GetListOfVisualizationBehaviors(ZORListPtrZORFmBehaviorColor& behaviours) = 0;
  // Stores the colours; an empty list is refused.
  virtual HRESULT SetListOfVisualizationBehaviors(const ZORListPtrZORFmBehaviorColor& behaviours) = 0;
  // Specification that generated a selected cell; default E_NOTIMPL.
  virtual HRESULT DecodeFuncSpec(ZORIBRepAccess* access, ZORIFunctionalSpecification** specification) = 0;
  // Further selectable BReps of an FRTC, appended after the host's own; element may be null. Default
  // E_NOTIMPL.
  virtual HRESULT AddFRTCBReps(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                               ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) = 0;
  // The cells of those BReps (mode 3).
  virtual HRESULT AddFRTCCells(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                               ZORListValZORBaseUnknown_var& cells) = 0;
  // Whether a selection on an FRTC is accepted; preset true, E_NOTIMPL (default) counts as accepted.
  virtual HRESULT CheckFRTCSelection(ZORIBRepAccess* access, ZORBaseUnknown* frtc,
                                     const ZORUnicodeString& operand, ZORBaseUnknown* reference,
                                     ZORBoolean& valid) = 0;
  // Same type, and equal versions or versions that the infos object accepts; another type: E_FAIL.
  virtual HRESULT IsCompatibleCFSVersion(ZORICFS* other, ZORFMActionContext context,
                                         ZORBoolean& compatible) const = 0;
  // Runs ManageSubResult of every sub result; S_FALSE when the mode lacks
  // ZORFmManageFuncResultMode_CFSFuncSubResult.
  virtual HRESULT GenerateAllFunctionalSubResult(unsigned int mode) = 0;
  // Startup of an operand's sub result; default "FunctionalSubResultSolid".
  virtual HRESULT GetInfoForSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                                      ZORUnicodeString& startup) = 0;
  // Creates, registers and links a sub result; a half-made one is removed.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // The same without father, at position 0.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // The same with the default startup.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              ZORIFunctionalSubResult** result) = 0;
  // The same without father, and with the default startup.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              ZORIFunctionalSubResult** result) = 0;
  // Registers a sub result, writes its operand name and link.
  virtual HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                            ZORIFunctionalSubResult* result) = 0;
  // Sub results of the operands.
  virtual HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                                ZORListValZORBaseUnknown_var& results) const = 0;
  // All sub results.
  virtual HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) = 0;
  // Result of the operand's element; S_OK with null when it has none, E_FAIL without element.
  virtual HRESULT GetCFSSubResult(const ZORUnicodeString& operand, ZORI3DGeometricalElement** result) = 0;
  // ZORFmFuncSubResultBehavior_ bits; default 0.
  virtual unsigned int GetFuncSubResultBehavior() const = 0;
  // ZORFmCFSBehavior_ bits; default: basic, with optimised contribution links.
  virtual unsigned int GetCFSBehavior() const = 0;
  // Global specifications that the combining shape admits; the list is emptied first. Default none, S_FALSE.
  // Nobody asks here: all are admitted.
  virtual HRESULT GetAuthorizedGlobalFuncSpecIdentifyNameList(ZORListValZORUnicodeString& names) const = 0;
  // From the template; E_NOTIMPL without one. Only user interfaces ask for icons.
  virtual HRESULT GetFunctionalBodyIconName(FuncBodyIconMode mode, ZORUnicodeString& name) const = 0;
  // Default E_NOTIMPL.
  virtual HRESULT GetFunctionalSetIconName(FuncSetIconMode mode, ZORUnicodeString& name) const = 0;
  // Default E_NOTIMPL.
  virtual HRESULT GetFunctionalSubResultIconName(FuncSubResultIconMode mode,
                                                 ZORUnicodeString& name) const = 0;
  // The template's design mode, else that of the infos object; E_NOTIMPL counts as 3.
  virtual HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const = 0;
  // ZORFmBagRepType_ bits; default unknown with E_NOTIMPL, which counts as standard.
  virtual HRESULT BagRepTypeAuthorization(unsigned int& mask) const = 0;
  // By late type (ThinPrtCFS: 2 solid), else the template's; E_NOTIMPL counts as 0.
  virtual HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const = 0;
  // Links a sub result to its source.
  virtual HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                                      ZORISpecAttrKey* key) = 0;
};
using ZORICFS_var = ZORHandle<ZORICFS>;
