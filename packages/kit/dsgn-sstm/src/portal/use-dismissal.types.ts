/**
 * Calls `onDismiss` when the customer wants to close the top layer: with the phone's back button, or with
 * Escape.
 */
export type UseDismissal = (onDismiss: (() => void) | undefined) => void;
