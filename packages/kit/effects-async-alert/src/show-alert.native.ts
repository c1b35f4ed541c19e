import {Alert} from 'react-native';
import type {ShowAlert} from './alert.types';

export const showAlert: ShowAlert = ({title, message, buttons, options}, onPress) => {
  const pressable = buttons?.map(button => ({
    text: button.text,
    style: button.style,
    onPress: () => onPress(button),
  }));
  Alert.alert(title, message, pressable, options);
};
