import type {Device} from './readings.types';

/** Wider than any phone the app is drawn for; past it, the app stands in the middle of the window. */
export const FRAME_WIDTH = 430;

const page = document.documentElement;

// `contain` keeps fixed layers, such as modal views, inside the frame too. The shade behind a dialog lies over everything:
// it needs a width of its own.
const frame = document.createElement('style');
frame.textContent = `@media (min-width: ${FRAME_WIDTH + 1}px) {
  html {background: #DCE1E5}
  body {width: ${FRAME_WIDTH}px; margin: 0 auto; position: relative; contain: layout paint}
  ::backdrop {max-width: ${FRAME_WIDTH}px; margin: 0 auto}
}`;
document.head.append(frame);

/** Browsers enlarge letters without telling: one of a known size tells it. */
const LETTER = 100;
const letter = document.createElement('span');
letter.textContent = 'Ш';
letter.ariaHidden = 'true';
letter.style.cssText = `position:absolute;top:0;visibility:hidden;font-size:${LETTER}px;line-height:1`;
document.body.append(letter);

export const device: Device = {
  // The page's own size, not that of the visible part: that one changes whenever the browser's address bar
  // slides, and every view would be drawn anew in the middle of a scroll.
  read: () => ({
    screen: {width: Math.min(page.clientWidth, FRAME_WIDTH), height: page.clientHeight},
    insets: {top: 0, bottom: 0, left: 0, right: 0},
    statusBar: {height: 0},
    pixelRatio: window.devicePixelRatio || 1,
    fontScale: Math.max(1, letter.offsetHeight / LETTER),
  }),
  watch: onChange => {
    window.addEventListener('resize', onChange);
    if ('ResizeObserver' in window) new ResizeObserver(onChange).observe(letter);
  },
};
