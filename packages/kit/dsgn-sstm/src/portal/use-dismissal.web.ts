import {closeOnBack, closeTopLayer} from '@lmco/core-utils';
import {useEffect, useRef} from 'react';
import type {UseDismissal} from './use-dismissal.types';

/**
 * All layers listen for Escape, but the first listener closes the top layer, whichever component that belongs
 * to.
 */
const closeByKey = (event: KeyboardEvent) => {
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  if (!closeTopLayer()) return;
  event.preventDefault();
  // Otherwise the screen below would close too.
  event.stopPropagation();
};

export const useDismissal: UseDismissal = onDismiss => {
  const latest = useRef(onDismiss);
  latest.current = onDismiss;
  const isDismissible = onDismiss !== undefined;
  useEffect(() => {
    if (!isDismissible) return undefined;
    const end = closeOnBack(() => latest.current?.());
    // Listens in the capture phase, because inputs stop the propagation of their key events.
    document.addEventListener('keydown', closeByKey, true);
    return () => {
      end();
      document.removeEventListener('keydown', closeByKey, true);
    };
  }, [isDismissible]);
};
