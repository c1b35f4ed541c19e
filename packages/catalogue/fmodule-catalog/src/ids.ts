import {multiModule} from '@lmco/core-runtime';
import type {TaxonParams} from '@lmco/smodule-taxons';
import type {Msg} from './catalog/messages';
import type {State} from './catalog/state';

/** Route of the catalogue tab. */
export const ECatalogScreens = {CATALOG_STACK: 'CATALOG_STACK'} as const;
export const CATALOG_SCREEN = 'CatalogScreen';
export const TAXON_SCREEN = 'TaxonScreen';

type CatalogParams = {
  /** If `undefined`, the catalogue shows the chosen store. */
  readonly storeId?: number | undefined;
  /** Products are added to an order that is already placed. */
  readonly recommendationsInDozakazEnabled?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CATALOG_SCREEN]: CatalogParams;
    readonly [TAXON_SCREEN]: TaxonParams & {readonly initialRouteName?: string};
  }
}

export type CatalogFlags = {readonly storeId?: number | undefined; readonly isAdditionalOrderFlow: boolean};

export const catalog = multiModule<Msg, State, CatalogFlags>('fmodule-catalog');
export const definitionId = catalog.moduleId;
