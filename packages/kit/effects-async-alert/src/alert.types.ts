export type AlertButtonStyle = 'default' | 'cancel' | 'destructive';

export type AlertButton = {
  readonly text?: string;
  readonly style?: AlertButtonStyle;
};

export type AlertOptions = {
  /**
   * Whether a press outside the dialog, or the back button, closes it without an answer. By default, that
   * presses the "cancel" button. If there is none, the dialog stays open.
   */
  readonly cancelable?: boolean;
  /** Called when the customer closes the dialog without pressing a button. */
  readonly onDismiss?: () => void;
};

export type AlertRequest<Button extends AlertButton = AlertButton> = {
  readonly title: string;
  readonly message?: string;
  readonly buttons?: readonly Button[];
  readonly options?: AlertOptions;
};

/** Shows a dialog. A cancelable one can close without calling `onPress`. */
export type ShowAlert = <Button extends AlertButton>(
  request: AlertRequest<Button>,
  onPress: (button: Button) => void,
) => void;
