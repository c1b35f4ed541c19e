import {EScreens, homeTabsName, storeScreenName} from './screens';
import type {NavigationRoute, NavigationState} from './types';

type Open = (address: string) => void;

let open: Open | undefined;

/** Going back in the browser can lead to an address that is a link: whoever knows links opens it. */
export const watchLinkAddresses = (onLink: Open): (() => void) => {
  open = onLink;
  return () => {
    open = undefined;
  };
};

export const openLink: Open = address => open?.(address);

/** Alone: the tabs open with a shop. */
export const MAIN_PAGE: NavigationState = {routes: [{name: storeScreenName}]};

const isId = (text: string): boolean => /^\d+$/.test(text);

type Link = {
  readonly pathFragments: readonly string[];
  readonly query: Readonly<Record<string, string>>;
};

type FindPage = (link: Link) => NavigationRoute | undefined;

const finders = new Map<string, FindPage>();

/** For links whose page can wait by itself: the app opens with it, and the link's handler finds it there. */
export const regLinkPage = (kind: string, find: FindPage): void => void finders.set(kind, find);

/**
 * The main page, with the page over it to which a link leads: while what it needs is looked for that page waits, and nobody
 * has to see another one first.
 */
export const pagesOfLink = (link: Link | undefined): NavigationState => {
  const {pathFragments: [kind = '', retailer = '', target, id = ''] = [], query} = link ?? {};
  const page = link && finders.get(kind)?.(link);
  if (page) return {routes: [...MAIN_PAGE.routes, page]};
  if (kind !== 'retailer' || !isId(retailer) || (target === 'product' && !isId(id))) return MAIN_PAGE;
  if (target === 'product') {
    const params = {productId: Number(id), isOpenedByLink: true};
    const product = {name: EScreens.PRODUCT_SCREEN, params};
    return {routes: [...MAIN_PAGE.routes, {name: EScreens.PRODUCT_STACK, state: {routes: [product]}}]};
  }
  const isLeadingOn = target === 'category' || target === 'catalog';
  const params = {retailer, pickup: query?.pickup, isOpenedByLink: true, isLeadingOn};
  const shop = {name: EScreens.HOME_STACK, state: {routes: [{name: EScreens.HOME_SCREEN, params}]}};
  return {routes: [...MAIN_PAGE.routes, {name: homeTabsName, state: {routes: [shop]}}]};
};
