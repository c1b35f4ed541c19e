import {useEffect, useState} from 'react';

const PATIENCE_MS = 3000;

/** Whether the page has taken so long that the customer goes on with what its card knows. */
export const useIsLate = (isWaiting: boolean): boolean => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isLate;
};
