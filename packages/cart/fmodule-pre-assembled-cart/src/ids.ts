import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {ListData, State} from './state';

/** As links in letters spell it. */
export const LINK_KIND = 'pre-assambled-cart';
export const PRE_ASSEMBLED_CART_SCREEN = 'PRE_ASSEMBLED_CART';
export const EFFECTS_PREFIX = 'fmodule-pre-assembled-cart/effects';

export type PreAssembledCartFlags = {
  readonly retailerId: string;
  readonly isFromDeeplink: boolean;
  /** What the shop's page shows of it already: then nothing has to load. */
  readonly list?: ListData;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRE_ASSEMBLED_CART_SCREEN]: {
      /** Missing while the link with which the app begins is still to be followed. */
      readonly instanceID?: string;
      readonly retailerId: string;
      readonly screenTestID?: string;
    };
  }
}

/** A ready basket of one store, made once for each opening. */
export const PreAssembledCart = multiModule<Msg, State, PreAssembledCartFlags>('fmodule-pre-assembled-cart');
