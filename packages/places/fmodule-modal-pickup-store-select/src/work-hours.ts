import type {StoreDTO} from '@lmco/smodule-stores';

type Hours = Pick<StoreDTO, 'pickupStartsAt' | 'pickupEndsAt'> & Partial<Pick<StoreDTO, 'nextDelivery'>>;

/** Returns the next pickup time from the response, or the daily opening hours. */
export const getWorkHours = (
  {pickupStartsAt, pickupEndsAt, nextDelivery}: Hours,
  isPharmacy: boolean,
): string | undefined => {
  const window = pickupStartsAt && pickupEndsAt ? `${pickupStartsAt}–${pickupEndsAt}` : undefined;
  return !isPharmacy && nextDelivery?.id ? (nextDelivery.summary ?? undefined) : window;
};
