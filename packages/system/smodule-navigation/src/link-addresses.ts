import {EScreens, homeTabsName, storeScreenName} from './screens';
import type {NavigationRoute, NavigationState} from './types';

type Open = (address: string) => void;

let open: Open | undefined;

/**
 * Registers the function that opens links, because going back in the browser can lead to the address of a
 * link.
 */
export const watchLinkAddresses = (onLink: Open): (() => void) => {
  open = onLink;
  return () => {
    open = undefined;
  };
};

export const openLink: Open = address => open?.(address);

/** Without tabs, because these open with a store. */
export const MAIN_PAGE: NavigationState = {routes: [{name: storeScreenName}]};

const isId = (text: string): boolean => /^\d+$/.test(text);

type Link = {
  readonly pathFragments: readonly string[];
  readonly query: Readonly<Record<string, string>>;
};

type FindPage = (link: Link) => NavigationRoute | undefined;

const finders = new Map<string, FindPage>();

/**
 * Registers the screen that opens at once for this kind of link and waits there. The link's handler finds it
 * open.
 */
export const regLinkPage = (kind: string, find: FindPage): void => void finders.set(kind, find);

/**
 * Returns the main screen, and over it the screen that a link leads to. That screen waits while its data
 * loads, so that the customer doesn't see another one first.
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
