// Keys of attributes that several types of functional features have, such as plain specifications, surfacic
// ones and imports. Each service gives a key that fits the feature behind the access. The caller doesn't
// release the key. The key can be null, or that of an attribute that the feature lacks: `HasAttribute` of the
// access tells whether the feature has the attribute.
#pragma once

// Turns the access of a feature into the key of one attribute, so that callers needn't tell the
// types of features apart themselves. A caller gets the access first, asks for the key here, and
// then uses both together to reach the attribute. The services return no HRESULT, so a null key is
// the only sign they can give that they have none.
class ZORISpecAttrAccess;
class ZORISpecAttrKey;

// The keys are borrowed, unlike the objects that TrevalonMMLServices::GetAttrKeyForInput hands out
// with a reference. An extra Release would take away a reference that belongs to someone else.
// Test the key for null before asking about the attribute.
class TrevalonKeysServices {
 public:
  static ZORISpecAttrKey* GetKey_CFS_CFSVersion(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_CFS_ListOfColorsForOperands(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_CFS_ListOfFunctionalSubResult(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_CFS_Tool(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_CFE_OperandName(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_Contribution_FunctionalSpecification(ZORISpecAttrAccess* access);
  // TrevalonMMLServices::SetUpdateStamp and IsSynchronizedUpdateStamp take an access and a key of
  // these types. For a null source the stored stamp is -1, so a value in a stamp attribute doesn't
  // prove that there was a source.
  static ZORISpecAttrKey* GetKey_FRTC_MML_UpdateStamp(ZORISpecAttrAccess* access);
  // SetUUIDUpdateStamp writes another form of stamp than SetUpdateStamp. Keep the two keys apart,
  // and check each stamp with the question that belongs to its form.
  static ZORISpecAttrKey* GetKey_FRTC_MML_UpdateStampUUID(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FRTC_ResultInfos(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FRTC_StreamFastRun(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FmImport_MML_UserKey(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FmImport_SourceLateType(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncElem_AutoUpdateOwner(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncElem_CFSType(ZORISpecAttrAccess* access);
  // A feature without an internal status is a normal case: TrevalonInternalStatusServices adds the
  // attribute at the first write where the type doesn't declare it, and until then reads S_FALSE
  // and 0.
  static ZORISpecAttrKey* GetKey_FuncElem_InternalStatus(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncResult_CFS(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncResult_InternalStatus(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_Activity(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_AlgorithmConfiguration(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_Components(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_InternalFeatures(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_ModifiedForUndo(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_TerTechResBody(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_CFSVersion(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_SwappedInToNeutralListAttributes(ZORISpecAttrAccess* access);
  // GetKey_CFS_ListOfFunctionalSubResult has the same ending but is a service of its own. Both
  // have the same signature, so the compiler won't notice when one is called in place of the
  // other.
  static ZORISpecAttrKey* GetKey_FuncSpec_ListOfFunctionalSubResult(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_ListOfElementaryFuncSpecs(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_ListOfInputHandles(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_ListOfInternalFunctionalElements(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_MyContributions(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FuncSpec_Roles(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FunctionalSubResult_Bucket(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FunctionalSubResult_InternalStatus(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FunctionalSubResult_OperandName(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FunctionalSubResult_SourceIdentifier(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_FunctionalSubResult_SourceUpdateStampUUID(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_GenericBooleanOperation_BooleanOperationType(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_GenericBooleanOperation_SecondOperandBO(ZORISpecAttrAccess* access);
  // What comes back is the key of the list attribute, not the list; the entries still have to be
  // read through the access.
  static ZORISpecAttrKey* GetKey_ListOfCFE(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_MainFunctionalSet_ListOfCFS(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_MainFunctionalSet_ListOfRepFilter(ZORISpecAttrAccess* access);
  // Easily mixed up with GetKey_FuncSpec_ModifiedForUndo, which differs only in its prefix. Choose
  // by the kind of feature behind the access.
  static ZORISpecAttrKey* GetKey_MainFunctionalSet_ModifiedForUndo(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKey_MainFunctionalSet_RootFunctionalSet(ZORISpecAttrAccess* access);
};
