/** Not needed on phones: dialogs are native, and presses are ignored during a transition between screens. */
export const PressShield = () => null;
