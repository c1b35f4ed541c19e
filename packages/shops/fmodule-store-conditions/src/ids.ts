import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const DELIVERY_TERMS_SCREENS = {
  ETA_MODAL: 'ETA_MODAL',
  DELIVERY_TERMS_LANDING_SCREEN: 'DELIVERY_TERMS_LANDING_SCREEN',
} as const;

/** The first part of links to the page about delivery and payment. */
export const LINK_KIND = 'delivery_and_payments';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ETA_MODAL: {
      readonly storeId: number;
      /** The screen from which it is opened, and the showing of the terms that was pressed there. */
      readonly source?: string | undefined;
      readonly renderId?: string | undefined;
    };
  }
}

export type Flags = {
  readonly storeId: number;
  /** The screen that shows the terms, for the analytics. */
  readonly source?: string | undefined;
  readonly initialSource?: string | undefined;
  readonly initialRenderId?: string | undefined;
};

/** The terms of one store, as one place on a screen shows them. */
export const storeConditions = multiModule<Msg, State, Flags>('dcs/store-conditions');
export const moduleId = storeConditions.moduleId;
