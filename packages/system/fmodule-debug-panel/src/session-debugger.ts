import {NativePackagesPlatform} from '@lmco/core-device';
import {maskSecrets, redact} from '@lmco/smodule-monitoring';

export type SessionRecord = {
  readonly id: string;
  readonly text: string;
  /** Milliseconds since the epoch. */
  readonly timestamp: number;
};

export type SessionRecording = {readonly recordErrors?: boolean; readonly recordEvents?: boolean};

/** Name of the log in the device's settings, for people who read it outside the app. */
const LOG_SETTING_NAME = 'session_debug';

let recordErrors = false;
let recordEvents = false;
let records: SessionRecord[] = [];
let nextId = 0;

/** The fields of an `Error` aren't enumerable, unlike those of a plain object. */
const describeError = (error: unknown): string => {
  if (error === undefined || error === null) return 'unknown error';
  if (typeof error !== 'object') return JSON.stringify(redact(String(error)));
  const {stack: _, ...fields} = Object.getOwnPropertyDescriptors(error);
  const entries = Object.entries(fields).map(([name, {value}]) => [name, value]);
  return JSON.stringify(redact(Object.fromEntries(entries)));
};

const logEvent = (text: string, timestamp: number = Date.now()): void => {
  if (!recordEvents) return;
  records.push({id: String(nextId++), text: maskSecrets(text), timestamp});
};

const logEventStart = (step: string, timestamp?: number): void => logEvent(`#start: ${step}`, timestamp);
const logEventEnd = (step: string, timestamp?: number): void => logEvent(`#end: ${step}`, timestamp);

const saveSession = async (): Promise<void> => {
  if (records.length > 0)
    await NativePackagesPlatform.settingsProvider?.module.setParameter(
      LOG_SETTING_NAME,
      JSON.stringify(records),
    );
};

const logException = async (step: string, error: unknown, timestamp?: number): Promise<void> => {
  try {
    if (recordErrors) logEvent(`exception in ${step}: ${describeError(error)}`, timestamp);
    await saveSession();
  } catch {
    // The caller is handling an error already, so a full storage or an error that can't be written must not
    // cause another one.
  }
};

/** Records the steps of the startup and their errors, to find out what went wrong on a device. */
export const SessionDebugger = {
  /** Nothing is recorded before this call, or if the configuration doesn't ask for it. */
  init: (config: {readonly sessionRecording?: SessionRecording} | undefined): void => {
    recordErrors = config?.sessionRecording?.recordErrors ?? false;
    recordEvents = config?.sessionRecording?.recordEvents ?? false;
  },
  isDebugEnabled: (): boolean => recordErrors || recordEvents,
  getRecords: (): readonly SessionRecord[] => records,
  logEvent,
  logEventStart,
  logEventEnd,
  logException,
  withPromise: async <T>(promise: Promise<T>, step: string): Promise<T> => {
    logEventStart(step);
    try {
      const result = await promise;
      logEventEnd(step);
      return result;
    } catch (error) {
      logEventEnd(step);
      void logException(step, error);
      throw error;
    }
  },
  saveSession,
  clearSession: (): void => {
    records = [];
    nextId = 0;
  },
};
