import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useEffect, useMemo, useState} from 'react';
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
  const [currentTime, setCurrentTime] = useState<number>();
  useEffect(() => (isFollowing ? minutes.follow(setCurrentTime) : undefined), [isFollowing]);
  return useMemo(
    () =>
      currentTime === undefined
        ? NOTHING
        : closingSoonLabel({closingAt, minutesTillClosingSoon, currentTime}),
    [closingAt, minutesTillClosingSoon, currentTime],
  );
};
