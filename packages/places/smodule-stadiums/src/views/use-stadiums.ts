import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {useEffect, useRef, useState} from 'react';
import {shouldShowStadiumBanner} from '../stadium';

const shouldShowBanner = createMemo(() => shouldShowStadiumBanner(stateProvider));

/**
 * Whether the main screen shows the banner. It changes only while the screen is hidden, so that nothing moves
 * under the customer's finger.
 */
export const useHasStadiumBanner = (): boolean => {
  const {state: isWanted} = useSignal(shouldShowBanner);
  const [isShown, setShown] = useState(isWanted);
  const isInFront = useRef(false);
  const latest = useRef(isWanted);
  useFocusedEffect(() => {
    isInFront.current = true;
    return () => {
      isInFront.current = false;
      setShown(latest.current);
    };
  }, []);
  useEffect(() => {
    latest.current = isWanted;
    if (!isInFront.current) setShown(isWanted);
  }, [isWanted]);
  return isShown;
};
