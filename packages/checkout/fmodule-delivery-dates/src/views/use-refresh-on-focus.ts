import {useIsScreenFocused} from '@lmco/utils-views';
import {useMidnight} from '@lmco/utils-views/views';
import {useEffect, useRef} from 'react';
import type {Msg} from '../messages';
import {makeReloadMsg} from '../messages';

/** Hours pass and are taken while another screen lies over this one, and at midnight all days have other names. */
export const useRefreshOnFocus = (dispatch: (message: Msg) => void): void => {
  const isFocused = useIsScreenFocused();
  const wasAway = useRef(false);
  useEffect(() => {
    if (isFocused && wasAway.current) dispatch(makeReloadMsg());
    wasAway.current = !isFocused;
  }, [isFocused, dispatch]);
  useMidnight(() => dispatch(makeReloadMsg()));
};
