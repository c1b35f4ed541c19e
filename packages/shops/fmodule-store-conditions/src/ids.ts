import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const DELIVERY_TERMS_SCREENS = {
  ETA_MODAL: 'ETA_MODAL',
  DELIVERY_TERMS_LANDING_SCREEN: 'DELIVERY_TERMS_LANDING_SCREEN',
} as const;

/** First path segment of links to the screen about delivery and payment. */
export const LINK_KIND = 'delivery_and_payments';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly ETA_MODAL: {
      readonly storeId: number;
      /** Screen that opens the bottom sheet, and the `renderId` of the terms that were pressed there. */
      readonly source?: string | undefined;
      readonly renderId?: string | undefined;
    };
  }
}

export type Flags = {
  readonly storeId: number;
  /** Screen that shows the terms, for analytics. */
  readonly source?: string | undefined;
  readonly initialSource?: string | undefined;
  readonly initialRenderId?: string | undefined;
};

/** Terms of one store. Each place that shows them has its own instance. */
export const storeConditions = multiModule<Msg, State, Flags>('dcs/store-conditions');
export const moduleId = storeConditions.moduleId;
