import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {noop} from '@lmco/core-utils';
import {useEffect, useRef} from 'react';
import {useAutoUpdatedRef} from './small-hooks';

type Kept<T> = {
  /** In the device's store. What is the customer's own has it in `regCustomersOwn` too. */
  readonly key: string;
  readonly shape: z.Schema<T, boolean>;
  readonly value: unknown;
  /** Has the page take what it showed when the app ended. */
  readonly bring: (kept: T) => void;
};

/**
 * What is chosen or half written on a page outlives a reload, and a phone that takes the app's memory for a call. Whoever
 * closes the page has done with it.
 */
export const useKept = <T>({key, shape, value, bring}: Kept<T>): void => {
  const text = JSON.stringify(value);
  const latest = useAutoUpdatedRef({text, shape, bring});
  /** Until the store has answered: who was quicker has chosen anew. */
  const first = useRef<string | undefined>(text);
  useEffect(() => {
    const read = async () => {
      const kept = z.readJSON(latest.current.shape, await deviceStore.getItem(key));
      const isUntouched = latest.current.text === first.current;
      first.current = undefined;
      if (kept !== undefined && isUntouched) latest.current.bring(kept);
    };
    read().catch(noop);
    return () => void deviceStore.removeItem(key).catch(noop);
  }, [key, latest]);
  useEffect(() => {
    if (text !== first.current) deviceStore.setItem(key, text).catch(noop);
  }, [key, text]);
};
