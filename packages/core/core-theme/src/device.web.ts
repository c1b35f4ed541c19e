import type {Device} from './readings.types';

/**
 * Maximum width of the app. It is wider than any phone the app is designed for. In a wider window, the app is
 * centred.
 */
export const FRAME_WIDTH = 430;

const page = document.documentElement;

// `contain` keeps fixed elements, such as modals, inside the frame too. The backdrop of a dialog covers the
// whole window, so it needs its own width.
const frameStyles = document.createElement('style');
frameStyles.textContent = `@media (min-width: ${FRAME_WIDTH + 1}px) {
  html {background: #DCE1E5}
  body {width: ${FRAME_WIDTH}px; margin: 0 auto; position: relative; contain: layout paint}
  ::backdrop {max-width: ${FRAME_WIDTH}px; margin: 0 auto}
}`;
document.head.append(frameStyles);

/** Browsers don't report a larger text size, so it is measured on a hidden letter of a known size. */
const LETTER_SIZE = 100;
const measuredLetter = document.createElement('span');
measuredLetter.textContent = 'Ш';
measuredLetter.ariaHidden = 'true';
measuredLetter.style.cssText = `position:absolute;top:0;visibility:hidden;font-size:${LETTER_SIZE}px;line-height:1`;
document.body.append(measuredLetter);

export const device: Device = {
  // The size of the whole page, not of its visible part: that changes whenever the browser's address bar
  // slides in or out, and every component would re-render during a scroll.
  read: () => ({
    screen: {width: Math.min(page.clientWidth, FRAME_WIDTH), height: page.clientHeight},
    insets: {top: 0, bottom: 0, left: 0, right: 0},
    statusBar: {height: 0},
    pixelRatio: window.devicePixelRatio || 1,
    fontScale: Math.max(1, measuredLetter.offsetHeight / LETTER_SIZE),
  }),
  watch: onChange => {
    window.addEventListener('resize', onChange);
    if ('ResizeObserver' in window) new ResizeObserver(onChange).observe(measuredLetter);
  },
};
