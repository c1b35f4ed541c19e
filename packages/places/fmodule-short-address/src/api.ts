import {getSupervisor} from '@lmco/core-runtime';
import {makeAddressPressMsg} from './messages';
import {moduleDefinition, shortAddress} from './module';
import type {Flags} from './state';

/** Whoever starts an instance ends it. */
export const spawnShortAddressModule = (flags: Flags) => {
  const [moduleId, store] = getSupervisor().spawn(moduleDefinition, flags);
  return {store, moduleId, dispose: store.dispose};
};

export const shortAddressApi = {
  /** As if the customer had pressed the line. */
  press: (instanceId: string) => shortAddress.send(makeAddressPressMsg(), instanceId),
};
