// A part document of its own for each test, with plain features that take any attribute.
#pragma once

#include <gtest/gtest.h>

#include "TrevalonAttributesServices.h"
#include "ZORDocument.h"
#include "ZORFeatureContainer.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZOROsmSUHandler.h"

class FeatureTest : public testing::Test {
 protected:
  ~FeatureTest() override { m_document->Close(); }

  ZORISpecObject_var Make(const char* type = "MfInput", const char* catalog = "MechMod.feat") {
    ZORISpecObject_var startup;
    ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
    return ZORISpecObject_var::Adopt(startup->Instanciate("", GetContainer()));
  }
  ZORIContainer_var GetContainer() const { return m_document->GetContainer(); }

  // A new attribute; an element kind makes it a list.
  static ZORISpecAttrKey_var Add(const ZORISpecObject_var& feature, const char* name, TCKind kind,
                                 ZORAttrInOut quality = sp_NEUTRAL) {
    ZORISpecAttrKey_var key;
    EXPECT_EQ(TrevalonAttributesServices::AddAttribute(feature, name, kind, quality, &key.Receive()), S_OK);
    return key;
  }
  static ZORISpecAttrKey_var AddList(const ZORISpecObject_var& feature, const char* name, TCKind elementKind,
                                     ZORAttrInOut quality = sp_NEUTRAL) {
    ZORISpecAttrKey_var key;
    EXPECT_EQ(TrevalonAttributesServices::AddAttribute(feature, name, tk_list, elementKind, quality,
                                                       &key.Receive()),
              S_OK);
    return key;
  }
  static ZORISpecObject_var FatherOf(const ZORISpecObject_var& feature) {
    ZORISpecObject_var father;
    feature->GetFather(father.Receive());
    return father;
  }
  static ZORISpecObject_var In(const ZORISpecObject_var& feature, const ZORISpecAttrKey_var& key,
                               int position = 0) {
    ZORISpecObject_var held;
    ZORISpecAttrAccess_var(feature)->GetSpecObject(key, position, held.Receive());
    return held;
  }

  ZORDocument* m_document = ZORDocument::New();
};
