import {closeOnBack, closeTopLayer} from '@lmco/core-utils';
import {useEffect, useRef} from 'react';
import type {UseDismissal} from './use-dismissal.types';

/** Whoever hears the key first closes what lies on top, which need not be its own. */
const closeByKey = (event: KeyboardEvent) => {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  if (!closeTopLayer()) return;
  event.preventDefault();
  // The page below closes by the same key.
  event.stopPropagation();
};

export const useDismissal: UseDismissal = onDismiss => {
  const latest = useRef(onDismiss);
  latest.current = onDismiss;
  const isDismissible = onDismiss !== undefined;
  useEffect(() => {
    if (!isDismissible) return undefined;
    const end = closeOnBack(() => latest.current?.());
    // On the way down: fields keep their keys from whatever lies around them.
    document.addEventListener('keydown', closeByKey, true);
    return () => {
      end();
      document.removeEventListener('keydown', closeByKey, true);
    };
  }, [isDismissible]);
};
