import {type SharedValue, scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import {useState} from 'react';
import {StatusBar, type StatusBarStyle} from 'react-native';

export interface AdaptiveStatusBarProps {
  animatedValue: SharedValue<number>;
  preToggleStyle: StatusBarStyle;
  postToggleStyle: StatusBarStyle;
  toggleAt: number;
}

/** Keeps the status bar readable when the header changes during scrolling. */
export const AdaptiveStatusBar = ({
  animatedValue,
  preToggleStyle,
  postToggleStyle,
  toggleAt,
}: AdaptiveStatusBarProps) => {
  const [isPassed, setPassed] = useState(false);
  useAnimatedReaction(
    () => animatedValue.value > toggleAt,
    (next, previous) => {
      if (next !== previous) scheduleOnRN(setPassed, next);
    },
    [toggleAt],
  );
  return <StatusBar barStyle={isPassed ? postToggleStyle : preToggleStyle} />;
};
