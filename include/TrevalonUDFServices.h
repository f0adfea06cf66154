// Functional specifications made from user-defined features: templates and their instances, and what goes on
// inside them. The operations GetListOf... append to the caller's list. A null list is made if there is
// anything to append, and stays null if there isn't.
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

  // The role of the specification or, for an element inside a specification, the role of that specification;
  // S_FALSE for any other element. The aggregator, when asked for, is the set or functional body that gives
  // the role.
  static HRESULT GetUdfFuncSpecType(ZORBaseUnknown* element, ZORFmUdfFuncSpecType& role,
                                    ZORBaseUnknown** aggregator = nullptr);
  // In these, the role None means any. A specification in a solid body also counts when the role
  // `_InFunctionalBody` is asked for, and a specification without father when `_InSolidBody` is. In these two
  // cases IsAnUdfFuncSpec says yes, but with S_FALSE.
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
  // The same for the candidates and what lies in sets among them.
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
  // Gives the instance a copy of the data of the feature that it is made from, completed by its own.
  static HRESULT CopyUDFDataInCacheFromReferenceToInstance(ZORBaseUnknown* reference,
                                                           ZORBaseUnknown* instance);
  static HRESULT GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                              ZORBoolean& flag);
  static HRESULT SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* body, ZORBoolean flag);
  // The place where the instance goes. When it was set on the container, the instance takes it over as soon
  // as it is read.
  static HRESULT GetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                          ZORMbiPositionForInsertion& position);
  static HRESULT SetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                          const ZORMbiPositionForInsertion& position);
  // Decides whether the specification keeps elements of the combining shape inside, and notes it on the
  // specification and in the data.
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
  // Whether the proposed element may take the place of the present one as input: any other one may. `role`
  // and `further` aren't read.
  static HRESULT IsFuncElemValidForUdfReplace(ZORBaseUnknown* udf, const ZORUnicodeString& role,
                                              ZORBaseUnknown* proposed, ZORBaseUnknown* present,
                                              ZORBaseUnknown* further, ZORUnicodeString& message,
                                              ZORBoolean& valid);
  // Isn't supported: always answers E_NOTIMPL.
  static HRESULT GetListInputs(ZORBaseUnknown* udf, const IID& iid, ZORListValZORBaseUnknown_var& inputs,
                               ZORListValZORUnicodeString* roles = nullptr);

  // --- The elements inside an instance. Without a list, all of them. `mode`: bits of
  // ZORFmUpdateInternalFuncElemMode ---

  // Always fails, because GetListInputs does, unless there are no elements.
  static HRESULT UpdateInternalFunctionalElements(ZORBaseUnknown* udf, ZORListValZORBaseUnknown_var* elements,
                                                  const unsigned int& mode,
                                                  ZORUnicodeString* context = nullptr);
  // Makes the attributes neutral by which elements with dress-ups depend on other elements inside the
  // instance.
  static HRESULT ManageINAttributesOnUDFInternalFuncSpec(ZORBaseUnknown* udf,
                                                         ZORSoftwareConfiguration* configuration,
                                                         ZORListValZORBaseUnknown_var* elements = nullptr);
  // Here the list is needed: E_INVALIDARG without it.
  static HRESULT RemoveInternalCFEsOnUDFIntenalFuncSpec(ZORBaseUnknown* udf,
                                                        ZORListValZORBaseUnknown_var* elements);
  // Whether specifications in the instance make dress-ups. The lists are optional and new, or null when
  // empty; without `dressups` the others are incomplete. `notKept` and `inactive` can only be asked for
  // together: the dress-ups that the instance doesn't keep, and those that it keeps inactive.
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORBoolean& answer,
                                  ZORListValZORBaseUnknown_var** dressups = nullptr);
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORSoftwareConfiguration* configuration,
                                  ZORBoolean& answer, ZORListValZORBaseUnknown_var** dressups,
                                  ZORListValZORBaseUnknown_var** specifications,
                                  ZORListValZORBaseUnknown_var** notKept,
                                  ZORListValZORBaseUnknown_var** inactive);

 private:
  // These append the elements that the user-defined feature keeps, as its class decides; S_FALSE when it
  // keeps none.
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
  // `element`: the changed feature, or one of the modifiers that modify it. The next three are only given for
  // a modifier: the changed feature, all its modifiers, and those that were handled before.
  static HRESULT ManageUdfFuncSpecForParamChange0(ZORBaseUnknown* specification,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORFmIsUdfData& data, ZORBaseUnknown* element,
                                                  ZORBaseUnknown* modified,
                                                  ZORListValZORBaseUnknown_var* modifiers,
                                                  ZORListValZORBaseUnknown_var* handled, ZORError** error);
};
