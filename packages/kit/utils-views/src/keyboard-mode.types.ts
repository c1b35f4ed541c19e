/** What Android's window does when the keyboard comes: it moves up, or it gets lower. */
export type SetKeyboardMode = (mode: 'pan' | 'resize') => void;
