/*
 * Two layers of attribute keys are checked against the feature catalogs. The generated getters,
 * one for each type and attribute, are collected in s_keys from the .def files, and each key found
 * must have the declared name and the kind of value that KindsByName expects. The services of
 * TrevalonKeysServices pick a getter by the type of the feature, so they are compared with the
 * getter that they should have picked. Start-up features retrieved from the catalogs by Startup
 * serve as the objects to ask.
 */
#include <map>

#include "TrevalonKeysServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORKeySetTrevalonFeatures.h"
#include "ZORKeySetTrevalonRepTemplate.h"
#include "ZOROsmSUHandler.h"

namespace {

using Getter = ZORISpecAttrKey* (*)(ZORISpecAttrAccess*);

// One row for each KEY line of the .def files: the catalog and type say which start-up to fetch,
// the attribute is the name that the key must report.
struct Key {
  const char* catalog;
  const char* type;
  const char* attribute;
  Getter get;
};

// The .def files are included as table rows. KEY(PrtCFS, _Tool) becomes the texts "PrtCFS" and
// "_Tool" and the function GetKeyPrtCFS_Tool. KEY has to be undefined and defined anew between the
// two includes, since each catalog has its own key set class.
const Key s_keys[] = {
#define KEY(Type, Attribute) \
  {"TrevalonFeatures.feat", #Type, #Attribute, &ZORKeySetTrevalonFeatures::GetKey##Type##Attribute},
#include "TrevalonFeaturesKeys.def"
#undef KEY
#define KEY(Type, Attribute) \
  {"TrevalonRepTemplate.feat", #Type, #Attribute, &ZORKeySetTrevalonRepTemplate::GetKey##Type##Attribute},
#include "TrevalonRepTemplateKeys.def"
#undef KEY
};

// For an attribute that is no list, elementKind is tk_none. For a list, kind is tk_list and
// elementKind tells what it holds.
struct Kind {
  TCKind kind;
  TCKind elementKind;
  bool operator==(const Kind&) const = default;
};

// Answers for the name of each tested attribute which kind of value it holds. Attributes of several types may
// share a name: then they hold the same kind.
std::map<std::string, Kind> KindsByName() {
  const std::pair<Kind, std::vector<const char*>> kinds[] = {
      {{tk_boolean, tk_none}, {"_Activity", "_MML_InactiveLink", "_ModifiedForUndo"}},
      {{tk_integer, tk_none},
       {"_BooleanOperationType", "_CFSVersion", "_CreationImportModifLevel", "_ImportType", "_InternalStatus",
        "_MML_TypeLink", "_MML_UpdateStamp", "_SourceActivity", "_SourceDiezele",
        "_SourceDiezeleFuncFatherContext", "_SourceModified", "_SourceUpdateStamp"}},
      {{tk_string, tk_none},
       {"_CFSType", "_ImportName", "_MML_Name", "_MML_UserKey", "_OperandName", "_RoleOfTheContribution",
        "_SourceLateType", "_UdfName", "_UniqueIDForTheRole", "_UserKey"}},
      {{tk_specobject, tk_none},
       {"_AutoUpdateOwner", "_Bucket", "_CFS", "_ContributionTo", "_FRTC", "_FirstOperandBO",
        "_FunctionalFatherContext", "_FunctionalSpecification", "_InputContext", "_InputHandle",
        "_MML_InputLink", "_MasterImport", "_SecondOperandBO", "_Tool", "_With"}},
      {{tk_external, tk_none}, {"_MML_ExternalInputLink"}},
      {{tk_component, tk_none}, {"_ResultOUT", "_RootFunctionalSet", "_TerTechResBody"}},
      {{tk_list, tk_integer},
       {"_ListOfNbBRepsToOperate", "_ListOfSourceDiezeleFRTCToOperate", "_ListOfSourceTagCellsToOperate"}},
      {{tk_list, tk_double}, {"PositioningMatrix", "_MML_Transfo", "_MML_UserTransfo"}},
      {{tk_list, tk_octet},
       {"_AlgorithmConfiguration", "_ListOfSourceBRepsIdentifier", "_ListOfSourceIdentifierFRTCToOperate",
        "_MML_UpdateStampUUID", "_ResultInfos", "_SourceIdentifier", "_SourceIdentifierFuncFatherContext",
        "_SourceUpdateStampUUID", "_StreamFastRun"}},
      {{tk_list, tk_string},
       {"_BridgeMappingTable", "_FRTCBucketNames", "_FRTCBucketNamesToImport", "_InputsMappingTable",
        "_ListOfColorsForOperands", "_ListOfRepFilter", "_Roles", "_SwappedInToNeutralListAttributes"}},
      {{tk_list, tk_specobject},
       {"_InternalFeatures", "_ListOfFunctionalSubResult", "_ListOfInputBReps", "_MyContributions"}},
      {{tk_list, tk_component},
       {"Components", "_ListOfBRepsToOperate", "_ListOfCFE", "_ListOfCFS", "_ListOfElementaryFuncSpecs",
        "_ListOfInputHandles", "_ListOfInternalFunctionalElements"}}};
  std::map<std::string, Kind> byName;
  for (const auto& [kind, names] : kinds) {
    // A name that is already in the map keeps its first kind, so each name belongs in one row
    // only.
    for (const char* name : names) byName.emplace(name, kind);
  }
  return byName;
}

// A failed retrieval is recorded as a test failure, but the function still returns, so a caller
// has to reckon with a null result.
ZORISpecAttrAccess_var Startup(const char* type, const char* catalog = "TrevalonFeatures.feat") {
  ZORISpecObject_var startup;
  EXPECT_EQ(ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup), S_OK) << type;
  return startup;
}

}  // namespace

TEST(Keys, NameAttributesThatTheCatalogsDeclare) {
  const auto kinds = KindsByName();
  for (const Key& key : s_keys) {
    SCOPED_TRACE(std::string(key.type) + " " + key.attribute);
    const ZORISpecAttrAccess_var access = Startup(key.type, key.catalog);
    // A null start-up gives a null key here, and the assertion below then ends the test before
    // access is used.
    ZORISpecAttrKey* const found = access ? key.get(access) : nullptr;
    ASSERT_TRUE(found);
    EXPECT_TRUE(access->HasAttribute(found));
    EXPECT_EQ(found->GetName(), key.attribute);
    // The outer parentheses keep the commas inside the braces from splitting the macro argument. A
    // key whose attribute is missing from KindsByName makes at() throw, so a new line in a .def
    // file may need a new name there.
    EXPECT_TRUE((Kind{found->GetType(), found->GetListType()} == kinds.at(key.attribute)));
  }
}

TEST(Keys, AreFoundOnceForAllFeatures) {
  // This call has to come first: it has a feature in which the key can be found.
  ZORISpecAttrKey* const key = ZORKeySetTrevalonFeatures::GetKeyPrtCFS_Tool(Startup("PrtCFS"));
  ASSERT_TRUE(key);
  // Once the key is known the getter needs no feature: null, or a start-up of another type, gives
  // the very same pointer.
  EXPECT_EQ(ZORKeySetTrevalonFeatures::GetKeyPrtCFS_Tool(nullptr), key);
  EXPECT_EQ(ZORKeySetTrevalonFeatures::GetKeyPrtCFS_Tool(Startup("FunctionalSet")), key);
}

TEST(Keys, FollowTheTypeOfTheFeature) {
  using Services = TrevalonKeysServices;
  using Set = ZORKeySetTrevalonFeatures;
  // Each case names a start-up type, the service under test and the getter whose key it must
  // return. The getter may belong to a more general type: LeafPrtCFE gets the operand name key of
  // PrtCFE. FunctionalSpecificationQORGeom shares the activity key of FunctionalSpecification, but
  // has a version key of its own. The last case expects null, because the service has no such key
  // for PrtCFS.
  const struct {
    const char* type;
    Getter service;
    Getter expected;
  } cases[] = {
      {"FunctionalSpecification", Services::GetKey_FuncSpec_Activity,
       Set::GetKeyFunctionalSpecification_Activity},
      {"FunctionalSpecificationQORGeom", Services::GetKey_FuncSpec_Activity,
       Set::GetKeyFunctionalSpecification_Activity},
      {"FunctionalSpecificationQORGeom", Services::GetKey_FuncSpec_CFSVersion,
       Set::GetKeyFunctionalSpecificationQORGeom_CFSVersion},
      {"ImportFunctionalSpecification", Services::GetKey_FuncElem_CFSType,
       Set::GetKeyImportFunctionalSpecification_CFSType},
      {"MainFunctionalSetSolid", Services::GetKey_MainFunctionalSet_ListOfCFS,
       Set::GetKeyMainFunctionalSetSolid_ListOfCFS},
      {"MainFunctionalSet", Services::GetKey_MainFunctionalSet_ListOfCFS,
       Set::GetKeyMainFunctionalSet_ListOfCFS},
      {"FunctionalBody", Services::GetKey_MainFunctionalSet_ListOfCFS, Set::GetKeyFunctionalBody_ListOfCFS},
      {"MainFunctionalSet", Services::GetKey_FuncElem_InternalStatus,
       Set::GetKeyFunctionalSet_InternalStatus},
      {"FunctionalSubResultQORGeom", Services::GetKey_FuncElem_InternalStatus,
       Set::GetKeyFunctionalSubResultQORGeom_InternalStatus},
      {"FMInputHandle", Services::GetKey_FuncElem_AutoUpdateOwner, Set::GetKeyFMInputHandle_AutoUpdateOwner},
      {"QORToolCFE", Services::GetKey_CFE_OperandName, Set::GetKeyQORToolCFE_OperandName},
      {"LeafPrtCFE", Services::GetKey_CFE_OperandName, Set::GetKeyPrtCFE_OperandName},
      {"BooleanOperationQORGeomCFS", Services::GetKey_GenericBooleanOperation_SecondOperandBO,
       Set::GetKeyBooleanOperationQORGeomCFS_SecondOperandBO},
      {"ElementaryImportFuncSpec", Services::GetKey_FmImport_SourceLateType,
       Set::GetKeyElementaryImportFuncSpec_SourceLateType},
      // Without combining shape, a result isn't known to be one of surfaces: it gets the key of solids.
      {"FunctionalQORGeom", Services::GetKey_FuncResult_CFS, Set::GetKeyFunctionalSolid_CFS},
      {"PrtCFS", Services::GetKey_FuncElem_AutoUpdateOwner,
       [](ZORISpecAttrAccess*) -> ZORISpecAttrKey* { return nullptr; }},
  };
  for (const auto& [type, service, expected] : cases) {
    const ZORISpecAttrAccess_var access = Startup(type);
    // Keys are compared as pointers, so a key of the same name that belongs to another type would
    // not pass.
    EXPECT_EQ(service(access), expected(access)) << type;
    // Unlike a getter, a service needs the feature to learn its type, so null gets no key even
    // after the key was found for another call.
    EXPECT_EQ(service(nullptr), nullptr);
  }
}
