import type {Invoker} from '@lmco/core-runtime';
import {toDate} from '@lmco/core-utils';
import type {FeatureState} from '@lmco/smodule-feature-flags';
import type {ActiveClaims} from './active-claims';
import type {OrderWidgetDTO} from './server';

/** An order under way: one card for each shipment. */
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

/** How a finished order is rated. */
export type OrderRateType = 'default' | 'stars';

export type WidgetsSubscriber = Invoker<readonly OrderWidget[]>;
export type StateTypeSubscriber = Invoker<WidgetsStateType>;

export type State = {
  readonly type: WidgetsStateType;
  readonly data: {
    readonly instanceID: string;
    readonly orderRateType: OrderRateType;
    /** Nothing before the first answer. */
    readonly orderWidgets?: readonly OrderWidget[] | undefined;
    /** Where nobody sends parcels nobody asks about any. */
    readonly hasParcels?: boolean;
    readonly activeClaims?: ActiveClaims | undefined;
    /** The last request has failed: there may be orders that nobody knows of. */
    readonly hasFailed?: boolean;
    /** Counts the requests: only the newest one's answer is taken. */
    readonly request: number;
    readonly askedAt?: number;
  };
  readonly subscribers: {
    readonly widgets: readonly WidgetsSubscriber[];
    readonly stateType: readonly StateTypeSubscriber[];
  };
};

export const getOrderRateType = ({enabled}: FeatureState): OrderRateType => (enabled ? 'stars' : 'default');
