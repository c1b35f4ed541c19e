import {useAnimatedReaction} from '@lmco/core-animation/views';
import {useRef} from 'react';
import {TextInput} from 'react-native';
import type {RateTextView} from './rate-text.types';

export const RateText: RateTextView = ({rate, style}) => {
  const field = useRef<TextInput>(null);
  useAnimatedReaction(
    () => rate.get(),
    shown => {
      const input = field.current as unknown as HTMLInputElement | null;
      if (input) input.value = `JS: ${shown ?? 'N/A'} `;
    },
  );
  return <TextInput ref={field} editable={false} tabIndex={-1} style={style} />;
};
