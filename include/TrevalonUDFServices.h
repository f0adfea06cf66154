// Functional specifications that are user-defined features: templates and their instances, and what goes on
// inside them. The operations GetListOf... append to the caller's list. If the caller gives a null list, a
// new one is made as soon as there is anything to append.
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

  // The role of a template or instance tells where it lies: in a set of templates, in a functional body, in a
  // solid body, or nowhere yet. An element has the same role if the nearest specification around it is this
  // template or instance; S_FALSE for any other element. `aggregator` gets the set of templates or the
  // functional body, if the template or instance lies in one.
  static HRESULT GetUdfFuncSpecType(ZORBaseUnknown* element, ZORFmUdfFuncSpecType& role,
                                    ZORBaseUnknown** aggregator = nullptr);
  // The next three functions ask for templates and instances of the given role; None means any role. An
  // element is internal if the nearest specification around it is such a template or instance. A template or
  // instance in a solid body also counts for the role `_InFunctionalBody`, and one without father for
  // `_InSolidBody`. In these two cases IsAnUdfFuncSpec says yes, but with S_FALSE.
  static HRESULT IsAnUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer, ZORFmUdfFuncSpecType role);
  static HRESULT IsAnInternalFuncElemOfUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer,
                                                   ZORIFunctionalSpecification** specification,
                                                   ZORFmUdfFuncSpecType role);
  static HRESULT IsAnUDFOrInternalOfUdf(ZORBaseUnknown* element, ZORBoolean& answer,
                                        ZORFmUdfFuncSpecType role);
  // Whether the element is a functional template or lies in any template, or belongs to an instance without
  // father, such as one that is being made. For what a specification in a template or instance holds, such as
  // a result, the answer may be no all the same.
  static HRESULT IsAnUDFTemplateOrInternalOfUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer);

  // --- Templates of a part, and what an instance holds ---

  // Lists the functional templates in the object's part.
  static HRESULT GetListOfFunctionalUDFs(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var*& udfs);
  // Lists the elements of the given type that lie directly in an instance. When a set is of another type, the
  // specifications of the given type in this set are listed.
  static HRESULT GetListOfUDFFunctionalElements(ZORBaseUnknown* specification,
                                                ZORListValZORBaseUnknown_var*& elements,
                                                const ZORFmFunctionalType& type);
  // Lists the candidates of the given type. When a set is of another type, the specifications of the given
  // type in this set are listed.
  static HRESULT GetListOfUDFFunctionalElements(const ZORListValZORBaseUnknown_var& candidates,
                                                ZORListValZORBaseUnknown_var*& elements,
                                                const ZORFmFunctionalType& type);
  // Lists the results of the specifications in an instance, without those of their elementary specifications.
  // When asked for, the operands are listed in parallel.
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
  // Gives the instance a copy of the data of the feature that it is made from. The instance keeps the
  // destination and the functional body that it already has.
  static HRESULT CopyUDFDataInCacheFromReferenceToInstance(ZORBaseUnknown* reference,
                                                           ZORBaseUnknown* instance);
  static HRESULT GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                              ZORBoolean& flag);
  static HRESULT SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* body, ZORBoolean flag);
  // The place where the instance goes. SetUDFDestinationInCache sets it on the container, and
  // GetUDFDestinationInCache moves it to the instance, unless that has a place already. The container knows
  // only the positions After and Inside; any other becomes Default.
  static HRESULT GetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                          ZORMbiPositionForInsertion& position);
  static HRESULT SetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                          const ZORMbiPositionForInsertion& position);
  // Decides whether the specification has elements of a combining shape inside, and notes this on the
  // specification and in the data.
  static HRESULT SetUDFMngtConfig(ZORBaseUnknown* specification, ZORFmIsUdfData& data);
  // The key that an application gives to the feature. It isn't only cached, but saved with the feature.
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
  // Whether the proposed element may take the place of the present one as input: yes, unless it is the
  // present one. `role` and `further` aren't read.
  static HRESULT IsFuncElemValidForUdfReplace(ZORBaseUnknown* udf, const ZORUnicodeString& role,
                                              ZORBaseUnknown* proposed, ZORBaseUnknown* present,
                                              ZORBaseUnknown* further, ZORUnicodeString& message,
                                              ZORBoolean& valid);
  // Isn't supported: empties the lists and answers E_NOTIMPL.
  static HRESULT GetListInputs(ZORBaseUnknown* udf, const IID& iid, ZORListValZORBaseUnknown_var& inputs,
                               ZORListValZORUnicodeString* roles = nullptr);

  // --- The elements inside an instance. Without a list, those directly inside. `mode`: bits of
  // ZORFmUpdateInternalFuncElemMode ---

  // Fails whenever there are elements, because GetListInputs fails.
  static HRESULT UpdateInternalFunctionalElements(ZORBaseUnknown* udf, ZORListValZORBaseUnknown_var* elements,
                                                  const unsigned int& mode,
                                                  ZORUnicodeString* context = nullptr);
  // Listed elements with dress-ups may depend on other listed elements by `in` attributes. Makes these
  // attributes neutral, unless the class of the instance refuses.
  static HRESULT ManageINAttributesOnUDFInternalFuncSpec(ZORBaseUnknown* udf,
                                                         ZORSoftwareConfiguration* configuration,
                                                         ZORListValZORBaseUnknown_var* elements = nullptr);
  // `elements` mustn't be null: E_INVALIDARG.
  static HRESULT RemoveInternalCFEsOnUDFIntenalFuncSpec(ZORBaseUnknown* udf,
                                                        ZORListValZORBaseUnknown_var* elements);
  // Whether specifications in the instance have elementary specifications, as dress-ups do. Each list is
  // optional: the caller gets a new one, or null when there is nothing to list. Without `dressups`, the other
  // lists may be incomplete. `notKept` gets the dress-ups that the instance doesn't keep, `inactive` those
  // that it keeps inactive; these two lists are only filled when both are asked for.
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORBoolean& answer,
                                  ZORListValZORBaseUnknown_var** dressups = nullptr);
  static HRESULT UDFWithDresupEFS(ZORBaseUnknown* udf, ZORSoftwareConfiguration* configuration,
                                  ZORBoolean& answer, ZORListValZORBaseUnknown_var** dressups,
                                  ZORListValZORBaseUnknown_var** specifications,
                                  ZORListValZORBaseUnknown_var** notKept,
                                  ZORListValZORBaseUnknown_var** inactive);

 private:
  // The next two functions append the elements that the user-defined feature keeps, as its class decides;
  // S_FALSE when it refuses all of them.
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
  // Whether the element has elementary specifications, which are appended to `dressups`. `notKept` gets those
  // that the instance doesn't keep, `inactive` those that it keeps inactive; these two lists are only filled
  // when all three are given.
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
  // `element`: the changed feature, or one of the modifiers in the chains above it. `modifiers`: all these
  // modifiers, or null when none takes the feature's place. Only for a modifier, `modified` is the changed
  // feature, and `handled` lists the modifiers that were handled before with success.
  static HRESULT ManageUdfFuncSpecForParamChange0(ZORBaseUnknown* specification,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORFmIsUdfData& data, ZORBaseUnknown* element,
                                                  ZORBaseUnknown* modified,
                                                  ZORListValZORBaseUnknown_var* modifiers,
                                                  ZORListValZORBaseUnknown_var* handled, ZORError** error);
};
