// The temporary models that a view shows, in the order in which they came.
#pragma once

#include <vector>

#include "ZORModelForRep3D.h"

class ZORISO {
 public:
  // A model that is there already moves to the end.
  void AddModel(ZORModelForRep3D* model) {
    RemoveModel(model);
    m_models.emplace_back(model);
  }
  void RemoveModel(ZORModelForRep3D* model) {
    std::erase_if(m_models, [&](const auto& shown) { return shown.Get() == model; });
  }
  const std::vector<ZORHandle<ZORModelForRep3D>>& GetModels() const { return m_models; }

 private:
  std::vector<ZORHandle<ZORModelForRep3D>> m_models;
};
