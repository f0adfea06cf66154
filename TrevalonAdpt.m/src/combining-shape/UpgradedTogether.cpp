#include "UpgradedTogether.h"

#include <algorithm>

#include "CombiningShapes.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmSearch.h"
#include "ZORIFmVersionMngt.h"

namespace {

using Shapes = std::vector<ZORICFS_var>;

struct Importing {
  ZORICFS_var shape;
  Shapes sources;
};

bool Has(const Shapes& shapes, const ZORICFS_var& shape) {
  return std::ranges::find(shapes, shape) != shapes.end();
}

int NewestVersionOf(const ZORICFS_var& shape) {
  int newest = -1;
  TrevalonCFSServices::GetBestSoFarCFSVersion(shape, newest);
  return newest;
}

// The combining shapes that this one imports from, as far as they aren't upgraded yet.
Shapes ListSources(const ZORICFS_var& shape) {
  ZORListValZORISpecObject_var specifications;
  TrevalonFunctionalSpecificationServices::GetFuncSpecList(shape, specifications, ZORFmSearch_Std);
  Shapes sources;
  for (const ZORISpecObject_var& specification : specifications) {
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(specification, &source.Receive(), FALSE);
    const ZORICFS_var from = CombiningShapeOf(source);
    if (from && !Has(sources, from) && CFSVersionOf(from) < NewestVersionOf(from)) sources.push_back(from);
  }
  return sources;
}

std::vector<Importing> ListAllSources(const ZORICFS_var& first) {
  std::vector<Importing> all = {{first, ListSources(first)}};
  for (std::size_t i = 0; i < all.size(); ++i) {
    for (const ZORICFS_var& source : Shapes(all[i].sources)) {
      if (std::ranges::find(all, source, &Importing::shape) == all.end())
        all.push_back({source, ListSources(source)});
    }
  }
  return all;
}

}  // namespace

UpgradedTogether::UpgradedTogether(const ZORICFS_var& first) : m_shapes{first} {
  const std::vector<Importing> all = ListAllSources(first);
  const auto takesFromThem = [&](const Importing& each) {
    return std::ranges::any_of(each.sources,
                               [&](const ZORICFS_var& source) { return Has(m_shapes, source); });
  };
  for (std::size_t before = 0; before < m_shapes.size();) {
    before = m_shapes.size();
    for (const Importing& each : all) {
      if (!Has(m_shapes, each.shape) && takesFromThem(each)) m_shapes.push_back(each.shape);
    }
  }
  if (!takesFromThem(all.front())) return;
  for (const ZORICFS_var& shape : m_shapes) m_newVersions.Add(shape, NewestVersionOf(shape));
}

void UpgradedTogether::Keep() {
  for (const ZORICFS_var& shape : m_shapes) ZORIFmVersionMngt_var(shape)->SetVersion(NewestVersionOf(shape));
}
