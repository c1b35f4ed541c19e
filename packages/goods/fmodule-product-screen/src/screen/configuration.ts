import type {Effects, Env} from '@lmco/core-runtime';
import {deprecatedAdditionalOrderPublicApi, publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {Product} from '@lmco/smodule-products';
import {getProductStackNavigationDepth} from '../stack';
import type {Flags} from './ids';
import type {Configuration} from './state';

/**
 * Whether products are added to a placed order: the one that the screen was opened for, or the one whose
 * store is open and sells them.
 */
export const isForPlacedOrder = (product: Product, env: Env<Flags>): boolean =>
  env.flags.params.additionalOrderParams !== undefined ||
  publicAdditionalOrderApi.isAddingToOrder(product, env);

const flags = {
  cart: FeatureFlags.IS_CART_SERVICE_ENABLED,
  tiers: FeatureFlags.LOYALTY_INTERFACE_BMPL_DISCOUNT,
  noOlva: FeatureFlags.DISABLE_ALL_OLVA,
  snippets: FeatureFlags.CJM_CATALOGUE_NEW_SNIPPETS,
};
const WITH_TOP_BADGES = flags.snippets.abTestMap.NEW_SNIPPETS_WITH_TOP_BADGES;

/**
 * Settings that don't change until the screen is closed, and the effects that report which feature flags were
 * read.
 */
export const readConfiguration = (env: Env<Flags>): readonly [Configuration, Effects] => {
  const [{cart, tiers, noOlva, snippets}, reports] = publicFeatureFlagsApi.getMultipleFeatureStates(flags);
  const configuration: Configuration = {
    subscribers: [],
    canShowBackButton: getProductStackNavigationDepth(env) > 1,
    isCartServiceEnabled: cart.enabled,
    isPickupCartWithoutRestrictionsTestGroupC: false,
    recBlockViewed: false,
    isBmplDiscountEnabled: tiers.enabled,
    isDisableAllOVEnabled: noOlva.enabled,
    isFlowAdditionalOrder:
      env.flags.params.additionalOrderParams !== undefined ||
      deprecatedAdditionalOrderPublicApi.getFlagAdditionalOrderFlow(),
    isProductCardRedesignEnabled: true,
    isNewSnippets: snippets.enabled,
    isShowTopBadges: snippets.featureState === WITH_TOP_BADGES,
    isAlternativePricesEnabled: true,
  };
  return [configuration, reports];
};
