import {type IconName, IconNames, type Theme, useStyles} from '@lmco/dsgn-sstm';
import {focusInput} from '@lmco/dsgn-sstm/views';
import {useEffect, useRef, useState} from 'react';
import type {TextInput} from 'react-native';
import {t} from '../texts';
import {selectText} from './select-text';

type Options = {
  readonly isFocused: boolean;
  /** The text of the field, which is controlled from outside. */
  readonly forceValue?: string;
  readonly onOpen: () => void;
  readonly onChangeText?: (text: string) => void;
  readonly onPinPress: () => void;
};

export type InputAction = {
  readonly icon: IconName;
  readonly color: Theme['colors']['text']['textTertiary'];
  readonly label: string;
  readonly onPress: () => void;
};

export const useAddressInput = ({isFocused, forceValue, onOpen, onChangeText, onPinPress}: Options) => {
  const {theme} = useStyles();
  const color = theme.colors.text.textTertiary;
  const inputRef = useRef<TextInput>(null);
  const [hasText, setHasText] = useState(!!forceValue);
  useEffect(() => {
    if (forceValue !== undefined) setHasText(forceValue !== '');
  }, [forceValue]);
  const isPressed = useRef(false);
  // Pressing a suggestion removes the focus, but after a street the customer still has to type the number.
  useEffect(() => {
    const input = inputRef.current;
    if (!isFocused || !input) return;
    focusInput(input);
    // Most customers who press the address want to replace it. A second press moves the cursor.
    if (isPressed.current && forceValue) selectText(input, forceValue);
    isPressed.current = false;
  }, [isFocused, forceValue]);

  const handleOpen = () => {
    isPressed.current = !isFocused;
    onOpen();
  };

  const handleChangeText = (text: string) => {
    onChangeText?.(text);
    setHasText(text !== '');
  };
  const clear = () => {
    handleChangeText('');
    focusInput(inputRef.current);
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
  return {inputRef, handleOpen, handleChangeText, inputActions};
};
