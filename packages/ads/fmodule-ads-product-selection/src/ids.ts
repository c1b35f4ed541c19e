import {multiModule} from '@lmco/core-runtime';
import type {AdditionalOrderParams} from '@lmco/fmodule-ads';
import type {Msg} from './messages';
import type {ProductSelectionState} from './state';

export const DEEPLINK_NAME = 'product_selection';
export const EProductSelectionScreens = {PRODUCT_SELECTION: 'PRODUCT_SELECTION_SCREEN'} as const;
export const DEFAULT_PER_PAGE = 24;
export const THREE_PRODUCTS_CHUNK_SIZE = 3;

/** From where the customer came. */
export type SelectionSource = {
  readonly source?: string | undefined;
  readonly sourceIdentifier?:
    | {readonly assetId?: string | undefined; readonly impressionId?: string | undefined}
    | undefined;
};

/** With what a selection is opened. */
export type ProductSelectionFlags = {
  readonly productSelectionId: string;
  /** Whose goods are shown; those of the chosen store by themselves. */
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
