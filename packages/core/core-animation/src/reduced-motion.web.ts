const query = window.matchMedia?.('(prefers-reduced-motion: reduce)');

/** Whether the person asks for less motion. */
export const isStill = () => query?.matches ?? false;

export const useReducedMotion = isStill;
