import {getSupervisor} from '@lmco/core-runtime';
import {makeAddressPressMsg} from './messages';
import {moduleDefinition, shortAddress} from './module';
import type {Flags} from './state';

/** The caller must also end the instance. */
export const spawnShortAddressModule = (flags: Flags) => {
  const [moduleId, store] = getSupervisor().spawn(moduleDefinition, flags);
  return {store, moduleId, dispose: store.dispose};
};

export const shortAddressApi = {
  /** Does the same as a press on the address. */
  press: (instanceId: string) => shortAddress.send(makeAddressPressMsg(), instanceId),
};
