import type {Flags} from './ids';
import {pickupStores} from './ids';

/** The caller must also end the instance. */
export const spawn = async (flags: Flags) => {
  const [instanceId, store] = await pickupStores.spawn(flags);
  return {instanceId, store};
};
