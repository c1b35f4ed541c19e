import {Animated, useAnimatedProps} from '@lmco/core-animation/views';
import {TextInput} from 'react-native';
import type {RateTextView} from './rate-text.types';

const AnimatedText = Animated.createAnimatedComponent(TextInput);

export const RateText: RateTextView = ({rate, style}) => {
  const animatedProps = useAnimatedProps(() => {
    const text = `JS: ${rate.get() ?? 'N/A'} `;
    return {text, defaultValue: text};
  });
  return <AnimatedText animatedProps={animatedProps} editable={false} style={style} />;
};
