import {type SharedValue, withTiming} from '@lmco/core-animation/views';
import {isPushedAway} from '@lmco/dsgn-sstm/views';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useState} from 'react';
import {PanResponder} from 'react-native';

/** The distance in points that distinguishes a pull from a tap. */
const MIN_PULL_DISTANCE = 8;

type Options = {
  /** From 0 (lowered) to 1 (raised). */
  readonly position: SharedValue<number>;
  /** The distance between both positions in points. */
  readonly travel: number;
  /** Missing while the sheet is lowered. */
  readonly lower: (() => void) | undefined;
};

/** Returns the touch handlers for the top of a sheet. The raised sheet follows the finger down. */
export const usePullToLower = (options: Options) => {
  const latest = useAutoUpdatedRef(options);
  const [{panHandlers}] = useState(() => {
    const raiseAgain = () => {
      const {position, lower} = latest.current;
      if (lower) position.set(withTiming(1, {duration: 200}));
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => latest.current.lower !== undefined,
      onPanResponderMove: (_, {dy}) => {
        const {position, travel, lower} = latest.current;
        // The back button may have lowered the sheet during the pull.
        if (lower) position.set(1 - Math.max(0, dy) / travel);
      },
      onPanResponderRelease: (_, {dy, vy}) => {
        const {travel, lower} = latest.current;
        if (dy > MIN_PULL_DISTANCE && isPushedAway(dy, travel, vy)) lower?.();
        else raiseAgain();
      },
      onPanResponderTerminate: raiseAgain,
    });
  });
  return panHandlers;
};
