export type AlertButtonStyle = 'default' | 'cancel' | 'destructive';

export type AlertButton = {
  readonly text?: string;
  readonly style?: AlertButtonStyle;
};

export type AlertOptions = {
  /** Whether a press outside the dialog, or the back button, closes it. */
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

/** Shows a dialog. `onPress` isn't called if the customer closes it without pressing a button. */
export type ShowAlert = <Button extends AlertButton>(
  request: AlertRequest<Button>,
  onPress: (button: Button) => void,
) => void;
