import type {SwallowClick} from './after-drag.types';

const stop = (event: Event): void => {
  event.preventDefault();
  event.stopPropagation();
};

/** A browser reports a click where a mouse lets go, however far it was dragged. */
export const swallowClick: SwallowClick = () => {
  window.addEventListener('click', stop, {capture: true, once: true});
  setTimeout(() => window.removeEventListener('click', stop, true), 50);
};
