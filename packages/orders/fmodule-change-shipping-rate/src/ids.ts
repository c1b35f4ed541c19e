import type {InnerScreen} from '@lmco/smodule-navigation';

export const CHANGE_DELIVERY_TIME_DEEPLINK = 'change_delivery_time';

export const CHANGE_SHIPPING_RATE_STACK = 'CHANGE_SHIPPING_RATE_STACK';
export const MODAL_SELECT_SHIPPING_RATE = 'MODAL_SELECT_SHIPPING_RATE';
export const MODAL_CHANGE_RATE_ERROR = 'MODAL_CHANGE_RATE_ERROR';
export const MODAL_COMPARE_SHIPPING_RATES = 'MODAL_COMPARE_SHIPPING_RATES';

type InstanceParams = {readonly instanceID: string; readonly testID?: string};

/** Roubles. */
export type Comparison = {readonly diff: number; readonly oldPrice: number; readonly newPrice: number};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHANGE_SHIPPING_RATE_STACK]: InstanceParams & InnerScreen;
    readonly [MODAL_SELECT_SHIPPING_RATE]: InstanceParams;
    readonly [MODAL_CHANGE_RATE_ERROR]: InstanceParams & {readonly rate: string};
    readonly [MODAL_COMPARE_SHIPPING_RATES]: InstanceParams & Comparison;
  }
}
