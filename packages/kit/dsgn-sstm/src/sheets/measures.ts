import type {Theme} from '@lmco/core-theme';

/** Points that the header of a sheet takes. */
export const BOTTOM_SHEET_HEADER_HEIGHT = 56;

export const HANDLE_HEIGHT = 4;

/** The room above and below the bar by which a sheet is pulled. */
export const getHandleContainerPadding = ({paddings}: Theme) => paddings.x4;
