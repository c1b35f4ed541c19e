import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {useEffect, useRef} from 'react';
import {useAutoUpdatedRef} from './small-hooks';

type StoredDraft<T> = {
  /**
   * The key in the device's storage. If the value is the customer's personal data, also pass the key to
   * `regCustomerData`.
   */
  readonly key: string;
  readonly shape: z.Schema<T, boolean>;
  readonly value: unknown;
  /** Restores the value that was stored when the app ended. */
  readonly restore: (kept: T) => void;
};

/**
 * Stores a choice or half-written text of a screen, so that it survives a reload, or the system ending the
 * app during a call. It is deleted when the customer closes the screen.
 */
export const useStoredDraft = <T>({key, shape, value, restore}: StoredDraft<T>): void => {
  const text = JSON.stringify(value);
  const latest = useAutoUpdatedRef({text, shape, restore});
  /**
   * The first value, until the stored one has been read. If the customer has changed the value by then, the
   * stored one is ignored.
   */
  const first = useRef<string | undefined>(text);
  useEffect(() => {
    const read = async () => {
      const kept = z.readJSON(latest.current.shape, await deviceStore.getItem(key));
      const isUntouched = latest.current.text === first.current;
      first.current = undefined;
      if (kept !== undefined && isUntouched) latest.current.restore(kept);
    };
    read().catch(noop);
    return () => void deviceStore.removeItem(key).catch(noop);
  }, [key, latest]);
  useEffect(() => {
    if (text !== first.current) deviceStore.setItem(key, text).catch(noop);
  }, [key, text]);
};
