import {Easing} from '@lmco/core-animation/views';

/** In points, without the bottom inset of the phone. */
export const MODAL_HEIGHT = 126;

export const MODAL_CONFIG = {duration: 250, easing: Easing.linear};
export const CONTENT_CONFIG = {duration: 150, easing: Easing.linear};
export const TITLES_CONFIG = {duration: 400, easing: Easing.in(Easing.quad)};
export const CHECKMARK_CONFIG = {duration: 600, easing: Easing.out(Easing.cubic)};
/** By then the check mark has grown and the customer has read the text. */
export const SUCCESS_READ_MS = 1200;

/** Most orders are placed within a minute, so the progress bar takes that long. */
export const PROGRESS_BAR_PROCESSING_CONFIG = {duration: 60_000, easing: Easing.linear};
export const FINISH_DURATION_AFTER_EARLIER_PROCESSING_END = 400;
export const FINISH_DURATION_AFTER_ONE_MINUTE_PROCESSING = 1;

export const DISPLAY_TITLE_TIMEOUT = 3000;
export const CHECKMARK_MAX_SIZE = 40;
export const CHECKMARK_SCALE_RATIO = 0.4;

export const INIT_TIMER_COUNT = 0;
export const SECONDS_IN_MINUTE = 60;
export const MS_IN_SECOND = 1000;
export const TIME_DIGITS = 2;
