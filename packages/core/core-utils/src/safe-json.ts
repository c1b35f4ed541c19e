import {camelizeKeys} from './key-case';

export type SafeParseJsonSettings = {
  readonly onError?: (error: unknown, text: string) => void;
  readonly camelize?: boolean;
  readonly isNeedCamelizeUUIDs?: boolean;
};

/** The parser never throws: whatever it can't read is an empty record, and `onError` hears of it. */
export const createSafeParseJson =
  ({onError, camelize = false, isNeedCamelizeUUIDs = true}: SafeParseJsonSettings = {}) =>
  (text: string | null | undefined): unknown => {
    if (!text) return {};
    try {
      const value: unknown = JSON.parse(text);
      return camelize ? camelizeKeys(value, isNeedCamelizeUUIDs) : value;
    } catch (error) {
      onError?.(error, text);
      return {};
    }
  };
