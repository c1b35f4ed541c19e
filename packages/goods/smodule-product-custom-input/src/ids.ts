import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const EProductCustomInputScreens = {PRODUCT_CUSTOM_INPUT_MODAL: 'ProductCustomInputModal'} as const;

/** Where the amount was pressed, for analytics. */
export type CustomInputPlace = Readonly<Record<string, unknown>> & {
  readonly source?: string | undefined;
  readonly sourceType?: string | undefined;
  /** Position of the product in its list, counted from 0. */
  readonly index?: number | undefined;
};

/** A module that adds the packs to the cart itself. It receives them together with `extra`. */
export type AmountTaker = {
  readonly invoker: Invoker<{readonly product: Product; readonly count: number}>;
  readonly extra?: Readonly<Record<string, unknown>>;
};

export type Flags = {
  readonly product: Product;
  readonly taker?: AmountTaker | undefined;
  /** Whether to show the product, for places that don't show it next to the amount. */
  readonly showProductInfo: boolean;
  readonly analyticParams: CustomInputPlace;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [EProductCustomInputScreens.PRODUCT_CUSTOM_INPUT_MODAL]: {
      readonly flags: Flags;
      readonly screenTestID?: string;
    };
  }
}

export const productCustomInput = multiModule<Msg, State, Flags>('fmodule-product-custom-input');
