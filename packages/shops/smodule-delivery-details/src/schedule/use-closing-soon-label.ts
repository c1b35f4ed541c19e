import {shallowEqual} from '@lmco/core-utils';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import type {Closing, ClosingSoonLabel} from './labels';
import {closingSoonLabel} from './labels';
import {minutes} from './minutes';

const NOTHING: ClosingSoonLabel = {};

type Options = Closing & {
  /** Leaves the label as it is while another screen is in front. */
  readonly skipWhenBlurred?: boolean;
};

/** "Закроется через 25 мин", and a minute later 24. */
export const useClosingSoonLabel = ({
  closingAt,
  minutesTillClosingSoon,
  skipWhenBlurred = false,
}: Options): ClosingSoonLabel => {
  const isFocused = useIsScreenFocused();
  const isFollowing = Boolean(closingAt) && (isFocused || !skipWhenBlurred);
  // It is there from the first frame: a line that comes late would push down what stands below.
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
