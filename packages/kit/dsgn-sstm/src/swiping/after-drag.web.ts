import type {SwallowClick} from './after-drag.types';

const stop = (event: Event): void => {
  event.preventDefault();
  event.stopPropagation();
};

/** Browsers fire a click when the mouse button is released, even after a long drag. */
export const swallowClick: SwallowClick = () => {
  window.addEventListener('click', stop, {capture: true, once: true});
  setTimeout(() => window.removeEventListener('click', stop, true), 50);
};
