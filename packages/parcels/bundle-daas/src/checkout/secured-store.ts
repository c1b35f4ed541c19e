import {parseJSON, stringifyJSON} from '@lmco/core-runtime';
import type {KeyValueStore} from '@lmco/core-storage';
import {createSecuredStorage} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';

const securedStorage = createSecuredStorage(ErrorMonitor);

const WRITE_DEBOUNCE_MS = 400;
let writeTimer: ReturnType<typeof setTimeout> | undefined;

/** Stores the draft in the keychain, because it contains personal data. Writes are debounced. */
export const securedStore: KeyValueStore = {
  getItem: async key => {
    const data = await securedStorage.getLocalItem({key});
    return data === null ? null : stringifyJSON(data);
  },
  setItem: async (key, value) => {
    const json = parseJSON(value);
    clearTimeout(writeTimer);
    writeTimer = setTimeout(
      () => securedStorage.setLocalItem({key, data: json.ok ? json.success : null}).catch(noop),
      WRITE_DEBOUNCE_MS,
    );
  },
  removeItem: async key => {
    clearTimeout(writeTimer);
    await securedStorage.setLocalItem({key, data: null});
  },
};
