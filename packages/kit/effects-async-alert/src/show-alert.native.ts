import {runWhenActive} from '@lmco/core-device';
import {Alert} from 'react-native';
import type {AlertButton, ShowAlert} from './alert.types';
import {getDismissHandler} from './dismissal';

export const showAlert: ShowAlert = (request, onPress) => {
  const {title, message, buttons, options} = request;
  // On iOS, the Escape key presses the "cancel" button. It must not press "don't save" in a question that can
  // be closed without an answer.
  const getStyle = ({style}: AlertButton) => (style === 'cancel' && options?.onDismiss ? 'default' : style);
  // Without buttons, phones add one. An empty list would leave Android's dialog without any.
  const pressable = buttons?.length
    ? buttons.map(button => ({text: button.text, style: getStyle(button), onPress: () => onPress(button)}))
    : undefined;
  // On Android, the back button, a press outside or another dialog can close this one.
  const onDismiss = getDismissHandler(request, onPress);
  // Phones drop dialogs that are requested in the background. They would never be answered.
  runWhenActive(() =>
    Alert.alert(title, message, pressable, {cancelable: onDismiss !== undefined, onDismiss}),
  );
};
