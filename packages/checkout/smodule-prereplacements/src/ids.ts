import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** One instance for the whole app. It knows which goods may run out, and the customer's substitutes. */
export const prereplacements = lateModule<Msg, State>('smodule-prereplacements', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = prereplacements;

/** The list of substitutes for a product. */
export const PREREPLACEMENTS_PRODUCTS_LIST = 'PrereplacementsProductsList';
/** The search for another product in the same store. */
export const PREREPLACEMENTS_SEARCH_SCREEN = 'PrereplacementsSearchScreen';

export type PrereplacementsListParams = {
  readonly storeId: number;
  /** The category of the product to replace, if it has one. */
  readonly taxonId?: number | undefined;
  readonly categoryName?: string | undefined;
  /** The product to replace. */
  readonly productSku: string;
  readonly fetchParamsCustom: {readonly storeId: number; readonly taxonId?: number | undefined};
  readonly analyticsParams: {readonly source: string; readonly sourceIdentifier: number};
  readonly isShowAdsShelf?: boolean;
  readonly isShowSalesShelf?: boolean;
  readonly withSimilar?: boolean;
  readonly screenTestID?: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PREREPLACEMENTS_PRODUCTS_LIST]: PrereplacementsListParams;
  }
}
