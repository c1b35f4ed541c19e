import type {AnswerType} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const definitionId = 'fmodule-pickup-map';

export const PICKUP_MAP = 'PICKUP_MAP_ZERP2';

/** Without chips: whoever looks for alcohol doesn't want anything else. */
export const ALCOHOL_FILTER_CODE = 'alcohol';
export const SALE_ALCOHOL_FILTER_CODE = 'sale_alcohol';

/** What whoever opened the map learns of the choice: its own record, and the store in it. */
export type ChosenOnMap = {readonly extra: {readonly selectedStore: number}};

export type Flags = {
  /** Distances are measured from here. */
  readonly shipAddress: ShipAddress;
  /** What the customer comes for: a store that hasn't got it can't be chosen. */
  readonly product?: Product | undefined;
  readonly activeLabelCode?: string | undefined;
  /** Only this retailer's places. */
  readonly retailerId?: number | string | undefined;
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  readonly storeType?: string | undefined;
  readonly isShortAlcoFlow?: boolean | undefined;
  /** Unless it is false, the store's page opens. */
  readonly needNavigateToDetails?: boolean | undefined;
  readonly invoker?:
    | {
        readonly moduleId: string;
        readonly resultMsg: AnswerType<ChosenOnMap>;
        readonly extra?: Readonly<Record<string, unknown>>;
      }
    | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PICKUP_MAP]: {readonly flags: Flags};
  }
}

export const pickupMap = multiModule<Msg, State, Flags>(definitionId);
