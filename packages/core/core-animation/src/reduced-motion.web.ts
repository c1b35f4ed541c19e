const query = window.matchMedia?.('(prefers-reduced-motion: reduce)');

/** Whether the customer has turned on reduced motion. */
export const isMotionReduced = () => query?.matches ?? false;

export const useReducedMotion = isMotionReduced;
