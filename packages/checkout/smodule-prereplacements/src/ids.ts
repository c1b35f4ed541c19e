import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** One for the whole app: what may run out, and what the customer takes in its place. */
export const prereplacements = lateModule<Msg, State>('smodule-prereplacements', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = prereplacements;

/** What could come in place of something. */
export const PREREPLACEMENTS_PRODUCTS_LIST = 'PrereplacementsProductsList';
/** Looks for something else in the same store. */
export const PREREPLACEMENTS_SEARCH_SCREEN = 'PrereplacementsSearchScreen';

export type PrereplacementsListParams = {
  readonly storeId: number;
  /** The category of what is to be replaced, where it has one. */
  readonly taxonId?: number | undefined;
  readonly categoryName?: string | undefined;
  /** What is to be replaced. */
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
