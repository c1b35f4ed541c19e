import type {Effects} from '@lmco/core-runtime';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {makeNavigateEffect, service} from '@lmco/smodule-navigation';
import {toOwnPage} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import type {AmountTaker, CustomInputPlace, Flags} from './ids';
import {EProductCustomInputScreens, productCustomInput} from './ids';

/** A card counts a dish in all its variants. In the cart each is a line, which has only what was chosen. */
const isOfVariants = ({options}: Product): boolean =>
  options.some(({items}) => items.some(({selected}) => !selected));

/** The sheet starts its module with the flags, and ends it when it closes. */
const toCustomInput = (flags: Flags): NavigationRequest => {
  const {product, analyticParams} = flags;
  const {index = 0, source} = analyticParams;
  return isOfVariants(product)
    ? // Of which there are to be so many is said there.
      toOwnPage(product, {index, source: source as ProductActionSource, sourceIdentifier: {}})
    : {name: EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL, params: {flags}};
};

export const publicCustomInputApi = {
  /** Opens the sheet in which the customer types how much of a product the cart shall hold. */
  spawn: (flags: Flags): Effects => makeNavigateEffect(toCustomInput(flags)),
};

/** The same for views without a module. */
export const openCustomInput = (
  product: Product,
  analyticParams: CustomInputPlace = {},
  taker?: AmountTaker,
): void => service.navigate(toCustomInput({product, showProductInfo: false, analyticParams, taker}));

/** An instance without a sheet of its own. Whoever starts it ends it. */
export const spawnProductCustomInput = productCustomInput.spawn;
