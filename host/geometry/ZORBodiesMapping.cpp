/*
 * Compares the shapes of two bodies in Run and keeps the answer for GetDifference. Run reads the
 * factor, so that must be set before. When the modeler fails, Run throws and the earlier answer
 * stays.
 */
#include "ZORBodiesMapping.h"

#include "ModelerCall.h"
#include "ZORBody.h"

ZORBodiesMapping::ZORBodiesMapping(ZORBody* first, ZORBody* second) : m_first(first), m_second(second) {}
ZORBodiesMapping::~ZORBodiesMapping() = default;

void ZORBodiesMapping::Run() {
  const modeler::BodyRef& first = m_first->GetShape();
  const modeler::BodyRef& second = m_second->GetShape();
  // If a body is empty, only the pointers are compared: two nulls are the same, one null is a
  // difference.
  const bool isSame =
      first && second
          ? CallModeler(m_first->GetFactory(),
                        [&] {
                          return first == second ||
                                 modeler::SameGeometry(*first, *second, modeler::Tolerance * m_factor);
                        })
          : first == second;
  m_difference = isSame ? 0 : 1;
}

int ZORBodiesMapping::GetDifference(int) const { return m_difference; }

ZORBodiesMapping* CreateBodiesMapping(ZORBody* body2, ZORBody* body1, int) {
  return body1 && body2 ? new ZORBodiesMapping(body1, body2) : nullptr;
}
