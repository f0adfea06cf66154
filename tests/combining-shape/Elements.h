// A part with combining shapes that their templates fill.
#pragma once

#include "FeatureTest.h"
#include "KeyNamed.h"
#include "TestTemplate.h"
#include "Traces.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonServices.h"
#include "ZORICFSTemplate.h"

// Shapes start out here without going through the services that create them: AddCFS makes the
// features and writes the link and the version itself. Load then fills a shape from its template,
// while tests that want particular elements can skip it and add their own.
class Elements : public FeatureTest {
 protected:
  // Each call makes a new body under the part, so two shapes never share one. Only the shape is
  // returned; tests get back to the body through its father.
  ZORISpecObject_var AddCFS(const char* type, const char* catalog) {
    const ZORISpecObject_var body = Make("FunctionalBody", "TrevalonFeatures.feat");
    TrevalonBasicServices::AppendChild(m_document->GetPart(), body);
    const ZORISpecObject_var cfs = Make(type, catalog);
    const ZORISpecAttrAccess_var access(body), ofShape(cfs);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, "_ListOfCFS"), cfs), S_OK);
    EXPECT_EQ(ofShape->SetInteger(KeyNamed(ofShape, "_CFSVersion"), 1), S_OK);
    return cfs;
  }
  ZORISpecObject_var AddThinCFS() { return AddCFS("ThinPrtCFS", "ZORWNTCFS.feat"); }
  ZORISpecObject_var AddTemplateCFS() { return AddCFS("TestTemplateCFS", "ElementsTests.feat"); }

  static HRESULT Load(const ZORISpecObject_var& cfs) { return ZORICFSTemplate_var(cfs)->Load(nullptr); }

  // Gives an empty pointer when no element has the operand, so tests can check for absence.
  static ZORISpecObject_var GetCFE(const ZORISpecObject_var& owner, const char* operand) {
    ZORISpecObject_var cfe;
    TrevalonCFEServices::GetCFEByName(owner, operand, &cfe.Receive());
    return cfe;
  }

  static ZORListValZORISpecObject_var GetOperations(const ZORISpecObject_var& cfs) {
    ZORListValZORISpecObject_var operations;
    TrevalonServices::GetBooleanOperationList(cfs, operations, FALSE);
    return operations;
  }

  // The state belongs to an operand and not to the whole operation, so the key of the second
  // operand is looked up first. If the question fails, the test fails and the answer is FALSE.
  static bool IsFrozen(const ZORISpecObject_var& operation) {
    ZORISpecAttrKey_var key;
    TrevalonBooleanOperationCFSInternalServices::GetSecondOperandAttrKey(operation, &key.Receive());
    ZORBoolean frozen = FALSE;
    EXPECT_EQ(TrevalonBooleanOperationCFSServices::IsFrozen(operation, key, frozen), S_OK);
    return frozen;
  }

  static std::string AliasOf(const ZORISpecObject_var& feature) {
    ZORUnicodeString alias;
    TrevalonAliasBasicServices::GetAlias(feature, alias, TRUE);
    // The text is copied into the returned string, since alias ends with this call.
    return alias.GetText();
  }

  static ZORListValZORUnicodeString Names(std::initializer_list<const char*> names) {
    ZORListValZORUnicodeString list;
    for (const char* name : names) list.Append(name);
    return list;
  }
};
