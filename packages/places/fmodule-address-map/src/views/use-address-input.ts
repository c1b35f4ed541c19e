import {type IconName, IconNames, type Theme, useStyles} from '@lmco/dsgn-sstm';
import {useEffect, useRef, useState} from 'react';
import type {TextInput} from 'react-native';
import {t} from '../texts';

type Options = {
  readonly isFocused: boolean;
  /** The text of the field, which is controlled from outside. */
  readonly forceValue?: string;
  readonly onChangeText?: (text: string) => void;
  readonly onPinPress: () => void;
};

export type InputAction = {
  readonly icon: IconName;
  readonly color: Theme['colors']['text']['textTertiary'];
  readonly label: string;
  readonly onPress: () => void;
};

export const useAddressInput = ({isFocused, forceValue, onChangeText, onPinPress}: Options) => {
  const {theme} = useStyles();
  const color = theme.colors.text.textTertiary;
  const inputRef = useRef<TextInput>(null);
  const [hasText, setHasText] = useState(!!forceValue);
  useEffect(() => {
    if (forceValue !== undefined) setHasText(forceValue !== '');
  }, [forceValue]);
  // Pressing a suggestion removes the focus, but after a street the customer still has to type the number.
  useEffect(() => {
    if (isFocused) inputRef.current?.focus();
    void forceValue;
  }, [isFocused, forceValue]);

  const handleChangeText = (text: string) => {
    onChangeText?.(text);
    setHasText(text !== '');
  };
  const clear = () => {
    handleChangeText('');
    inputRef.current?.focus();
  };
  const clearAction = {
    icon: IconNames.notificationCrossRound24,
    color,
    label: t('accessibility.clear'),
    onPress: clear,
  };
  const pinAction = {icon: IconNames.deliveryPin24, color, label: t('showOnMap'), onPress: onPinPress};
  const inputActions: readonly InputAction[] = isFocused
    ? [...(hasText ? [clearAction] : []), pinAction]
    : [];
  return {inputRef, handleChangeText, inputActions};
};
