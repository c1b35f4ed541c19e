import type {KeyboardSource} from './keyboard.types';

/** Less than this is a browser's own bar that slides in or out. */
const LOWEST_KEYBOARD = 120;

/** Browsers don't speak of a keyboard, but what it covers is missing from the part of the page that shows. */
const getHeight = (): number => {
  const visible = window.visualViewport;
  if (!visible) return 0;
  const keyboardHeight = window.innerHeight - visible.height * visible.scale;
  if (keyboardHeight < LOWEST_KEYBOARD) return 0;
  // Safari may push the page up to show the field: so much less of its lower end is covered.
  return Math.max(Math.round(keyboardHeight - visible.offsetTop), 0);
};

export const keyboard: KeyboardSource = {
  getHeight,
  watch: onChange => {
    const tell = () => onChange(getHeight());
    const visible = window.visualViewport;
    visible?.addEventListener('resize', tell);
    visible?.addEventListener('scroll', tell);
    return () => {
      visible?.removeEventListener('resize', tell);
      visible?.removeEventListener('scroll', tell);
    };
  },
};
