export const PROGRESS_MIN = 0;
export const PROGRESS_MAX = 100;
export const PROGRESS_NEARLY_DONE = 90;

export const progressUtil = {
  sanitize: (value: number): number => Math.min(Math.max(value, PROGRESS_MIN), PROGRESS_MAX),
};
