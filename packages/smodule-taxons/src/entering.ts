import type {Effects, Invoker} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {AgeCheckInvoker} from '@lmco/smodule-adult';
import {publicAdultApi} from '@lmco/smodule-adult';
import {
  EAgeConfirmationCanceledSource,
  EAgeConfirmationCanceledType,
  ECategoryViewedSource,
} from '@lmco/smodule-analytics';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {Taxon} from './taxon';
import {getIsLeafCategory} from './taxon';

type Analytics = Readonly<Record<string, unknown>>;

/** With what the screens of a category are opened. */
export type TaxonParams = {
  readonly taxonId: number;
  readonly storeId: number;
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

/** The same over the page of the catalogue that shows now, in whichever stack that is. */
export const openTaxonAbove = (visit: TaxonVisit): Effects =>
  makeNavigateEffect({
    ...toScreen(visit),
    key: `taxon-${visit.storeId}-${visit.taxon.id}`,
  } as NavigationRequest);
