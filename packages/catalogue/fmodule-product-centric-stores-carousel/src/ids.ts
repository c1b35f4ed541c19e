import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PRODUCT_CENTRIC_JOB_SCREEN = 'PRODUCT_CENTRIC_JOB_SCREEN';

export type JobFlags = {
  /** Where the order goes; the present address unless it is said. */
  readonly shippingAddress?: ShipAddress | undefined;
  /** The kind of the stores. */
  readonly storeType: string;
  /** How the link that led here wanted the goods delivered. */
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
