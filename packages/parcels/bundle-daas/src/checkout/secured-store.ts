import {parseJSON, stringifyJSON} from '@lmco/core-runtime';
import type {KeyValueStore} from '@lmco/core-storage';
import {createSecuredStorage} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';

const secrets = createSecuredStorage(ErrorMonitor);

const TYPING_MS = 400;
let writing: ReturnType<typeof setTimeout> | undefined;

/** The keychain, for the one draft: phones, e-mail and doors are in it. It is written when the fingers rest. */
export const securedStore: KeyValueStore = {
  getItem: async key => {
    const data = await secrets.getLocalItem({key});
    return data === null ? null : stringifyJSON(data);
  },
  setItem: async (key, value) => {
    const json = parseJSON(value);
    clearTimeout(writing);
    writing = setTimeout(
      () => secrets.setLocalItem({key, data: json.ok ? json.success : null}).catch(noop),
      TYPING_MS,
    );
  },
  removeItem: async key => {
    clearTimeout(writing);
    await secrets.setLocalItem({key, data: null});
  },
};
