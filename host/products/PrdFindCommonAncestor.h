#pragma once

class ZORIProduct;

// The nearest product that holds both, or is one of them; with a reference. Null when they lie in different
// assemblies.
ZORIProduct* PrdFindCommonAncestor(ZORIProduct* first, ZORIProduct* second);
