export const MAX_JOBS_ON_SCREEN = 8;

export const MIN_JOBS_ON_MODAL = 2;

export const MORE_BTN_JOBS_COUNT = 1;

export const MAX_ITEMS_WITHOUT_ROW_BREAK = 3;
