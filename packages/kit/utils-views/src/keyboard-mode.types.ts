/** How Android's window reacts to the keyboard: it moves up ("pan") or becomes smaller ("resize"). */
export type SetKeyboardMode = (mode: 'pan' | 'resize') => void;
