import type {StoreDTO} from '@lmco/smodule-stores';

type Hours = Pick<StoreDTO, 'pickupStartsAt' | 'pickupEndsAt'> & Partial<Pick<StoreDTO, 'nextDelivery'>>;

/** When an order can be collected there: the next window as the service puts it, else the hours of every day. */
export const getWorkHours = (
  {pickupStartsAt, pickupEndsAt, nextDelivery}: Hours,
  isPharmacy: boolean,
): string | undefined => {
  const window = pickupStartsAt && pickupEndsAt ? `${pickupStartsAt}–${pickupEndsAt}` : undefined;
  return !isPharmacy && nextDelivery?.id ? (nextDelivery.summary ?? undefined) : window;
};
