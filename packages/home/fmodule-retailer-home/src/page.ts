import type {ScreenParams} from '@lmco/smodule-navigation';
import type {Store} from '@lmco/smodule-stores';
import {EStoreCatalogType} from '@lmco/smodule-taxons';
import type {HOME_SCREEN} from './ids';
import type {State} from './state';
import {EStateType} from './state';
import {isRestaurant} from './store';

/**
 * Returns the store to show. Until the store of a link is found, the previously chosen one must not appear.
 */
export const findStore = (
  chosenStore: Store | undefined,
  {flags, retailer, isOpenedByLink}: Partial<ScreenParams<typeof HOME_SCREEN>> = {},
): Store | undefined => {
  const store = chosenStore ?? flags?.store;
  return isOpenedByLink && store?.retailerId !== retailer ? undefined : store;
};

/** What is known about a store that isn't visible yet. */
type UnopenedStore = {
  /** Whether the store is being searched for or selected. */
  readonly isChoosingStore: boolean;
  /** Whether a link or the browser's address contains a store that hasn't opened yet. */
  readonly hasUnopenedLink: boolean;
  /** Whether the search for that store is about to start. */
  readonly willSearchStore: boolean;
  /** Whether the link continues from the main screen to the store's products. */
  readonly leadsToCategory: boolean;
  /** Whether none of the retailer's stores serves the customer's address. */
  readonly isUnavailableAtAddress: boolean;
};

type Page =
  'COMING' | 'CATEGORY' | 'WITHOUT_STORE' | 'UNSERVED' | 'NOT_OPENED' | 'NOT_HERE' | 'FLAT' | 'TREE';

/** Returns which page to show. No other store is offered while one is loading. */
export const getPage = (
  {type, data}: State,
  store: Store | undefined,
  {isChoosingStore, hasUnopenedLink, willSearchStore, leadsToCategory, isUnavailableAtAddress}: UnopenedStore,
): Page => {
  if (store && type !== EStateType.NO_STORE) {
    const {requestedCategory, isCategoryOpening, shop} = data;
    const {catalogType, departments} = shop;
    if (type === EStateType.NOT_HERE) return 'NOT_HERE';
    if (
      type !== EStateType.FAILED &&
      (leadsToCategory || isCategoryOpening || requestedCategory !== undefined)
    )
      return 'CATEGORY';
    return catalogType === EStoreCatalogType.FLAT && departments ? 'FLAT' : 'TREE';
  }
  // Restaurants have their own screen, which replaces this one.
  if (isChoosingStore || (willSearchStore && !isUnavailableAtAddress) || isRestaurant(store))
    return leadsToCategory ? 'CATEGORY' : 'COMING';
  if (store || !hasUnopenedLink) return 'WITHOUT_STORE';
  return isUnavailableAtAddress ? 'UNSERVED' : 'NOT_OPENED';
};
