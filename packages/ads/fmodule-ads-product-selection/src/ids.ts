import {multiModule} from '@lmco/core-runtime';
import type {AdditionalOrderParams} from '@lmco/fmodule-ads';
import type {Msg} from './messages';
import type {ProductSelectionState} from './state';

export const DEEPLINK_NAME = 'product_selection';
export const EProductSelectionScreens = {PRODUCT_SELECTION: 'PRODUCT_SELECTION_SCREEN'} as const;
export const DEFAULT_PER_PAGE = 24;
export const THREE_PRODUCTS_CHUNK_SIZE = 3;

/** Where the customer came from. */
export type SelectionSource = {
  readonly source?: string | undefined;
  readonly sourceIdentifier?:
    | {readonly assetId?: string | undefined; readonly impressionId?: string | undefined}
    | undefined;
};

/** Parameters of a selection. */
export type ProductSelectionFlags = {
  readonly productSelectionId: string;
  /** The store whose products are shown. By default the chosen store. */
  readonly storeId?: number | undefined;
  readonly retailerId?: string | undefined;
  readonly analyticsParams?: SelectionSource | undefined;
  readonly additionalOrderParams?: AdditionalOrderParams | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [EProductSelectionScreens.PRODUCT_SELECTION]: {readonly flags: ProductSelectionFlags};
  }
}

export const productSelection = multiModule<Msg, ProductSelectionState, ProductSelectionFlags>(
  'fmodule-ads-product-selection',
);
export const {moduleId} = productSelection;
