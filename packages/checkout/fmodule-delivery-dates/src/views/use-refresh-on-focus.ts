import {useIsScreenFocused} from '@lmco/utils-views';
import {useReloadAtMidnight} from '@lmco/utils-views/views';
import {useEffect, useRef} from 'react';
import type {Msg} from '../messages';
import {makeReloadMsg} from '../messages';

/**
 * Reloads the time slots when the customer returns to this screen, because some may have passed or been
 * taken, and at midnight, when the names of all days change.
 */
export const useRefreshOnFocus = (dispatch: (message: Msg) => void): void => {
  const isFocused = useIsScreenFocused();
  const wasAway = useRef(false);
  useEffect(() => {
    if (isFocused && wasAway.current) dispatch(makeReloadMsg());
    wasAway.current = !isFocused;
  }, [isFocused, dispatch]);
  useReloadAtMidnight(() => dispatch(makeReloadMsg()));
};
