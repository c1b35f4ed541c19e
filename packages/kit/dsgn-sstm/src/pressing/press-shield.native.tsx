/**
 * Not needed on phones: dialogs are native, sheets ignore the second half of a double tap themselves, and
 * presses are ignored during a transition between screens.
 */
export const PressShield = () => null;
