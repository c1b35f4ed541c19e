import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ListData, State} from './state';

/** The spelling that links in emails use. */
export const LINK_KIND = 'pre-assambled-cart';
export const PRE_ASSEMBLED_CART_SCREEN = 'PRE_ASSEMBLED_CART';
export const EFFECTS_PREFIX = 'fmodule-pre-assembled-cart/effects';

export type PreAssembledCartFlags = {
  readonly retailerId: string;
  readonly isFromDeeplink: boolean;
  /** The data that the store's screen already shows. If it is given, nothing has to load. */
  readonly list?: ListData;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRE_ASSEMBLED_CART_SCREEN]: {
      /** Missing while the link that has started the app is still being handled. */
      readonly instanceID?: string;
      readonly retailerId: string;
      readonly screenTestID?: string;
    };
  }
}

/** A ready-made basket of one store. Each opening has its own instance. */
export const PreAssembledCart = multiModule<Msg, State, PreAssembledCartFlags>('fmodule-pre-assembled-cart');
