import {debounce} from '@lmco/core-utils';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useCallback, useEffect, useMemo} from 'react';
import type {ViewabilityConfig, ViewToken} from 'react-native';
import type {SeenChips} from '../messages';

/** A chip counts as seen when it is fully visible. */
export const FULLY_VISIBLE: ViewabilityConfig = {minimumViewTime: 100, itemVisiblePercentThreshold: 100};

type Item = {readonly type: string; readonly props: object};

/** Returns a callback that reports newly visible chips to the module. */
export const useSeenChips = <Msg>(dispatch: (message: Msg) => void, make: (chips: SeenChips) => Msg) => {
  const latest = useAutoUpdatedRef(dispatch);
  return useCallback(
    ({changed}: {readonly changed: readonly ViewToken<Item>[]}) => {
      const chips = changed.flatMap(({isViewable, key, item}) =>
        isViewable && 'text' in item.props ? [{key, title: String(item.props.text)}] : [],
      );
      if (chips.length > 0) latest.current(make(chips));
    },
    [latest, make],
  );
};

/** Several quick presses on a category count as one change. In milliseconds. */
const DOUBLE_PRESS_DEBOUNCE_WAIT = 170;

/** Returns a function that sends only the last of several quick changes. */
export const useDebounced = <Data, Msg>(
  dispatch: (message: Msg) => void,
  make: (data: Data) => Msg,
): ((data: Data) => void) => {
  const change = useMemo(
    () => debounce((data: Data) => dispatch(make(data)), DOUBLE_PRESS_DEBOUNCE_WAIT),
    [dispatch, make],
  );
  useEffect(() => change.cancel, [change]);
  return change;
};
