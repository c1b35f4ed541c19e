import type {KeyboardSource} from './keyboard.types';

/** Minimum height in pixels. A smaller change is the browser's own toolbar sliding in or out. */
const MIN_KEYBOARD_HEIGHT = 120;

/** Browsers don't report the keyboard, but the visible part of the page becomes smaller by its height. */
const getHeight = (): number => {
  const visible = window.visualViewport;
  if (!visible) return 0;
  const keyboardHeight = window.innerHeight - visible.height * visible.scale;
  if (keyboardHeight < MIN_KEYBOARD_HEIGHT) return 0;
  // Safari may scroll the page up to show the input field, so the keyboard covers less of its lower end.
  return Math.max(Math.round(keyboardHeight - visible.offsetTop), 0);
};

export const keyboard: KeyboardSource = {
  getHeight,
  watch: onChange => {
    const onResize = () => onChange(getHeight());
    const visible = window.visualViewport;
    visible?.addEventListener('resize', onResize);
    visible?.addEventListener('scroll', onResize);
    return () => {
      visible?.removeEventListener('resize', onResize);
      visible?.removeEventListener('scroll', onResize);
    };
  },
};
