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

/** With what the screens of a category are opened. */
export type TaxonParams = {
  readonly taxonId: number;
  /** 0 for the goods of all stores that `label` names. */
  readonly storeId: number;
  readonly label?: string | undefined;
  /** Where the goods of all stores are to go, and how. */
  readonly lat?: number | undefined;
  readonly lon?: number | undefined;
  readonly shippingMethod?: string | undefined;
  readonly filterType?: string | undefined;
  readonly filterIds?: readonly string[] | undefined;
  readonly analyticsParams?: Analytics | undefined;
  readonly catalogAnalyticsParams?: Analytics | undefined;
};

/** A category that a customer is about to see. */
export type TaxonVisit = Omit<TaxonParams, 'taxonId'> & {
  readonly taxon: Pick<Taxon, 'id'> & {
    readonly children?: readonly unknown[] | undefined;
    readonly requirements?: Taxon['requirements'];
  };
};

/** Asks for the age where the category isn't for everybody. Who may see it, is answered with the visit. */
export const enterTaxon = (
  visit: TaxonVisit,
  {moduleId, resultMsg}: {readonly moduleId: string} & Pick<AgeCheckInvoker<TaxonVisit>, 'resultMsg'>,
): Effects => {
  const {storeId, taxon} = visit;
  if (!taxon.requirements?.length)
    return makeAnswerEffect({extra: visit}, {moduleId, resultMsg} as Invoker<{readonly extra: TaxonVisit}>);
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
    invoker: {resultMsg, targetModuleId: moduleId, extra: visit},
  });
};

const toScreen = ({taxon, analyticsParams, ...rest}: TaxonVisit) => {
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

/** Shows all categories of the chosen store, whatever was open in the catalogue's tab. */
export const openCatalog = (): Effects => openInTab({name: EScreens.CATALOG_SCREEN});

/**
 * Shows a category in the catalogue's tab: what is in it, or at once its goods. Nothing lies below it there, so that the
 * way back leads to the page from which it was opened.
 */
export const openTaxon = (visit: TaxonVisit): Effects => openInTab(toScreen(visit));

type Found = {
  /** The kind of the stores. */
  readonly label: string;
  readonly place: Point;
  /** What the customer looks for. */
  readonly q: string;
  /** From where the search began: "category" for one of the categories in the tab. */
  readonly productCentricSource: string;
};

/** What all stores of a kind have for a search: it opens like a category of theirs, and over the one that is open. */
export const openFoundGoods = ({place: {lat, lon}, ...found}: Found): Effects => {
  const name = EScreens.PRODUCTS_SCREEN;
  const params = {...found, storeId: 0, lat, lon, shippingMethod: 'by_courier', initialRouteName: name};
  return found.productCentricSource === 'category'
    ? makeNavigateEffect({name, params, key: `found-${found.label}-${found.q}`} as NavigationRequest)
    : openInTab({name, params});
};

/** A category over the page of the catalogue that shows now, in whichever stack that is. */
export const openTaxonAbove = (visit: TaxonVisit): Effects =>
  makeNavigateEffect({
    ...toScreen(visit),
    key: `taxon-${visit.storeId}-${visit.taxon.id}`,
  } as NavigationRequest);

/**
 * The way back from a category's page. The first tab holds the chosen shop, to which the goods of all shops don't
 * belong: from the last page of those it leads out of the tabs.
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
