// A part of its own for each test, whose features are made and looked at by name:
//
//   const auto set = Add("set");
//   AddAll(set, "a b c");
//   EXPECT_EQ(ChildrenOf(set), "a b c");
#pragma once

#include <sstream>

#include "FeatureTest.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIDescendants.h"

class Tree : public FeatureTest {
 protected:
  // Makes a feature with this name under the father. Without father, it lies outside the tree.
  ZORISpecObject_var Make(const char* name, const ZORISpecObject_var& father, const char* type = "MfInput",
                          const char* catalog = "MechMod.feat") {
    const ZORISpecObject_var made = FeatureTest::Make(type, catalog);
    TrevalonAliasBasicServices::SetAlias(made, name);
    if (father) {
      EXPECT_EQ(TrevalonBasicServices::AppendChild(father, made), S_OK);
    }
    return made;
  }
  ZORISpecObject_var Add(const char* name, const char* type = "MfInput",
                         const char* catalog = "MechMod.feat") {
    return Make(name, m_part, type, catalog);
  }
  void AddAll(const ZORISpecObject_var& father, const std::string& names) {
    std::istringstream words(names);
    for (std::string name; words >> name;) Make(name.c_str(), father);
  }

  static ZORISpecObject_var Child(const ZORISpecObject_var& father, const std::string& name) {
    for (const ZORISpecObject_var& child : ChildrenIn(father)) {
      if (child->GetDisplayName() == name.c_str()) return child;
    }
    return nullptr;
  }
  static std::string ChildrenOf(const ZORISpecObject_var& father) { return Names(ChildrenIn(father)); }

  template <class List>
  static std::string Names(const List& features) {
    std::string names;
    for (const auto& feature : features) {
      names += (names.empty() ? "" : " ") + ZORISpecObject_var(feature)->GetDisplayName().GetText();
    }
    return names;
  }

  const ZORISpecObject_var m_part = m_document->GetPart();

 private:
  static ZORListValZORISpecObject_var ChildrenIn(const ZORISpecObject_var& father) {
    ZORListValZORISpecObject_var children;
    ZORIDescendants_var(father)->GetDirectChildren(ZORISpecObject::ClassName(), children);
    return children;
  }
};
