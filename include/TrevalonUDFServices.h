// Functional specifications made from user-defined features: templates and their instances, and what goes on
// inside them. Lists that come by pointer are made when null, and appended to.
#pragma once

#include "ZORFmFunctionalType.h"
#include "ZORFmUdfFuncSpecType.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORError;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORIMfBRep;
class ZORISpecAttrAccess;
class ZORSoftwareConfiguration;
struct ZORFmIsUdfData;
struct ZORFmIsUpdateInternalFuncElemErrorsMngt;

class TrevalonUDFServices {
 public:
  // --- Kinds ---

  // The role of the specification, or of the one that the element is internal to; S_FALSE for any other
  // element. The aggregator, when asked for, is the set or functional body that gives the role.
  static HRESULT GetUdfFuncSpecType(ZORBaseUnknown* element, ZORFmUdfFuncSpecType& role,
                                    ZORBaseUnknown** aggregator = nullptr);
  // In these, no role means any. A solid body passes for a functional one, and no father for a solid body.
  static HRESULT IsAnUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer, ZORFmUdfFuncSpecType role);
  static HRESULT IsAnInternalFuncElemOfUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer,
                                                   ZORIFunctionalSpecification** specification,
                                                   ZORFmUdfFuncSpecType role);
  static HRESULT IsAnUDFOrInternalOfUdf(ZORBaseUnknown* element, ZORBoolean& answer,
                                        ZORFmUdfFuncSpecType role);
  static HRESULT IsAnUDFTemplateOrInternalOfUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer);

  // --- Templates of a part, and what an instance holds ---

  // The functional ones among the templates of the object's part.
  static HRESULT GetListOfFunctionalUDFs(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var*& udfs);
  static HRESULT GetListOfUDFFunctionalElements(ZORBaseUnknown* specification,
                                                ZORListValZORBaseUnknown_var*& elements,
                                                const ZORFmFunctionalType& type);
  // Those of the type among the candidates and in their sets.
  static HRESULT GetListOfUDFFunctionalElements(const ZORListValZORBaseUnknown_var& candidates,
                                                ZORListValZORBaseUnknown_var*& elements,
                                                const ZORFmFunctionalType& type);
  // The results of all specifications inside, in parallel with the operands when asked for.
  static HRESULT GetAllUDFFunctionalResultToConnects(ZORBaseUnknown* specification,
                                                     ZORListValZORISpecObject_var& frtcs,
                                                     ZORListValZORUnicodeString* operands = nullptr);
  // The functional body of the element, else the one remembered while the element is being made.
  static HRESULT GetFunctionalBody(ZORBaseUnknown* element, ZORIFunctionalBody** body);

  // --- What is remembered of a user-defined feature while it is being made ---

  // The record itself, to be changed in place; null when there is none.
  static HRESULT GetUDFDataInCache(ZORBaseUnknown* feature, ZORFmIsUdfData*& data);
  static HRESULT SetUDFDataInCache(ZORBaseUnknown* feature, const ZORFmIsUdfData& data);
  static HRESULT ResetUDFDataInCache(ZORBaseUnknown* feature);
  // The instance has the record of the feature that it is made from, completed by its own.
  static HRESULT CopyUDFDataInCacheFromReferenceToInstance(ZORBaseUnknown* reference,
                                                           ZORBaseUnknown* instance);
  static HRESULT GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                              ZORBoolean& flag);
  static HRESULT SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* body, ZORBoolean flag);
  // Where the instance goes. Set on its container, it moves to the instance when it is first read.
  static HRESULT GetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                          ZORMbiPositionForInsertion& position);
  static HRESULT SetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                          const ZORMbiPositionForInsertion& position);
  // Whether the specification keeps elements of the combining shape inside: decided, marked and entered in
  // the record.
  static HRESULT SetUDFMngtConfig(ZORBaseUnknown* specification, ZORFmIsUdfData& data);
  static HRESULT GetUserKeyInCache(ZORBaseUnknown* feature, ZORUnicodeString& key);
  static HRESULT SetUserKeyInCache(ZORBaseUnknown* feature, const ZORUnicodeString& key);

  // --- Pasted as specification. An error that `error` holds before is released ---

  static HRESULT ManageUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                   ZORBaseUnknown* source, ZORBaseUnknown* sourcePath,
                                   ZORBaseUnknown* targetPath, ZORFmIsUdfData*& data, ZORError** error);
  static HRESULT FinalMngtUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                      ZORFmIsUdfData*& data, ZORError** error);

  // --- A parameter or an input of an instance has changed ---

  static HRESULT ManageUdfFuncSpecForParamChange(ZORBaseUnknown* specification, ZORBaseUnknown* changed,
                                                 ZORError** error = nullptr);
  static HRESULT ManageStatusLocallyModifiedOnModifiedFeatures(ZORBaseUnknown* udf,
                                                               const ZORListValZORBaseUnknown_var& features);
  // Whether the element may stand for an input: any but the present one. `role` and `further` aren't read.
  static HRESULT IsFuncElemValidForUdfReplace(ZORBaseUnknown* udf, const ZORUnicodeString& role,
                                              ZORBaseUnknown* proposed, ZORBaseUnknown* present,
                                              ZORBaseUnknown* further, ZORUnicodeString& message,
                                              ZORBoolean& valid);
  // Inputs with their role names. Always E_NOTIMPL: instances don't tell them here.
  static HRESULT GetListInputs(ZORBaseUnknown* udf, const IID& iid, ZORListValZORBaseUnknown_var& inputs,
                               ZORListValZORUnicodeString* roles = nullptr);

  // --- The elements inside an instance. Without a list, all of them. `mode`: bits of
  // ZORFmUpdateInternalFuncElemMode ---

  // Always fails, as GetListInputs does, unless there are none.
  static HRESULT UpdateInternalFunctionalElements(ZORBaseUnknown* udf, ZORListValZORBaseUnknown_var* elements,
                                                  const unsigned int& mode,
                                                  ZORUnicodeString* context = nullptr);
  // The elements no longer depend on what the dress-ups inside them are made on.
  static HRESULT ManageINAttributesOnUDFInternalFuncSpec(ZORBaseUnknown* udf,
                                                         ZORSoftwareConfiguration* configuration,
                                                         ZORListValZORBaseUnknown_var* elements = nullptr);
  // E_INVALIDARG without list.
  static HRESULT RemoveInternalCFEsOnUDFIntenalFuncSpec(ZORBaseUnknown* udf,
                                                        ZORListValZORBaseUnknown_var* elements);
  // Whether dress-ups are made inside. Lists that are asked for are new, or null when empty; the others are
  // only complete with `dressups`. The last two go together: those that the feature doesn't keep, and those
  // that it keeps inactive.
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORBoolean& answer,
                                  ZORListValZORBaseUnknown_var** dressups = nullptr);
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORSoftwareConfiguration* configuration,
                                  ZORBoolean& answer, ZORListValZORBaseUnknown_var** dressups,
                                  ZORListValZORBaseUnknown_var** specifications,
                                  ZORListValZORBaseUnknown_var** notKept,
                                  ZORListValZORBaseUnknown_var** inactive);

 private:
  // The elements that the feature keeps from outside; S_FALSE when it keeps none.
  static HRESULT AppendInListAllSourceElementaryFuncSpecs(const ZORListValZORBaseUnknown_var& elements,
                                                          ZORBaseUnknown* udf,
                                                          ZORSoftwareConfiguration* configuration,
                                                          ZORBaseUnknown* context,
                                                          ZORListValZORBaseUnknown_var& kept);
  static HRESULT AppendInListAllSourceInputHandles(const ZORListValZORBaseUnknown_var& elements,
                                                   ZORBaseUnknown* udf,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* context,
                                                   ZORListValZORBaseUnknown_var& kept);
  // Whether the element inside makes dress-ups. They are appended to the lists, as for UDFWithDresupEFS; the
  // last two go together.
  static HRESULT InternalFuncSpecWithDresupEFS(ZORBaseUnknown* udf, ZORSoftwareConfiguration* configuration,
                                               ZORBaseUnknown* element, ZORBoolean& answer,
                                               ZORListValZORBaseUnknown_var* dressups = nullptr,
                                               ZORListValZORBaseUnknown_var* notKept = nullptr,
                                               ZORListValZORBaseUnknown_var* inactive = nullptr);
  static HRESULT GetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                                 ZORMbiPositionForInsertion& position);
  static HRESULT SetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                                 const ZORMbiPositionForInsertion& position);
  static HRESULT ManageChangedFeature(ZORBaseUnknown* specification, ZORBaseUnknown* changed,
                                      ZORError** error);
  // The changed feature, or one of the local modifiers that modify it. For a modifier: the feature, all its
  // modifiers, and those handled before; null without any.
  static HRESULT ManageUdfFuncSpecForParamChange0(ZORBaseUnknown* specification,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORFmIsUdfData& data, ZORBaseUnknown* element,
                                                  ZORBaseUnknown* modified,
                                                  ZORListValZORBaseUnknown_var* modifiers,
                                                  ZORListValZORBaseUnknown_var* handled, ZORError** error);
};
