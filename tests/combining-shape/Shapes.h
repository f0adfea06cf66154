// A part with functional bodies and their combining shapes, linked by hand:
//
//   const auto body = AddBody();
//   const auto cfs = AddShape(body, 3);                // of version 3
//   const auto specification = AddSpecification(body, 1, 4);  // needs a version from 1 to 4
#pragma once

#include "FeatureTest.h"
#include "KeyNamed.h"
#include "TestCFS.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "ZORError.h"
#include "ZORICFS.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

// The helpers that return what they made check with EXPECT: Google Test's ASSERT leaves a function
// without a value, so it compiles only where nothing is returned. After a failed link the failure
// is recorded and the caller still gets the feature.
class Shapes : public FeatureTest {
 protected:
  Shapes() {
    // This knowledge is one static object for the whole program, so what an earlier test told
    // would otherwise still hold. Reset, it has 1 as the newest version, no operands, and refuses
    // no bodies.
    testcfs::Known() = {};
    // Otherwise LastError() could report what an earlier test left.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }

  ZORISpecObject_var AddBody() { return Add(m_document->GetPart(), "FunctionalBody"); }

  ZORICFS_var AddShape(const ZORISpecObject_var& body, int version = 1, const char* type = "TestCFS") {
    // One side has to be a std::string: two `const char*` would compare addresses, not characters.
    const bool isOfTests = type == std::string("TestCFS");
    const ZORISpecObject_var cfs = Make(type, isOfTests ? "CfsTests.feat" : "ZORWNTCFS.feat");
    // The version has to be on the shape before the link is made, so that linking already sees it.
    Write(cfs, "_CFSVersion", version);
    EXPECT_EQ(TrevalonCFSInternalServices::LinkFuncBodyWithCFS(body, ZORICFS_var(cfs)), S_OK);
    return cfs;
  }

  ZORISpecObject_var AddSpecification(const ZORISpecObject_var& body, int minVersion, int maxVersion) {
    const ZORISpecObject_var specification = Make("TestVersionedSpecification", "CfsTests.feat");
    Write(specification, "MinVersion", minVersion);
    Write(specification, "MaxVersion", maxVersion);
    // With a null body the specification stays on its own, for tests that need one outside of any
    // body.
    if (body) TrevalonBasicServices::AppendChild(body, specification);
    return specification;
  }

  // Adds the element for this operand to the combining shape.
  ZORISpecObject_var AddOperand(const ZORICFS_var& cfs, const char* operand) {
    const ZORISpecObject_var cfe = Make("PrtCFE", "TrevalonFeatures.feat");
    const ZORISpecAttrAccess_var access(cfe);
    access->SetString(KeyNamed(access, "_OperandName"), operand);
    Write(cfs, "_ListOfCFE", cfe);
    return cfe;
  }

  ZORISpecObject_var Add(const ZORISpecObject_var& father, const char* type,
                         const char* catalog = "TrevalonFeatures.feat") {
    const ZORISpecObject_var made = Make(type, catalog);
    EXPECT_EQ(TrevalonBasicServices::AppendChild(father, made), S_OK);
    return made;
  }

  static void Write(const ZORISpecObject_var& feature, const char* name, int value) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetInteger(KeyNamed(access, name), value), S_OK);
  }
  static void Write(const ZORISpecObject_var& feature, const char* name, const ZORISpecObject_var& value) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, name), value), S_OK);
  }

  // The number of the last error, as "0013"; empty when there is none.
  static std::string LastError() {
    // Looks up only errors kept for E_FAIL. From an id such as "ZORFmERR_0102", the underscore is
    // at index 8 and the text from index 9 on is "0102". An id without underscore is returned
    // whole.
    const auto error = ZORLastError::Of(E_FAIL);
    if (!error) return "";
    const std::string id = error->GetMsgId();
    const auto number = id.find('_');
    return number == std::string::npos ? id : id.substr(number + 1);
  }
};
