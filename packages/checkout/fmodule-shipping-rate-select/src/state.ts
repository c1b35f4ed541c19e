import type {ShippingRate} from '@lmco/fmodule-delivery-dates';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';

export type SelectedRate = {
  readonly selectedWindow: DeliveryWindowDTO;
  /** Known after the time slots of its day are loaded. */
  readonly isBoost?: boolean;
  readonly price?: number;
};

export type DayContent =
  | {readonly type: 'Empty'}
  | {readonly type: 'Loading'}
  | {readonly type: 'Error'; readonly isReloading: boolean}
  | {readonly type: 'Ready'; readonly shippingRates: readonly ShippingRate[]};

/** The part of a day that doesn't depend on its time slots. */
export type CommonRoute = {
  readonly key: string;
  readonly date: string;
  readonly title: string;
  readonly accessibilityLabel: string;
  /** The first available day isn't today, and the customer is told why. */
  readonly showNoDeliveryTodayNotification: boolean;
};
export type DayRoute = CommonRoute & {readonly content: DayContent};

type Shared = {
  readonly isPickup: boolean;
  readonly isRedesignSlotsEnabled: boolean;
  readonly initialSelectedRate: SelectedRate | null;
  readonly selectedRate: SelectedRate | null;
};

export type State =
  | {readonly type: 'Loading'; readonly data: Shared & {readonly availableDays?: undefined}}
  | {
      readonly type: 'Error';
      readonly data: Shared & {readonly availableDays?: undefined; readonly isReloading: boolean};
    }
  | {
      readonly type: 'Ready';
      readonly data: Shared & {
        readonly availableDays: readonly string[];
        readonly routes: readonly DayRoute[];
        readonly index: number;
      };
    };
export type ReadyData = Extract<State, {readonly type: 'Ready'}>['data'];

export const getCommonRouteState = ({
  showNoDeliveryTodayNotification,
  key,
  date,
  title,
  accessibilityLabel,
}: DayRoute): CommonRoute => ({showNoDeliveryTodayNotification, key, date, title, accessibilityLabel});

/** Whether the time slots of a day must be requested or retried. */
export const needToReloadRouteData = (content: DayContent): boolean => {
  if (content.type === 'Ready') return content.shippingRates.length === 0;
  return content.type === 'Empty' || (content.type === 'Error' && !content.isReloading);
};

/** Returns the chosen time slot with its current data, or the same object if nothing has changed. */
export const getLoadedRateInfo = (
  {selectedRate}: Pick<Shared, 'selectedRate'>,
  shippingRates: readonly ShippingRate[],
): SelectedRate | null => {
  if (!selectedRate) return null;
  const {selectedWindow} = selectedRate;
  const rate = shippingRates.find(({deliveryWindow}) => deliveryWindow.id === selectedWindow.id);
  if (!rate) return selectedRate;
  const {isBoost, deliveryCost: price = 0} = rate;
  return selectedRate.isBoost === isBoost && selectedRate.price === price
    ? selectedRate
    : {selectedWindow, isBoost, price};
};
