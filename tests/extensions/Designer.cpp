/*
 * Drives a part as a designer's commands would: blocks are made from a catalog, given their
 * profile, placement and height, added to the body and connected to it under an operand. Nothing
 * here computes geometry until Update runs, so Volume tells the state of the last update. The
 * document, the part and the body are shared by the methods and replaced together by Reopen.
 */
#include "Designer.h"

#include <memory>

#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZORError.h"
#include "ZORFeatureContainer.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZOROsmSUHandler.h"

namespace {

void Write(const ZORISpecObject_var& block, const char* name, std::initializer_list<double> values) {
  const ZORISpecAttrAccess_var access(block);
  ZORListValdouble list;
  for (const double value : values) list.Append(value);
  EXPECT_EQ(access->SetListDouble(KeyNamed(access, name), list), S_OK);
}

}  // namespace

Designer::~Designer() { m_document->Close(); }

// Also initialises m_body, so m_document and m_part have to be declared before it.
ZORIFunctionalBody_var Designer::CreateBody() const {
  const ZORIFunctionalPart_var part(m_part);
  ZORUnicodeString catalog = "ZORWNTCFS.feat", type = "ThinPrtCFS";
  ZORIFunctionalBody_var body;
  // Beside another one it comes with a hint, which stays as last error.
  EXPECT_TRUE(
      Succeeded(part->CreateFunctionalBody(nullptr, &body.Receive(), nullptr, &catalog, &type, nullptr, 0)));
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return body;
}

ZORISpecObject_var Designer::Make(const char* type, const char* catalog) const {
  ZORISpecObject_var startup;
  ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
  // Adopt takes over the reference that Instanciate returns, instead of adding one.
  return ZORISpecObject_var::Adopt(startup->Instanciate("", ZORIContainer_var(m_document->GetContainer())));
}

// The order matters: the block has its inputs before it joins the body, and its result is
// connected before SetOperand has the contributions managed.
ZORISpecObject_var Designer::AddBlock(const Triple& size, const Triple& corner, const char* operand) {
  const ZORISpecObject_var block = Make("DesignedBlock", "ExtensionTests.feat");
  // Four corners as x, y pairs, starting at the origin: a size of 100 by 60 gives (0, 0), (100,
  // 0), (100, 60), (0, 60). The position comes from the placement alone.
  Write(block, prism::Profile, {0, 0, size[0], 0, size[0], size[1], 0, size[1]});
  Move(block, corner);
  SetHeight(block, size[2]);
  EXPECT_EQ(m_body->AddFunctionalChild(block), S_OK);

  ZORBaseUnknown_var result;
  const ZORIFunctionalSpecification_var specification(block);
  EXPECT_EQ(specification->AddFunctionalResultToConnect(ZORIFunctionalSpecification::ResultType_Solid,
                                                        &result.Receive(), TRUE, operand),
            S_OK);
  SetOperand(block, operand);
  return block;
}

void Designer::Move(const ZORISpecObject_var& block, const Triple& corner) {
  // Nine numbers for unturned axes, then the origin. The corner is absolute: a second Move
  // replaces the first one and doesn't add to it.
  Write(block, prism::Placement, {1, 0, 0, 0, 1, 0, 0, 0, 1, corner[0], corner[1], corner[2]});
}

void Designer::SetHeight(const ZORISpecObject_var& block, double height) {
  const ZORISpecAttrAccess_var access(block);
  access->SetDouble(KeyNamed(access, prism::Height), height);
}

void Designer::SetOperand(const ZORISpecObject_var& block, const char* operand) {
  const ZORISpecAttrAccess_var access(block);
  access->SetString(KeyNamed(access, "Operand"), operand);
  // Writing the attribute alone doesn't regroup the body's contributions; this call does, by
  // asking the block for its operand again.
  EXPECT_EQ(ZORIFunctionalSpecification_var(block)->ManageAllContributions(), S_OK);
}

std::string Designer::Update() {
  try {
    m_part->Update(nullptr);
    return "";
  } catch (ZORError* error) {
    // Copied before Flush, so that the returned text doesn't depend on the error object.
    const std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return message;
  }
}

double Designer::Volume() const {
  ZORICFS_var cfs;
  ZORI3DGeometricalElement_var result;
  ZORBody_var body;
  // Each step needs what the former one found; a body without result falls through to 0.
  m_body->GetCFS(&cfs.Receive());
  if (cfs) cfs->GetCFSResult(&result.Receive());
  if (result) TrevalonGNServices::GetBody(result, body);
  if (!body) return 0;
  // The caller owns the created object, so the unique_ptr deletes it once the volume is read.
  return std::unique_ptr<ZORDynMassProperties3D>(ZORPGMDynCreateMassProperties3D(nullptr, body))->GetVolume();
}

ZORISpecObject_var Designer::In(const ZORISpecObject_var& feature, const char* attribute) {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecObject_var held;
  access->GetSpecObject(KeyNamed(access, attribute), 0, held.Receive());
  return held;
}

// Goes through a file, so what the test reads afterwards is what was saved. The part and the body
// are fetched again because the former ones belong to the closed document.
void Designer::Reopen() {
  const std::string path = testing::TempDir() + "designed.part";
  ZORUnicodeString reason;
  ASSERT_EQ(m_document->SaveAs(path.c_str(), reason), S_OK) << reason.GetText();
  m_document->Close();
  ASSERT_EQ(ZORDocument::Open(path.c_str(), m_document, reason), S_OK) << reason.GetText();
  m_part = m_document->GetPart();

  ZORListValZORBaseUnknown_var* listed = nullptr;
  ASSERT_EQ(ZORIFunctionalPart_var(m_part)->ListFunctionalBodies(listed), S_OK);
  const std::unique_ptr<ZORListValZORBaseUnknown_var> bodies(listed);
  // Positions in these lists start at 1. After a CreateBody in the test, m_body is the first body
  // listed, not the newest.
  m_body = ZORIFunctionalBody_var((*bodies)[1]);
}

// With several features of one name, the first one listed is returned; with none, null.
ZORISpecObject_var Designer::Find(const ZORUnicodeString& name) const {
  for (const ZORBaseUnknown_var& object : ListFeatures()) {
    const ZORISpecObject_var feature(object);
    if (feature->GetName() == name) return feature;
  }
  return nullptr;
}

int Designer::CountFeatures() const { return ListFeatures().Size(); }

ZORListValZORBaseUnknown_var Designer::ListFeatures() const {
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(m_part, ZORISpecObject::ClassId(), all, TRUE, FALSE);
  return all;
}
