import {shallowEqual} from '@lmco/core-utils';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import type {Closing, ClosingSoonLabel} from './labels';
import {closingSoonLabel} from './labels';
import {minutes} from './minutes';

const NOTHING: ClosingSoonLabel = {};

type Options = Closing & {
  /** Doesn't update the label while the screen isn't focused. */
  readonly skipWhenBlurred?: boolean;
};

/** Returns for example "Закроется через 25 мин". The label is updated every minute. */
export const useClosingSoonLabel = ({
  closingAt,
  minutesTillClosingSoon,
  skipWhenBlurred = false,
}: Options): ClosingSoonLabel => {
  const isFocused = useIsScreenFocused();
  const isFollowing = Boolean(closingAt) && (isFocused || !skipWhenBlurred);
  // The label is there on the first render, because a line that appears later would push down the content
  // below it.
  const [label, setLabel] = useState(() =>
    isFollowing ? closingSoonLabel({closingAt, minutesTillClosingSoon, currentTime: Date.now()}) : NOTHING,
  );
  useEffect(() => {
    if (!isFollowing) return undefined;
    return minutes.follow(currentTime => {
      const now = closingSoonLabel({closingAt, minutesTillClosingSoon, currentTime});
      setLabel(before => (shallowEqual(before, now) ? before : now));
    });
  }, [isFollowing, closingAt, minutesTillClosingSoon]);
  return closingAt ? label : NOTHING;
};
