import type {NextDeliveryDTO, RetailerAppearance, RetailerDTO, StoreDTO} from './server';
import {ENextDeliveryKind} from './server';

export type NextDelivery = NextDeliveryDTO;

export type Retailer = Omit<RetailerDTO, 'id' | 'appearance'> & {
  readonly id: string;
  readonly serverId: number;
  readonly appearance: RetailerAppearance | null;
};

/** A store in the app's format: ids are strings, and `serverId` is the number that the server uses. */
export type Store = Omit<
  StoreDTO,
  'id' | 'retailer' | 'nextDelivery' | 'estimateMinutesMin' | 'estimateMinutesMax'
> & {
  readonly id: string;
  readonly serverId: number;
  readonly retailerId: string;
  readonly retailer: Retailer;
  readonly nextDelivery: NextDelivery | null;
  readonly estimateMinutesMin: number;
  readonly estimateMinutesMax: number;
  /** Hours in which an order can be collected: "9:00–22:00". */
  readonly pickupWindow: string | null;
};

export const mapNextDeliveryDto = (dto: NextDeliveryDTO | null | undefined): NextDelivery | null =>
  dto ?? null;

export const mapRetailerDto = ({id, appearance, ...rest}: RetailerDTO): Retailer => ({
  ...rest,
  id: String(id),
  serverId: id,
  appearance: appearance ?? null,
});

export const getPickupWindow = ({
  availableForPickup,
  pickupStartsAt,
  pickupEndsAt,
}: Pick<StoreDTO, 'availableForPickup' | 'pickupStartsAt' | 'pickupEndsAt'>): string | null =>
  availableForPickup && pickupStartsAt && pickupEndsAt ? `${pickupStartsAt}–${pickupEndsAt}` : null;

/** If the response lacks the default method, the next delivery shows that a store offers only pickup. */
export const getDefaultShippingMethod = ({
  defaultShippingMethod,
  nextDelivery,
}: Pick<StoreDTO, 'defaultShippingMethod' | 'nextDelivery'>): string | undefined =>
  defaultShippingMethod ?? (nextDelivery?.kind === ENextDeliveryKind.PICKUP ? nextDelivery.kind : undefined);

export const mapStoreDto = (dto: StoreDTO): Store => {
  const {id, retailer, nextDelivery, estimateMinutesMin, estimateMinutesMax, ...rest} = dto;
  return {
    pickupWindow: getPickupWindow(dto),
    ...rest,
    defaultShippingMethod: getDefaultShippingMethod(dto),
    id: String(id),
    serverId: id,
    retailerId: String(retailer.id),
    retailer: mapRetailerDto(retailer),
    nextDelivery: mapNextDeliveryDto(nextDelivery),
    estimateMinutesMin: estimateMinutesMin ?? 0,
    estimateMinutesMax: estimateMinutesMax ?? 0,
  };
};
