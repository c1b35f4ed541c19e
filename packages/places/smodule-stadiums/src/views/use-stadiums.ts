import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useRef} from 'react';
import {getStadiumsState} from '../api';

// Nothing until the service runs: it begins after the first screen.
const isBannerWanted = createMemo(() => getStadiumsState(stateProvider)?.isShowBanner ?? false);

/** Whether the main page has the banner. It comes and goes unseen: nothing moves away from under a finger. */
export const useHasStadiumBanner = (): boolean => {
  const {state: isWanted} = useSignal(isBannerWanted);
  const isInFront = useIsScreenFocused();
  const last = useRef({isShown: isWanted, isInFront});
  if (!isInFront || !last.current.isInFront) last.current.isShown = isWanted;
  last.current.isInFront = isInFront;
  return last.current.isShown;
};
