import {useHardwareBackHandler} from '@lmco/utils-views/views';
import {useCallback, useRef} from 'react';
import type {UseDismissal} from './use-dismissal.types';

export const useDismissal: UseDismissal = onDismiss => {
  const latest = useRef(onDismiss);
  latest.current = onDismiss;
  useHardwareBackHandler(
    useCallback(() => {
      latest.current?.();
      return latest.current !== undefined;
    }, []),
  );
};
