import type {Effects, Env, Invoker} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {AgeCheckInvoker} from '@lmco/smodule-adult';
import {publicAdultApi} from '@lmco/smodule-adult';
import {
  EAgeConfirmationCanceledSource,
  EAgeConfirmationCanceledType,
  ECategoryViewedSource,
} from '@lmco/smodule-analytics';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {
  EScreens,
  findRoute,
  homeTabsName,
  makeGoBackEffect,
  makeNavigateEffect,
  makeResetEffect,
} from '@lmco/smodule-navigation';
import type {Taxon} from './taxon';
import {getIsLeafCategory} from './taxon';

type Analytics = Readonly<Record<string, unknown>>;

/** Parameters of a category's screens. */
export type TaxonParams = {
  readonly taxonId: number;
  /** 0 for the products of all stores with the `label`. */
  readonly storeId: number;
  readonly label?: string | undefined;
  /** Delivery location and method, for the products of all stores. */
  readonly lat?: number | undefined;
  readonly lon?: number | undefined;
  readonly shippingMethod?: string | undefined;
  readonly filterType?: string | undefined;
  readonly filterIds?: readonly string[] | undefined;
  readonly analyticsParams?: Analytics | undefined;
  readonly catalogAnalyticsParams?: Analytics | undefined;
};

export type TaxonToOpen = Omit<TaxonParams, 'taxonId'> & {
  readonly taxon: Pick<Taxon, 'id'> & {
    readonly children?: readonly unknown[] | undefined;
    readonly requirements?: Taxon['requirements'];
  };
};

/**
 * Checks the customer's age if the category requires it. Sends the category back if the customer may see it.
 */
export const checkTaxonAge = (
  taxonToOpen: TaxonToOpen,
  {moduleId, resultMsg}: {readonly moduleId: string} & Pick<AgeCheckInvoker<TaxonToOpen>, 'resultMsg'>,
): Effects => {
  const {storeId, taxon} = taxonToOpen;
  if (!taxon.requirements?.length)
    return makeAnswerEffect({extra: taxonToOpen}, {moduleId, resultMsg} as Invoker<{
      readonly extra: TaxonToOpen;
    }>);
  return publicAdultApi.checkIsAdult({
    type: EAgeConfirmationCanceledType.Show,
    analyticParams: {
      productSku: [],
      source: EAgeConfirmationCanceledSource.CategoryOpen,
      type: EAgeConfirmationCanceledType.Show,
    },
    entityToCheck: 'CATEGORY',
    storeId,
    requirements: taxon.requirements,
    invoker: {resultMsg, targetModuleId: moduleId, extra: taxonToOpen},
  });
};

const toScreen = ({taxon, analyticsParams, ...rest}: TaxonToOpen) => {
  const isLeaf = getIsLeafCategory(taxon);
  const name = isLeaf ? EScreens.PRODUCTS_SCREEN : EScreens.TAXON_SCREEN;
  const source = isLeaf ? {source: ECategoryViewedSource.Catalogue} : undefined;
  const params: TaxonParams & {readonly initialRouteName: string} = {
    ...rest,
    taxonId: taxon.id,
    initialRouteName: name,
    analyticsParams: analyticsParams ?? source,
  };
  return {name, params};
};

const openInTab = (screen: {readonly name: string; readonly params?: object}): Effects =>
  makeNavigateEffect({
    name: EScreens.CATALOG_STACK,
    params: {state: {routes: [screen]}},
  } as NavigationRequest);

/** Opens the categories of the chosen store, whatever the catalogue tab has shown. */
export const openCatalog = (): Effects => openInTab({name: EScreens.CATALOG_SCREEN});

/**
 * Opens a category in the catalogue tab: its subcategories, or its products if there are none. It becomes the
 * only screen of the tab, so "back" leads to the screen that has opened it.
 */
export const openTaxon = (taxonToOpen: TaxonToOpen): Effects => openInTab(toScreen(taxonToOpen));

type FoundGoods = {
  /** Label of the kind of stores. */
  readonly label: string;
  readonly place: Point;
  /** Search query. */
  readonly q: string;
  /** Where the search was opened from: "category" for one of the categories in the tab. */
  readonly productCentricSource: string;
};

/**
 * Opens search results from all stores of a kind. They open like a category, or above the category that the
 * search started from.
 */
export const openFoundGoods = ({place: {lat, lon}, ...search}: FoundGoods): Effects => {
  const name = EScreens.PRODUCTS_SCREEN;
  const params = {...search, storeId: 0, lat, lon, shippingMethod: 'by_courier', initialRouteName: name};
  return search.productCentricSource === 'category'
    ? makeNavigateEffect({name, params, key: `found-${search.label}-${search.q}`} as NavigationRequest)
    : openInTab({name, params});
};

/** Opens a category above the current screen of the catalogue, in whatever stack that is. */
export const openTaxonAbove = (taxonToOpen: TaxonToOpen): Effects =>
  makeNavigateEffect({
    ...toScreen(taxonToOpen),
    key: `taxon-${taxonToOpen.storeId}-${taxonToOpen.taxon.id}`,
  } as NavigationRequest);

/**
 * Goes back from a category's screen. Below the last screen with products of all stores is the first tab,
 * which shows the chosen store. So "back" closes the tabs instead.
 */
export const leaveTaxon = (
  storeId: number | undefined,
  {navigationRootState}: Pick<Env, 'navigationRootState'>,
): Effects => {
  const routes = navigationRootState?.routes ?? [];
  const tabs = routes.findIndex(({name}) => name === homeTabsName);
  const pages = findRoute(navigationRootState, EScreens.CATALOG_STACK)?.state?.routes.length ?? 1;
  return storeId || tabs < 1 || pages > 1
    ? makeGoBackEffect()
    : makeResetEffect({routes: routes.slice(0, tabs)});
};
