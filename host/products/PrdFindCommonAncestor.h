#pragma once

class ZORIProduct;

// Returns the nearest product that holds both; each product counts as holding itself. Null when there is
// none. The caller releases the product.
ZORIProduct* PrdFindCommonAncestor(ZORIProduct* first, ZORIProduct* second);
