/** Hears the wish to close what lies on top: the phone's back button, or Escape on a keyboard. */
export type UseDismissal = (onDismiss: (() => void) | undefined) => void;
