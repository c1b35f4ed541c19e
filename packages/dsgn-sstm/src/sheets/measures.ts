/** Points that the header of a sheet takes. */
export const BOTTOM_SHEET_HEADER_HEIGHT = 56;
