import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const EProductCustomInputScreens = {PRODUCT_CUSTOM_INPUT_MODAL: 'ProductCustomInputModal'} as const;

/** What analytics say of the place where the amount was pressed. */
export type CustomInputPlace = Readonly<Record<string, unknown>> & {
  readonly source?: string | undefined;
  readonly sourceType?: string | undefined;
  /** The product's place in its list, from 0. */
  readonly index?: number | undefined;
};

/** Who puts the packs into the cart in place of the sheet, and what he wants to hear again with them. */
export type AmountTaker = {
  readonly invoker: Invoker<{readonly product: Product; readonly count: number}>;
  readonly extra?: Readonly<Record<string, unknown>>;
};

export type Flags = {
  readonly product: Product;
  readonly taker?: AmountTaker | undefined;
  /** Says what the product is: for places that don't show it beside the amount. */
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
