import type {Flags} from './ids';
import {pickupStores} from './ids';

/** Whoever starts an instance ends it. */
export const spawn = async (flags: Flags) => {
  const [instanceId, store] = await pickupStores.spawn(flags);
  return {instanceId, store};
};
