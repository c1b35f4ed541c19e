import type {Flags} from './ids';
import {pickupAlert} from './ids';

/** Whoever starts an instance ends it. */
export const spawn = async (flags: Flags) => {
  const [instanceId, store] = await pickupAlert.spawn(flags);
  return {instanceId, store};
};
