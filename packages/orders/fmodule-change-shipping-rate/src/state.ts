import type {Invoker, Signal} from '@lmco/core-runtime';
import type {AvailableDay, OfferedRate} from '@lmco/fmodule-shipping-rate-select';
import {DATE_WITHOUT_TIMEZONE_LENGTH} from '@lmco/fmodule-shipping-rate-select';
import type {DeliveryWindowDTO} from '@lmco/smodule-current-order';
import {ENextDeliveryKind} from '@lmco/smodule-stores';

/** What has to be known of a placed order's shipment. */
export type ChangedShipment = {
  readonly number: string;
  readonly deliveryWindow: Pick<DeliveryWindowDTO, 'id' | 'kind' | 'startsAt' | 'endsAt'>;
  /** Roubles. */
  readonly deliveryCost?: number | null | undefined;
};

type Window = ChangedShipment['deliveryWindow'];

/** Another hour that was saved, and the roubles that the customer has agreed to pay for it. */
export type SavedHour = {readonly window: Window; readonly price: number};

export type ChangeRequest = {
  readonly shipment: ChangedShipment;
  /** The new hour may change what a promo code gives: the customer sees the prices first. */
  readonly hasPromoCode: boolean;
  /** The present hour in words: "завтра, 18:00–20:00". */
  readonly date: string;
  /** Hears that another hour was saved, and which. */
  readonly invoker?: Invoker<SavedHour | undefined> | undefined;
};

/** Stands in until the order of a link is known. */
export const FAKE_DELIVERY_WINDOW: Window = (() => {
  const now = new Date().toISOString();
  return {id: -1, startsAt: now, endsAt: now, kind: ENextDeliveryKind.COURIER};
})();

export type DayState = {
  readonly type: 'Loading' | 'Ready' | 'Error';
  readonly data: {
    readonly day: string;
    readonly shipmentNumber: string;
    readonly currentTotalValue: number;
    readonly shippingRates: readonly OfferedRate[];
  };
};
export type ShipmentDayMap = ReadonlyMap<string, DayState>;

export type Data = {
  readonly currentShippingRateInfo: {
    readonly shipmentNumber: string;
    readonly shippingRateId: number;
    readonly shipmentCost: number;
    readonly hasPromoCode: boolean;
    readonly deliveryWindow: Window;
    readonly date: string;
  };
  readonly selectedShippingRateId: number;
  readonly selectedShippingRateHumanValue: string;
  readonly selectedShippingMethod: Window['kind'];
  readonly selectedShippingRateTotalValue: number;
  readonly selectedShippingRateIsBoost: boolean;
  /** The day that shows. */
  readonly selectedTabName: string;
  readonly showSaveButton: boolean;
  readonly availableDays: readonly AvailableDay[];
  readonly shipmentDayMap: Signal<ShipmentDayMap>;
};

export type State = {readonly type: 'Loading' | 'Ready' | 'Applying'; readonly data: Data};

export const prepareState = ({
  shipment: {number, deliveryWindow, deliveryCost},
  hasPromoCode,
  date,
  shipmentDayMap,
}: ChangeRequest & Pick<Data, 'shipmentDayMap'>): Data => ({
  currentShippingRateInfo: {
    shipmentNumber: number,
    shippingRateId: deliveryWindow.id,
    shipmentCost: deliveryCost ?? 0,
    hasPromoCode,
    deliveryWindow,
    date,
  },
  selectedShippingRateId: deliveryWindow.id,
  selectedShippingRateHumanValue: date,
  selectedShippingMethod: deliveryWindow.kind,
  selectedShippingRateTotalValue: deliveryCost ?? 0,
  selectedShippingRateIsBoost: false,
  // The day on the wall of the shop: in Greenwich it may be another one.
  selectedTabName: deliveryWindow.startsAt.slice(0, DATE_WITHOUT_TIMEZONE_LENGTH),
  showSaveButton: false,
  availableDays: [],
  shipmentDayMap,
});
