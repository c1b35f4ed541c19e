import type {KeyboardSource} from './keyboard.types';

/** Less than this is a browser's own bar that slides in or out. */
const LOWEST_KEYBOARD = 120;

/** Browsers don't speak of a keyboard, but what it covers is missing from the part of the page that shows. */
const getHeight = (): number => {
  const visible = window.visualViewport;
  if (!visible) return 0;
  const covered = window.innerHeight - visible.height * visible.scale;
  return covered < LOWEST_KEYBOARD ? 0 : Math.round(covered);
};

export const keyboard: KeyboardSource = {
  getHeight,
  watch: onChange => {
    const tell = () => onChange(getHeight());
    window.visualViewport?.addEventListener('resize', tell);
    return () => window.visualViewport?.removeEventListener('resize', tell);
  },
};
