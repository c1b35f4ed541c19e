import type {Invoker} from '@lmco/core-runtime';
import {toDate} from '@lmco/core-utils';
import type {FeatureState} from '@lmco/smodule-feature-flags';
import type {ActiveClaims} from './active-claims';
import type {OrderWidgetDTO} from './server';

/** An active order. Each shipment has its own card. */
export type OrderWidget = Omit<OrderWidgetDTO, 'deliveryWindowInfo'> & {
  readonly deliveryWindowInfo: Omit<OrderWidgetDTO['deliveryWindowInfo'], 'startsAt' | 'endsAt'> & {
    readonly startsAt: Date;
    readonly endsAt: Date;
  };
};

export const toOrderWidget = ({deliveryWindowInfo, ...widget}: OrderWidgetDTO): OrderWidget => ({
  ...widget,
  deliveryWindowInfo: {
    ...deliveryWindowInfo,
    startsAt: toDate(deliveryWindowInfo.startsAt),
    endsAt: toDate(deliveryWindowInfo.endsAt),
  },
});

export type WidgetsStateType = 'LOADING' | 'READY';

/** How the customer rates a finished order. */
export type OrderRateType = 'default' | 'stars';

export type WidgetsSubscriber = Invoker<readonly OrderWidget[]>;
export type StateTypeSubscriber = Invoker<WidgetsStateType>;

export type State = {
  readonly type: WidgetsStateType;
  readonly data: {
    readonly instanceID: string;
    readonly orderRateType: OrderRateType;
    /** `undefined` before the first response. */
    readonly orderWidgets?: readonly OrderWidget[] | undefined;
    /** If false, no parcels can be sent, so none are requested. */
    readonly hasParcels?: boolean;
    readonly activeClaims?: ActiveClaims | undefined;
    /** The last request has failed, so there may be orders that the app doesn't know of. */
    readonly hasFailed?: boolean;
    /** Number of the last request. Only the response to that one is used. */
    readonly request: number;
    readonly requestedAt?: number;
  };
  readonly subscribers: {
    readonly widgets: readonly WidgetsSubscriber[];
    readonly stateType: readonly StateTypeSubscriber[];
  };
};

export const getOrderRateType = ({enabled}: FeatureState): OrderRateType => (enabled ? 'stars' : 'default');
