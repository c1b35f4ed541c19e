import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import type {UseNextTouch} from './next-touch.types';

export const useNextTouch: UseNextTouch = (view, onTouch) => {
  const latest = useAutoUpdatedRef(onTouch);
  useEffect(() => {
    const stop = new AbortController();
    const options = {capture: true, signal: stop.signal};
    const onPointer = ({target}: Event) => {
      const own = view.current as unknown as Node | null;
      if (!own?.contains(target as Node)) latest.current?.();
    };
    for (const type of ['pointerdown', 'wheel'])
      document.addEventListener(type, onPointer, {...options, passive: true});
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || !latest.current) return;
      // Otherwise the screen below would close too.
      event.preventDefault();
      event.stopPropagation();
      latest.current();
    };
    document.addEventListener('keydown', onKeyDown, options);
    return () => stop.abort();
  }, [view, latest]);
};
