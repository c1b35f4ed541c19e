import type {AlertButton, AlertRequest} from './alert.types';

/**
 * Returns what closing a dialog without pressing a button does: usually the same as the "cancel" button.
 * Returns `undefined` if the dialog must be answered.
 */
export const getDismissHandler = <Button extends AlertButton>(
  {buttons, options}: AlertRequest<Button>,
  onPress: (button: Button) => void,
): (() => void) | undefined => {
  if (options?.cancelable || !buttons?.length) return () => options?.onDismiss?.();
  const cancel = buttons.find(({style}) => style === 'cancel');
  return cancel && (() => onPress(cancel));
};
