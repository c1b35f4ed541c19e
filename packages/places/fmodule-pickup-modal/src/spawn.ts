import type {Flags} from './ids';
import {pickupAlert} from './ids';

/** The caller must also end the instance. */
export const spawn = async (flags: Flags) => {
  const [instanceId, store] = await pickupAlert.spawn(flags);
  return {instanceId, store};
};
