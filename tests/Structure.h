// A part with a functional body for tests of single services. The body, its combining shape and its root set
// are made one by one, without the commands that designers use. Tests add features by name:
//
//   const auto set = AddSet("set");
//   AddAll(set, "a b c");
//   EXPECT_EQ(ChildrenOf(set), "a b c");
#pragma once

#include "KeyNamed.h"
#include "Operands.h"
#include "Tree.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORError.h"
#include "ZORICFS.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

class Structure : public Tree {
 protected:
  static constexpr const char* Catalog = "TrevalonFeatures.feat";

  Structure() {
    EXPECT_EQ(TrevalonCFSInternalServices::LinkFuncBodyWithCFS(m_body, ZORICFS_var(m_cfs)), S_OK);
    EXPECT_EQ(TrevalonFunctionalBodyInternalServices::SetRootFunctionalSet(m_body, m_rootSet), S_OK);
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }

  ZORISpecObject_var AddSet(const char* name, const ZORISpecObject_var& father = nullptr) {
    return Make(name, father ? father : m_rootSet, "FunctionalSet", Catalog);
  }
  ZORISpecObject_var AddSpecification(const char* name, const ZORISpecObject_var& father = nullptr,
                                      const char* type = "FunctionalSpecification") {
    return Make(name, father ? father : m_rootSet, type, Catalog);
  }
  // Makes a feature, and puts it into this attribute of a specification or combining shape.
  ZORISpecObject_var Hold(const ZORISpecObject_var& owner, const char* attribute, const char* type) {
    const ZORISpecObject_var made = FeatureTest::Make(type, Catalog);
    Write(owner, attribute, made);
    return made;
  }
  ZORISpecObject_var MakeShape() {
    const ZORISpecObject_var cfs = FeatureTest::Make("ThinPrtCFS", "ZORWNTCFS.feat");
    const ZORISpecAttrAccess_var access(cfs);
    EXPECT_EQ(access->SetInteger(KeyNamed(access, "_CFSVersion"), 1), S_OK);
    return cfs;
  }
  // Adds the element of the combining shape that gathers what specifications add.
  ZORISpecObject_var AddElement(const ZORISpecObject_var& cfs) {
    const ZORISpecObject_var element = Hold(cfs, "_ListOfCFE", "LeafPrtCFE");
    const ZORISpecAttrAccess_var access(element);
    EXPECT_EQ(access->SetString(KeyNamed(access, "_OperandName"), operand::Added), S_OK);
    return element;
  }
  static void Write(const ZORISpecObject_var& feature, const char* attribute,
                    const ZORISpecObject_var& value) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, attribute), value), S_OK) << attribute;
  }

  // The number of the last error, as in "0017"; empty when there is none.
  static std::string LastError() {
    const auto error = ZORLastError::Of(E_FAIL);
    if (!error) return "";
    const std::string id = error->GetMsgId();
    return id.substr(id.find('_') + 1);
  }

  const ZORISpecObject_var m_body = Add("body", "MainFunctionalSetSolid", Catalog);
  const ZORISpecObject_var m_cfs = MakeShape();
  const ZORISpecObject_var m_rootSet = FeatureTest::Make("RootFunctionalSet", Catalog);
};
