import type {Env} from '@lmco/core-runtime';
import type {getPersistedAtomAsync} from '@lmco/core-storage';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getShippingMethodOf} from '@lmco/smodule-chosen-store';

const SAVED_PICKUP_STORE_ID = 'SAVED_PICKUP_STORE_ID';

/** Stores the last store that the customer chose for pickup, on the device. */
export const createSavedPickupStoreIdRepository = async (
  getPersisted: ReturnType<typeof getPersistedAtomAsync>,
  env: Pick<Env, 'state'>,
) => {
  const saved = await getPersisted<number | null>({key: SAVED_PICKUP_STORE_ID}, null);
  const setSavedPickupStoreId = (id: number | null): void => {
    saved.reset(id);
  };
  return {
    getSavedPickupStoreId: (): number | null => saved.deref(),
    setSavedPickupStoreId,
    /** Forgets the store if the order is delivered instead. */
    setSavedStoreId: (id: number): void =>
      setSavedPickupStoreId(getShippingMethodOf(env, id) === EShippingMethodKind.PICKUP ? id : null),
  };
};
