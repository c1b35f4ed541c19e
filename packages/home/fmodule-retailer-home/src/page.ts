import type {ScreenParams} from '@lmco/smodule-navigation';
import type {Store} from '@lmco/smodule-stores';
import {EStoreCatalogType} from '@lmco/smodule-taxons';
import type {HOME_SCREEN} from './ids';
import type {State} from './state';
import {EStateType} from './state';
import {isRestaurant} from './store';

/** Until the shop of a link has been found, another one may be the chosen: the page isn't that one's. */
export const findStore = (
  chosen: Store | undefined,
  {flags, retailer, isOpenedByLink}: Partial<ScreenParams<typeof HOME_SCREEN>> = {},
): Store | undefined => {
  const store = chosen ?? flags?.store;
  return isOpenedByLink && store?.retailerId !== retailer ? undefined : store;
};

/** What is known of a shop that the customer doesn't see yet. */
type Coming = {
  /** It is being chosen, or looked for. */
  readonly isStoreAwaited: boolean;
  /** A link or the browser's address names it, and it hasn't opened so far. */
  readonly isNamed: boolean;
  /** So it will be looked for in a moment. */
  readonly isSearchDue: boolean;
  /** A link leads on from the shop's page, to its goods. */
  readonly isLeadingOn: boolean;
  /** None of its stores serves the customer's place. */
  readonly isUnserved: boolean;
};

type Page =
  'COMING' | 'CATEGORY' | 'WITHOUT_STORE' | 'UNSERVED' | 'NOT_OPENED' | 'NOT_HERE' | 'FLAT' | 'TREE';

/** Which page the customer sees. No other shop is offered while one is on its way. */
export const getPage = (
  {type, data}: State,
  store: Store | undefined,
  {isStoreAwaited, isNamed, isSearchDue, isLeadingOn, isUnserved}: Coming,
): Page => {
  if (store && type !== EStateType.NO_STORE) {
    const {askedCategory, isCategoryOpening, shop} = data;
    const {catalogType, departments} = shop;
    if (type === EStateType.NOT_HERE) return 'NOT_HERE';
    if (type !== EStateType.FAILED && (isLeadingOn || isCategoryOpening || askedCategory !== undefined))
      return 'CATEGORY';
    return catalogType === EStoreCatalogType.FLAT && departments ? 'FLAT' : 'TREE';
  }
  // A restaurant's own page takes the place of this one.
  if (isStoreAwaited || (isSearchDue && !isUnserved) || isRestaurant(store))
    return isLeadingOn ? 'CATEGORY' : 'COMING';
  if (store || !isNamed) return 'WITHOUT_STORE';
  return isUnserved ? 'UNSERVED' : 'NOT_OPENED';
};
