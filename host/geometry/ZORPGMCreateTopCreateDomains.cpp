#include "ZORPGMCreateTopCreateDomains.h"

#include "ModelerCall.h"
#include "ZORBody.h"
#include "ZORFace.h"
#include "ZORTopOperator.h"

namespace {

class DomainMaker : public ZORTopOperator {
 public:
  DomainMaker(ZORBody* result, const ZORListPtrZORFace& faces) : m_result(result) {
    for (ZORFace* face : faces) {
      if (face) m_faces.push_back(face->GetShape());
    }
  }

  int Run() override {
    return CallModeler(m_result->GetFactory(), [&] {
      if (m_faces.empty()) throw modeler::Fault("There are no faces to make a body of.");
      return Succeeded(m_result->SetShape(modeler::MakeSheet(m_faces))) ? 1 : 0;
    });
  }
  ZORBody_var GetResult() override { return m_result; }

 private:
  ZORBody_var m_result;
  std::vector<modeler::FaceRef> m_faces;
};

}  // namespace

ZORTopOperator* ZORPGMCreateTopCreateDomains(ZORBody* result, const ZORListPtrZORFace& faces,
                                             const ZORRawCollint&, const ZORListPtrZORDomain&) {
  return result ? new DomainMaker(result, faces) : nullptr;
}
