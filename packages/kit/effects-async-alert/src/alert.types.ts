export type AlertButtonStyle = 'default' | 'cancel' | 'destructive';

export type AlertButton = {
  readonly text?: string;
  readonly style?: AlertButtonStyle;
};

export type AlertOptions = {
  /** Whether a touch beside the dialog, or the back button, closes it. */
  readonly cancelable?: boolean;
  /** Called when it has been closed so. */
  readonly onDismiss?: () => void;
};

export type AlertRequest<Button extends AlertButton = AlertButton> = {
  readonly title: string;
  readonly message?: string;
  readonly buttons?: readonly Button[];
  readonly options?: AlertOptions;
};

/** Shows a dialog. A dialog that is closed without a press tells nothing. */
export type ShowAlert = <Button extends AlertButton>(
  request: AlertRequest<Button>,
  onPress: (button: Button) => void,
) => void;
