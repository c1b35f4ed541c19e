import {NativePackagesPlatform} from '@lmco/core-device';
import {deviceStore} from './device-store';
import {createKey, type ItemAddress} from './key';

/** The part of the error monitor that the storage needs. */
export type ErrorReporter = {readonly captureException: (error: unknown) => void};

export type StoredItem = ItemAddress & {readonly data: unknown};

export type GetLocalItem = <Data = unknown>(address: ItemAddress) => Promise<Data | null>;
export type SetLocalItem = (item: StoredItem) => Promise<void>;
export type DeleteLocalItem = (address: ItemAddress) => Promise<void>;

/** Returns null for every falsy value, as if nothing was stored. */
const decode = <Data>(text: string | null | undefined): Data | null =>
  (text && (JSON.parse(text) as Data | null)) || null;

const encode = (data: unknown): string => JSON.stringify(data ?? null);

const makeReportingRunner =
  (reporter: ErrorReporter) =>
  async <T>(work: () => Promise<T>): Promise<T> => {
    try {
      return await work();
    } catch (error) {
      reporter.captureException(error);
      throw error;
    }
  };

export const getLocalItemConstructor = (reporter: ErrorReporter): GetLocalItem => {
  const report = makeReportingRunner(reporter);
  return ({key, params}) => report(async () => decode(await deviceStore.getItem(createKey(key, params))));
};

export const setLocalItemConstructor = (reporter: ErrorReporter): SetLocalItem => {
  const report = makeReportingRunner(reporter);
  return ({key, params, data}) => report(() => deviceStore.setItem(createKey(key, params), encode(data)));
};

export const deleteLocalItemConstructor = (reporter: ErrorReporter): DeleteLocalItem => {
  const report = makeReportingRunner(reporter);
  return ({key, params}) => report(() => deviceStore.removeItem(createKey(key, params)));
};

/** Creates functions that read and write items in the device's unencrypted storage. */
export const createAsyncStorage = (reporter: ErrorReporter) => ({
  getLocalItem: getLocalItemConstructor(reporter),
  setLocalItem: setLocalItemConstructor(reporter),
  deleteLocalItem: deleteLocalItemConstructor(reporter),
});

const CHECK_INTERVAL_MS = 500;
/** 10 checks of 500 ms: 5 seconds. */
const MAX_CHECKS = 10;

/**
 * Rejects if the keychain doesn't answer. Some browsers' databases never do, and the app's start waits for
 * it. One long timeout would be wrong: a busy phone may process the timeout before an answer that arrived
 * earlier. With many short timeouts, a busy period counts as one check only.
 */
const rejectIfStuck = async <T>(work: Promise<T>): Promise<T> => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    const scheduleCheck = (checkCount: number) => {
      timer = setTimeout(() => {
        if (checkCount < MAX_CHECKS) scheduleCheck(checkCount + 1);
        else reject(new Error('The keychain does not respond'));
      }, CHECK_INTERVAL_MS);
    };
    scheduleCheck(1);
  });
  try {
    return await Promise.race([work, timeout]);
  } finally {
    clearTimeout(timer);
  }
};

/**
 * Creates functions that read and write secrets in the device's keychain. Saving an empty value removes the
 * entry.
 */
export const createSecuredStorage = (reporter: ErrorReporter) => {
  const report = makeReportingRunner({
    captureException: error => {
      if (error instanceof Error) reporter.captureException(error);
    },
  });
  const getLocalItem: GetLocalItem = ({key, params}) =>
    report(async () => {
      const keychain = NativePackagesPlatform.keychain?.module;
      return decode(
        keychain && (await rejectIfStuck(keychain.getCredentials(createKey(key, params))))?.password,
      );
    });
  const setLocalItem: SetLocalItem = ({key, params, data}) =>
    report(async () => {
      const keychain = NativePackagesPlatform.keychain?.module;
      const name = createKey(key, params);
      if (!keychain)
        reporter.captureException(new Error('Keychain module is null (setLocalItemConstructor)'));
      else if (data) await rejectIfStuck(keychain.setCredentials(name, '-', encode(data)));
      else await rejectIfStuck(keychain.removeCredentials(name));
    });
  return {getLocalItem, setLocalItem};
};
