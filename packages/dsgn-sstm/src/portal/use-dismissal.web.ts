import {closeOnBack} from '@lmco/smodule-navigation';
import {useEffect, useRef} from 'react';
import type {UseDismissal} from './use-dismissal.types';

export const useDismissal: UseDismissal = onDismiss => {
  const latest = useRef(onDismiss);
  latest.current = onDismiss;
  const isDismissible = onDismiss !== undefined;
  useEffect(() => (isDismissible ? closeOnBack(() => latest.current?.()) : undefined), [isDismissible]);
  useEffect(() => {
    const listen = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || !latest.current) return;
      event.preventDefault();
      latest.current();
    };
    document.addEventListener('keydown', listen);
    return () => document.removeEventListener('keydown', listen);
  }, []);
};
