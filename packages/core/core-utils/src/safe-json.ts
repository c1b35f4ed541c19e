import {camelizeKeys} from './key-case';

export type SafeParseJsonSettings = {
  readonly onError?: (error: unknown, text: string) => void;
  readonly camelize?: boolean;
  readonly isNeedCamelizeUUIDs?: boolean;
};

/**
 * Creates a JSON parser that never throws. It returns an empty record for invalid text and calls `onError`.
 */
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
