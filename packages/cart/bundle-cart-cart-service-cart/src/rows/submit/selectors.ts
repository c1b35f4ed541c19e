import type {CartState} from '../../screen/state';
import {ECartState} from '../../screen/state';

export enum SubmitBarType {
  Delivery = 'delivery',
  /** The cart has no products of the store. */
  None = 'none',
}

export type SubmitBarState = {readonly type: SubmitBarType};

const DELIVERY: SubmitBarState = {type: SubmitBarType.Delivery};
const NONE: SubmitBarState = {type: SubmitBarType.None};

export const getSubmitBarState =
  (storeId: number) =>
  ({data}: CartState): SubmitBarState =>
    data.tabBarState.routes.some(route => route.storeId === storeId) ? DELIVERY : NONE;

/** Whether the checkout is being opened. */
export const isLoading = ({type}: CartState): boolean =>
  type === ECartState.BeforeProcessing || type === ECartState.Processing;

export const getIsFocused = ({data}: CartState): boolean => data.isFocused;

export const getIsOrderProcessing = ({data}: CartState): boolean => data.isOrderProcessing;
export const getCurrentClusterId = ({data}: CartState) => data.currentClusterId;
export const getCurrentClusterPrice = ({data}: CartState) => data.currentClusterPrice;
export const getCurrentClusterStoreId = ({data}: CartState) => data.currentClusterStoreId;
