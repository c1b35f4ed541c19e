import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getQueryParams} from '@lmco/fmodule-your-promo-codes-new';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';

/**
 * What the promotions depend on. Customers with courier delivery see other promotions than customers with
 * pickup.
 */
export type PromotionConditions = ReturnType<typeof getQueryParams> & {
  readonly shippingMethod?: string | undefined;
};

export const getPromotionConditions = (env: Pick<Env, 'state'>): PromotionConditions => ({
  ...getQueryParams(env),
  shippingMethod: (CartService.isEnabled
    ? CartService.getCurrentShippingMethodKind()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind
  )?.toLowerCase(),
});
