import type {AnswerType} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const definitionId = 'fmodule-pickup-map';

export const PICKUP_MAP = 'PICKUP_MAP_ZERP2';

/** The map has no filters for this category, because the customer only wants alcohol. */
export const ALCOHOL_FILTER_CODE = 'alcohol';
export const SALE_ALCOHOL_FILTER_CODE = 'sale_alcohol';

/** What the opener of the map receives: its own data with the chosen store. */
export type ChosenOnMap = {readonly extra: {readonly selectedStore: number}};

export type Flags = {
  /** The address that distances are measured from. */
  readonly shipAddress: ShipAddress;
  /** The product to pick up. A store that doesn't have it can't be chosen. */
  readonly product?: Product | undefined;
  readonly activeLabelCode?: string | undefined;
  /** Show only stores of this retailer. */
  readonly retailerId?: number | string | undefined;
  readonly analyticsParams?: Readonly<Record<string, unknown>> | undefined;
  readonly storeType?: string | undefined;
  readonly isShortAlcoFlow?: boolean | undefined;
  /** Whether the chosen store opens. The default is `true`. */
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
