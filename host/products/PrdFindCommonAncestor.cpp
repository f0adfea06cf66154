#include "PrdFindCommonAncestor.h"

#include "ZORIProduct.h"

namespace {

ZORIProduct_var FatherOf(const ZORIProduct_var& product) {
  ZORIProduct_var father;
  product->GetFatherProduct(father.Receive());
  return father;
}

}  // namespace

ZORIProduct* PrdFindCommonAncestor(ZORIProduct* first, ZORIProduct* second) {
  for (ZORIProduct_var above(first); above; above = FatherOf(above)) {
    for (ZORIProduct_var other(second); other; other = FatherOf(other)) {
      if (above->IsEqual(other)) return above.Detach();
    }
  }
  return nullptr;
}
