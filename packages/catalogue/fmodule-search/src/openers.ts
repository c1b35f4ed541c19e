import {CartService} from '@lmco/cart-service';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, pair} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {ECartSource} from '@lmco/smodule-analytics';
import {getExtendedCart} from '@lmco/smodule-extended-cart';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {SearchParams} from './ids';
import {t} from './texts';

/** If a search with the same key is already open, returns to it. */
export const openSearch = (params: SearchParams, key?: string): Effects =>
  makeNavigateEffect({name: EScreens.SEARCH_SCREEN, params, ...(key === undefined ? {} : {key})});

/** Opens the search from a selection of products. */
export const navigateToSearchUpdater = <State extends {readonly storeId?: number | undefined}>(
  state: State,
  env: Env<{readonly productSelectionId?: string | number | undefined}>,
): Update<State> => {
  const {storeId} = state;
  if (!storeId) return next(state);
  const sourceIdentifier = {categoryId: env.flags.productSelectionId};
  const analyticsParams = {source: 'search_regular', storeId, sourceIdentifier};
  return pair(state, openSearch({storeId, analyticsParams}, `${env.id}-search`));
};

type CartTab = {
  readonly type: string;
  readonly data?: {readonly isCartServiceEnabled?: boolean | undefined} | undefined;
};

const findStoreOfCartTab = (state: CartTab, env: Env<{readonly clusterId: string}>) => {
  const cart = state.data?.isCartServiceEnabled ? CartService.getExtendedCartLegacy() : getExtendedCart(env);
  const cluster = cart?.cart.clusters.find(({id}) => id === env.flags.clusterId);
  if (!cart || !cluster) return undefined;
  const {retailerId, storeId: ownStoreId} = cluster.specification;
  const retailer = cart.retailers.find(({id}) => id === retailerId);
  const storeId =
    cluster.type === 'BY_STORE_ID'
      ? ownStoreId
      : cart.stores.find(store => store.retailerId === retailerId)?.id;
  return storeId && retailer ? {storeId: toNotNanNumberOrZero(storeId), retailer} : undefined;
};

/** Opens the search from a tab of the cart, in the store of that tab. */
export const navigateToSearchScreenHandler = <State extends CartTab>({
  env,
  state,
}: {
  readonly env: Env<{readonly clusterId: string}>;
  readonly state: State;
}): Update<State> => {
  if (state.type !== 'READY') return next(state);
  const found = findStoreOfCartTab(state, env);
  if (!found) return pair(state, publicSnackbarApi.showSnackbar({text: t('shopUnavailable')}));
  const {storeId, retailer} = found;
  const {id, name, logoUrl, logoBackgroundColor} = retailer;
  const appearance = {
    logoImage: logoUrl ?? '',
    miniLogoImage: logoUrl ?? '',
    backgroundColor: logoBackgroundColor ?? '',
  };
  return pair(
    state,
    openSearch({
      storeId,
      retailer: {id: toNotNanNumberOrZero(id), name: name ?? '', appearance},
      isSearchFromCart: true,
      isShowLockedSearchScreen: false,
      analyticsParams: {source: 'search_cart', storeId, sourceIdentifier: {}},
    }),
  );
};

/** Opens the cart from a product. */
export const handleOpenCartPressed = <State>({state}: {readonly state: State}): Update<State> =>
  pair(
    state,
    makeNavigateEffect({
      name: EScreens.CART_STACK,
      params: {
        screen: EScreens.CART_SCREEN,
        params: {flags: {analyticsSource: ECartSource.ProductCard}},
      },
    }),
  );
