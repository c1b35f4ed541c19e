import type {Theme} from '@lmco/core-theme';

/** The height of a sheet's header in points. */
export const BOTTOM_SHEET_HEADER_HEIGHT = 56;

export const HANDLE_HEIGHT = 4;

/** Returns the padding above and below the handle. */
export const getHandleContainerPadding = ({paddings}: Theme) => paddings.x4;
