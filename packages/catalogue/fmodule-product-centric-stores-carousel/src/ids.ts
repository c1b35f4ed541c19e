import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PRODUCT_CENTRIC_JOB_SCREEN = 'PRODUCT_CENTRIC_JOB_SCREEN';

export type JobFlags = {
  /** Delivery address. Defaults to the current one. */
  readonly shippingAddress?: ShipAddress | undefined;
  /** Kind of stores to show. */
  readonly storeType: string;
  /** Delivery method from the link that has opened this screen. */
  readonly deliveryFilter?: string | undefined;
  readonly analyticsParams?: {readonly source?: string | undefined} | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRODUCT_CENTRIC_JOB_SCREEN]: {readonly flags: JobFlags; readonly screenTestID?: string};
  }
}

/** One instance for each time that the screen is open. */
export const jobScreen = multiModule<Msg, State, JobFlags>('fmodule-product-centric-stores-carousel');
export const definitionId = jobScreen.moduleId;
