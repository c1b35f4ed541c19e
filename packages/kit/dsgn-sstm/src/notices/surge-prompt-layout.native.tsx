import {useMemo} from 'react';
import Animated, {FadeInDown, FadeInUp, FadeOutDown, FadeOutUp} from 'react-native-reanimated';
import {SURGE_PROMPT_ANIMATION_DURATION, type SurgePromptLayoutProps} from './surge-prompt-layout.types';

/** Reanimated's `FadeInDown` starts below and moves up. */
const getSurgePromptLayoutAnimationByDirection = (direction: SurgePromptLayoutProps['direction']) => {
  const [entering, exiting] = direction === 'up' ? [FadeInDown, FadeOutUp] : [FadeInUp, FadeOutDown];
  return {
    entering: entering.duration(SURGE_PROMPT_ANIMATION_DURATION),
    exiting: exiting.duration(SURGE_PROMPT_ANIMATION_DURATION),
  };
};

export const AnimatedSurgePromptLayout = ({direction, children}: SurgePromptLayoutProps) => {
  const animation = useMemo(() => getSurgePromptLayoutAnimationByDirection(direction), [direction]);
  return <Animated.View {...animation}>{children}</Animated.View>;
};
