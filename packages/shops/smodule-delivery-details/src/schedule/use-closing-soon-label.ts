import {shallowEqual} from '@lmco/core-utils';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import type {Closing, ClosingSoonLabel} from './labels';
import {closingSoonLabel} from './labels';
import {minutes} from './minutes';

const NO_LABEL: ClosingSoonLabel = {};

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
  const mustUpdate = Boolean(closingAt) && (isFocused || !skipWhenBlurred);
  // The label is there on the first render, because a line that appears later would push down the content
  // below it.
  const [label, setLabel] = useState(() =>
    mustUpdate ? closingSoonLabel({closingAt, minutesTillClosingSoon, currentTime: Date.now()}) : NO_LABEL,
  );
  useEffect(() => {
    if (!mustUpdate) return undefined;
    return minutes.subscribe(currentTime => {
      const newLabel = closingSoonLabel({closingAt, minutesTillClosingSoon, currentTime});
      setLabel(previousLabel => (shallowEqual(previousLabel, newLabel) ? previousLabel : newLabel));
    });
  }, [mustUpdate, closingAt, minutesTillClosingSoon]);
  return closingAt ? label : NO_LABEL;
};
