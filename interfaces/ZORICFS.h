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
  // Makes missing elements, by default from the template, when the combining shape is still empty or when one
  // of the `operands` has no element. S_FALSE: nothing was made. E_NOTIMPL is no failure either.
  virtual HRESULT Init(const ZORListValZORUnicodeString* operands) = 0;
  // Whether the combining shape has no element yet.
  virtual HRESULT IsEmpty(ZORBoolean& empty) const = 0;
  // Whether the operand has its element.
  virtual HRESULT HasCFE(const ZORUnicodeString& operand, ZORBoolean& has) const = 0;
  // Tells whether all operands have their elements. If not: S_FALSE, and the operands without element are
  // appended to `missing`, except for optional ones. Without operands, it tells whether there is any element.
  virtual HRESULT HasCFEs(const ZORListValZORUnicodeString* operands, ZORBoolean& has,
                          ZORListValZORUnicodeString* missing = 0) const = 0;
  // A specification can get an element of its own for an operand. Tells what this element is made from:
  // `startup` or, when that is null, the library's startup for `type`. After E_NOTIMPL, the default, it is
  // made like the element that the combining shape itself has for the operand.
  virtual HRESULT GetCFEType(const ZORUnicodeString& operand, ZORFmCFEType& type,
                             ZORISpecObject** startup = 0) const = 0;
  // Lets the combining shape prepare itself for an elementary import. `mode` tells by a bit of
  // TrevalonPrepareFuncBody whether the import around it is new; `otherBody` is the functional body of the
  // source.
  virtual HRESULT PrepareFunctionalBody(ZORIElementaryFunctionalSpecification* efs, unsigned int mode,
                                        ZORIFunctionalBody* otherBody) = 0;
  // Called when the functional body of this combining shape was made, or was found as the place for an
  // element, as before an import. `body` is the functional body of that element, or null. When the operation
  // fails, so does the caller.
  virtual HRESULT PrepareFunctionalBody(ZORIFunctionalBody* body) = 0;
  // Lets the combining shape prepare itself for a specification, for example after this was inserted, pasted,
  // moved or imported; the bits of TrevalonPrepareFuncBody in `mode` tell the occasion. `otherBody` is the
  // body that the specification comes from, or its own, and may be null.
  virtual HRESULT PrepareFunctionalBody(ZORIFunctionalSpecification* specification, unsigned int mode,
                                        ZORIFunctionalBody* otherBody) = 0;
  // Creates a missing functional result, once the body has contributions.
  virtual HRESULT GenerateFunctionalResult() = 0;
  // Names the startup from which the main functional set is made: that of the template, else
  // "MainFunctionalSetSolid". Without a name the creation fails.
  virtual HRESULT GetInfoForMainFunctionalSet(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  // Tells whether this combining shape accepts what is made for combining shapes of type `type`. The catalog
  // is empty when a caller looks for the fitting one of several combining shapes. An empty type is an
  // argument error.
  virtual HRESULT IsCompatible(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                               ZORBoolean& compatible) const = 0;
  // Tells whether both combining shapes have the same type.
  virtual HRESULT IsCompatible(ZORICFS* other, ZORBoolean& compatible) const = 0;
  // The body that the combining shape belongs to: its father.
  virtual HRESULT GetFunctionalBody(ZORIFunctionalBody** body) = 0;
  // Creates missing and removes obsolete contributions of the EFS.
  [[nodiscard]] virtual HRESULT ManageContributions(ZORIElementaryFunctionalSpecification* efs,
                                                    const ZORListValZORUnicodeString& operands) = 0;
  // Creates missing and removes obsolete contributions of the specification.
  [[nodiscard]] virtual HRESULT ManageContributions(ZORIFunctionalSpecification* specification,
                                                    const ZORListValZORUnicodeString& operands) = 0;
  // Appends the contributions of the EFS. When `contributions` is null, a new list is made, but only if there
  // are any.
  virtual HRESULT GetContributions(ZORIElementaryFunctionalSpecification* efs,
                                   ZORListValZORBaseUnknown_var*& contributions) = 0;
  // Appends the contributions of the specification. When `contributions` is null, a new list is made, but
  // only if there are any: the library takes any list as a sign that there are some.
  virtual HRESULT GetContributions(ZORIFunctionalSpecification* specification,
                                   ZORListValZORBaseUnknown_var*& contributions) = 0;
  // Names the startup for imports of this type. By default it is the startup for imports of any type, with
  // S_FALSE. E_NOTIMPL refuses the import.
  virtual HRESULT GetInfoForImport(ZORFmImportType type, ZORUnicodeString& catalog,
                                   ZORUnicodeString& startup) = 0;
  // Names the startup for imports of any type, by default "ImportFunctionalSpecification".
  virtual HRESULT GetInfoForImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) = 0;
  // Gives the final result of the combining shape; null with S_FALSE when the combining shape is empty.
  virtual HRESULT GetCFSResult(ZORI3DGeometricalElement** result) = 0;
  // Tells the colour of an operand. Only asked when GetDefaultColorForOperand answers E_NOTIMPL, which is the
  // default of both.
  virtual HRESULT GetColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour) = 0;
  // Tells the colour and the display mode of an operand.
  virtual HRESULT GetDefaultColorForOperand(const ZORUnicodeString& operand, ZORFmColor& colour,
                                            int& visuMode) = 0;
  // Lists how the operands are shown: as stored, else as the two operations above tell. The list must be
  // empty; the caller deletes the objects.
  virtual HRESULT GetListOfVisualizationBehaviors(ZORListPtrZORFmBehaviorColor& behaviours) = 0;
  // Stores the colours; an empty list is refused.
  virtual HRESULT SetListOfVisualizationBehaviors(const ZORListPtrZORFmBehaviorColor& behaviours) = 0;
  // Finds the specification that made a selected cell. The default is E_NOTIMPL.
  virtual HRESULT DecodeFuncSpec(ZORIBRepAccess* access, ZORIFunctionalSpecification** specification) = 0;
  // Appends BReps that can be selected on a result to connect, beside those that the host finds. `element`
  // may be null. The default is E_NOTIMPL.
  virtual HRESULT AddFRTCBReps(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                               ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) = 0;
  // Appends the same faces as AddFRTCBReps, but as cells instead of selections.
  virtual HRESULT AddFRTCCells(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                               ZORListValZORBaseUnknown_var& cells) = 0;
  // Tells whether a selection on a result to connect is accepted. E_NOTIMPL, the default, accepts it.
  virtual HRESULT CheckFRTCSelection(ZORIBRepAccess* access, ZORBaseUnknown* frtc,
                                     const ZORUnicodeString& operand, ZORBaseUnknown* reference,
                                     ZORBoolean& valid) = 0;
  // Tells whether the versions of two combining shapes fit: equal ones do, others when ZORICFSInfos accepts
  // them. Fails when the types differ.
  virtual HRESULT IsCompatibleCFSVersion(ZORICFS* other, ZORFMActionContext context,
                                         ZORBoolean& compatible) const = 0;
  // Brings each existing sub result in line with the operand that it shows, by
  // ZORIFunctionalSubResult::ManageSubResult. S_FALSE: `mode` lacks
  // ZORFmManageFuncResultMode_CFSFuncSubResult, so nothing was done.
  virtual HRESULT GenerateAllFunctionalSubResult(unsigned int mode) = 0;
  // Names the startup for the sub result of an operand, by default "FunctionalSubResultSolid".
  virtual HRESULT GetInfoForSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                                      ZORUnicodeString& startup) = 0;
  // Creates the sub result of an operand, adds it to the combining shape's list and links it to its source.
  // When a step fails, the new sub result is removed again.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // Creates the sub result in its usual place.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              const ZORUnicodeString& catalog,
                                              const ZORUnicodeString& startup,
                                              ZORIFunctionalSubResult** result) = 0;
  // Creates the sub result from its default startup.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                              ZORMbiPositionForInsertion position,
                                              ZORIFunctionalSubResult** result) = 0;
  // Creates the sub result from its default startup, in its usual place.
  virtual HRESULT GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                              ZORIFunctionalSubResult** result) = 0;
  // Adds an existing sub result to the combining shape's list, and writes its operand and its link.
  virtual HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                            ZORIFunctionalSubResult* result) = 0;
  // Appends the sub results of these operands.
  virtual HRESULT GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                                ZORListValZORBaseUnknown_var& results) const = 0;
  // Appends all sub results.
  virtual HRESULT GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) = 0;
  // Gives the result of the operand's element. S_OK with null: the element has no result. E_FAIL: the operand
  // has no element.
  virtual HRESULT GetCFSSubResult(const ZORUnicodeString& operand, ZORI3DGeometricalElement** result) = 0;
  // Tells what the combining shape wants for its sub results, in bits of ZORFmFuncSubResultBehavior; by
  // default 0.
  virtual unsigned int GetFuncSubResultBehavior() const = 0;
  // Tells which links contributions may have, in bits of ZORFmCFSBehavior. By default optimised ones are
  // allowed.
  virtual unsigned int GetCFSBehavior() const = 0;
  // Names the global specifications that the combining shape admits; by default none, with S_FALSE. The
  // library doesn't ask.
  virtual HRESULT GetAuthorizedGlobalFuncSpecIdentifyNameList(ZORListValZORUnicodeString& names) const = 0;
  // Names the icon of the functional body, as the template tells; E_NOTIMPL without template. Only user
  // interfaces ask for icons.
  virtual HRESULT GetFunctionalBodyIconName(FuncBodyIconMode mode, ZORUnicodeString& name) const = 0;
  // Names the icon of a functional set. The default is E_NOTIMPL.
  virtual HRESULT GetFunctionalSetIconName(FuncSetIconMode mode, ZORUnicodeString& name) const = 0;
  // Names the icon of a sub result. The default is E_NOTIMPL.
  virtual HRESULT GetFunctionalSubResultIconName(FuncSubResultIconMode mode,
                                                 ZORUnicodeString& name) const = 0;
  // Tells the design mode: that of the template, else that of ZORICFSInfos. E_NOTIMPL means
  // ZORFmDesignMode_NeverHybrid.
  virtual HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const = 0;
  // Tells the allowed bits of ZORFmBagRepType. E_NOTIMPL, the default, means ZORFmBagRepType_Standard.
  virtual HRESULT BagRepTypeAuthorization(unsigned int& mask) const = 0;
  // Tells the type of functional body that the combining shape needs: the library knows it for a few types,
  // as "ThinPrtCFS"; for others the template can tell it. E_NOTIMPL means ZORFmFuncBodyType_Default.
  virtual HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const = 0;
  // Links a sub result to the element whose shape it shows. `key` is the attribute of the sub result that
  // gets the link.
  virtual HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                                      ZORISpecAttrKey* key) = 0;
};
using ZORICFS_var = ZORHandle<ZORICFS>;
