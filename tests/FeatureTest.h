// A part document of its own for each test, with plain features that take any attribute.
#pragma once

#include <gtest/gtest.h>

#include <memory>

#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORDocument.h"
#include "ZORDynMassProperties3D.h"
#include "ZORFeatureContainer.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZOROsmSUHandler.h"

// Counts the features that lie in a part, at any depth. Features without father aren't counted.
inline int CountFeaturesOf(ZORBaseUnknown* part) {
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(part, ZORISpecObject::ClassId(), all, TRUE, FALSE);
  return all.Size();
}

// The volume of the solid that a feature shows; 0 without one.
inline double VolumeOf(ZORBaseUnknown* feature) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(feature, body);
  if (!body) return 0;
  return std::unique_ptr<ZORDynMassProperties3D>(ZORPGMDynCreateMassProperties3D(nullptr, body))->GetVolume();
}

class FeatureTest : public testing::Test {
 protected:
  ~FeatureTest() override { m_document->Close(); }

  ZORISpecObject_var Make(const char* type = "MfInput", const char* catalog = "MechMod.feat") {
    ZORISpecObject_var startup;
    ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
    return ZORISpecObject_var::Adopt(startup->Instanciate("", GetContainer()));
  }
  ZORIContainer_var GetContainer() const { return m_document->GetContainer(); }
  int CountFeatures() const { return CountFeaturesOf(m_document->GetPart()); }

  // Adds an attribute to the feature.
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
  // The feature that an attribute holds or points at; in a list, the one at this position, from 1 on.
  static ZORISpecObject_var In(const ZORISpecObject_var& feature, const ZORISpecAttrKey_var& key,
                               int position = 0) {
    ZORISpecObject_var held;
    ZORISpecAttrAccess_var(feature)->GetSpecObject(key, position, held.Receive());
    return held;
  }

  ZORDocument* m_document = ZORDocument::New();
};
