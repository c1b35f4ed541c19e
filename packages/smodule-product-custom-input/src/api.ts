import type {Effects} from '@lmco/core-runtime';
import {makeNavigateEffect, service} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import type {AmountTaker, CustomInputPlace, Flags} from './ids';
import {EProductCustomInputScreens, productCustomInput} from './ids';

/** The sheet starts its module with the flags, and ends it when it closes. */
const toCustomInput = (flags: Flags) => ({
  name: EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL,
  params: {flags},
});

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
