#include "UpgradedTogether.h"

#include <algorithm>

#include "CombiningShapes.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmSearch.h"
#include "ZORIFmVersionMngt.h"

namespace {

using Shapes = std::vector<ZORICFS_var>;

struct ShapeWithSources {
  ZORICFS_var shape;
  Shapes sources;
};

bool Contains(const Shapes& shapes, const ZORICFS_var& shape) {
  return std::ranges::find(shapes, shape) != shapes.end();
}

int NewestVersionOf(const ZORICFS_var& shape) {
  int newest = -1;
  TrevalonCFSServices::GetBestSoFarCFSVersion(shape, newest);
  return newest;
}

// The combining shapes that `shape` imports from, as far as they are loaded and not upgraded yet.
Shapes ListSources(const ZORICFS_var& shape) {
  ZORListValZORISpecObject_var specifications;
  TrevalonFunctionalSpecificationServices::GetFuncSpecList(shape, specifications, ZORFmSearch_Std);
  Shapes sources;
  for (const ZORISpecObject_var& specification : specifications) {
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(specification, &source.Receive(), FALSE);
    const ZORICFS_var from = CombiningShapeOf(source);
    if (from && !Contains(sources, from) && CFSVersionOf(from) < NewestVersionOf(from))
      sources.push_back(from);
  }
  return sources;
}

// Lists `first`, its sources, their sources and so on, each together with its own sources.
std::vector<ShapeWithSources> ListAllSources(const ZORICFS_var& first) {
  std::vector<ShapeWithSources> all = {{first, ListSources(first)}};
  for (std::size_t i = 0; i < all.size(); ++i) {
    // This goes through a copy, as `all` grows meanwhile.
    for (const ZORICFS_var& source : Shapes(all[i].sources)) {
      if (std::ranges::find(all, source, &ShapeWithSources::shape) == all.end())
        all.push_back({source, ListSources(source)});
    }
  }
  return all;
}

}  // namespace

UpgradedTogether::UpgradedTogether(const ZORICFS_var& first) : m_shapes{first} {
  const std::vector<ShapeWithSources> all = ListAllSources(first);
  const auto importsFromThem = [&](const ShapeWithSources& candidate) {
    return std::ranges::any_of(candidate.sources,
                               [&](const ZORICFS_var& source) { return Contains(m_shapes, source); });
  };
  // `all` has the shapes that `first` imports from, directly or through others. Those that import from
  // `first` in turn, directly or through others, must be upgraded together with it. The loop ends when it
  // finds no more of them.
  for (std::size_t sizeBefore = 0; sizeBefore < m_shapes.size();) {
    sizeBefore = m_shapes.size();
    for (const ShapeWithSources& candidate : all) {
      if (!Contains(m_shapes, candidate.shape) && importsFromThem(candidate))
        m_shapes.push_back(candidate.shape);
    }
  }
  // Without a circle of imports, `first` is upgraded alone, and no version has to be assumed.
  if (!importsFromThem(all.front())) return;
  for (const ZORICFS_var& shape : m_shapes) m_newVersions.Add(shape, NewestVersionOf(shape));
}

void UpgradedTogether::Keep() {
  for (const ZORICFS_var& shape : m_shapes) ZORIFmVersionMngt_var(shape)->SetVersion(NewestVersionOf(shape));
}
