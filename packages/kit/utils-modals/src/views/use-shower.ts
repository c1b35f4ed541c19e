import {useEffect, useMemo, useRef, useState} from 'react';

const CLOSING_MS = 500;

/**
 * Keeps a modal mounted during its closing animation. Both functions are stable, and call the callbacks of
 * the first render.
 */
export const useShower = (isInitiallyShown: unknown, onShown?: () => void, onHiding?: () => void) => {
  const [isVisible, setVisible] = useState(Boolean(isInitiallyShown));
  const first = useRef({onShown, onHiding});
  const functions = useMemo(() => {
    let hiding: ReturnType<typeof setTimeout> | undefined;
    let showing: ReturnType<typeof setTimeout> | undefined;
    const stop = () => {
      clearTimeout(hiding);
      clearTimeout(showing);
    };
    return {
      stop,
      show: () => {
        stop();
        setVisible(true);
        // The component must be mounted before it can animate in.
        showing = setTimeout(() => first.current.onShown?.(), 1);
      },
      hide: () => {
        stop();
        first.current.onHiding?.();
        hiding = setTimeout(() => setVisible(false), CLOSING_MS);
      },
    };
  }, []);
  useEffect(() => functions.stop, [functions]);
  return [isVisible, functions.show, functions.hide] as const;
};
