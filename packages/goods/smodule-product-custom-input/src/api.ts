import type {Effects} from '@lmco/core-runtime';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {makeNavigateEffect, service} from '@lmco/smodule-navigation';
import {toProductOrDishPage} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import type {AmountTaker, CustomInputPlace, Flags} from './ids';
import {EProductCustomInputScreens, productCustomInput} from './ids';

/**
 * A card counts all variants of a dish together. In the cart, each variant has its own line, which contains
 * only the selected options.
 */
const hasSeveralVariants = ({options}: Product): boolean =>
  options.some(({items}) => items.some(({selected}) => !selected));

/** The bottom sheet starts its module with the flags, and disposes of it when it closes. */
const toCustomInput = (flags: Flags): NavigationRequest => {
  const {product, analyticParams} = flags;
  const {index = 0, source} = analyticParams;
  return hasSeveralVariants(product)
    ? // On the dish's own screen, the customer can say which variant the amount is for.
      toProductOrDishPage(product, {index, source: source as ProductActionSource, sourceIdentifier: {}})
    : {name: EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL, params: {flags}};
};

export const publicCustomInputApi = {
  /** Opens the bottom sheet in which the customer types how much of a product the cart should contain. */
  spawn: (flags: Flags): Effects => makeNavigateEffect(toCustomInput(flags)),
};

/** The same for components without a module. */
export const openCustomInput = (
  product: Product,
  analyticParams: CustomInputPlace = {},
  taker?: AmountTaker,
): void => service.navigate(toCustomInput({product, showProductInfo: false, analyticParams, taker}));

/** An instance without its own bottom sheet. The module that starts it also has to dispose of it. */
export const spawnProductCustomInput = productCustomInput.spawn;
