import type {AnswerType, Invoker} from '@lmco/core-runtime';
import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {PointTarget} from './records';
import type {State} from './state';

/** Screens of the map flow. */
export const DAAS_MAP = 'DAAS_MAP';
export const DAAS_ONBOARDING = 'DAAS_ONBOARDING';
export const DAAS_CHECKOUT = 'DAAS_CHECKOUT';
export const DAAS_NEW_CARD_ADDING = 'DAAS_NEW_CARD_ADDING';

/** Screens of the stepwise flow. It replaces the map flow if the feature flag `DAAS_APP_V2` is on. */
export const DAAS_V2_MAIN = 'DAAS_V2_MAIN';
export const DAAS_V2_CHECKOUT = 'DAAS_V2_CHECKOUT';
export const DAAS_V2_SELECT_POINT = 'DAAS_V2_SELECT_POINT';

/** First path segment of links that open parcels. */
export const DAAS_MAIN = 'daas_main';

export type DaasAnalytics = {readonly source: string; readonly deeplinkUrl?: string | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [DAAS_MAP]: NoParams;
    readonly [DAAS_ONBOARDING]: {readonly popIndex: number};
    readonly [DAAS_CHECKOUT]: NoParams;
    readonly [DAAS_NEW_CARD_ADDING]: {
      readonly flags: {readonly source: string; readonly invoker: Invoker<AddedCard>};
    };
    readonly [DAAS_V2_MAIN]: {readonly analytics?: DaasAnalytics};
    readonly [DAAS_V2_CHECKOUT]: {readonly analytics?: DaasAnalytics};
    /** `isMapFlow`: the chosen address is for the map flow, which stores its points separately. */
    readonly [DAAS_V2_SELECT_POINT]: {readonly target: PointTarget; readonly isMapFlow?: boolean};
  }
}

/** A card that was just added. `paymentToolUri` is the id of its payment tool. */
export type AddedCard = {
  readonly paymentToolUri: string;
  readonly name: string;
  readonly data: {readonly bankName?: string | null; readonly corporateCard?: boolean | null};
};

export type Listener = {readonly moduleId: string; readonly responseMsg: AnswerType<unknown>};

/** Stores whether parcels are available, and the route and checkout of the map flow. */
export const daas = lateModule<Msg, State>('smodule-daas-select-address', 'uniq_id');
