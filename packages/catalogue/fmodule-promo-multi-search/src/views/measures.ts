/** Size of the promotions' original pictures. */
export const IMAGE_WIDTH = 473;
export const IMAGE_HEIGHT = 250;

/** Returns the height of the picture. It is limited, otherwise the picture would fill a wide window. */
export const getImageHeight = (width: number): number =>
  (IMAGE_HEIGHT * Math.min(width, IMAGE_WIDTH)) / IMAGE_WIDTH;

/** Height of the picture's lower part that is covered by the white card. */
const PICTURE_OVERLAP = 24;
export const FIELD_HEIGHT = 60;
export const CARD_HEIGHT = 88;
export const CARDS_HEIGHT = CARD_HEIGHT + 12;
export const CHIPS_HEIGHT = 52;

/** In lower windows, the list of stores would leave too little room for the products. */
const LOW_WINDOW_HEIGHT = 740;

type HeaderParams = {
  readonly width: number;
  readonly windowHeight: number;
  readonly topInset: number;
  readonly hasChips: boolean;
  /**
   * Whether the header has the stores and the chips. Otherwise it only has the picture and the search field.
   */
  readonly hasShelves: boolean;
};

/** Returns the positions of the header's parts, and how far they move up while the list scrolls. */
export const getHeaderMeasures = ({width, windowHeight, topInset, hasChips, hasShelves}: HeaderParams) => {
  const fieldTop = getImageHeight(width) - PICTURE_OVERLAP;
  const shelvesTop = fieldTop + FIELD_HEIGHT;
  return {
    fieldTop,
    shelvesTop,
    height: shelvesTop + (hasShelves ? CARDS_HEIGHT + (hasChips ? CHIPS_HEIGHT : 0) : 0),
    /** At this offset, the search field is right below the phone's status bar. */
    maxOffset: fieldTop - topInset,
    /** How far the stores then continue to move, behind the search field. */
    shelvesTravel: windowHeight < LOW_WINDOW_HEIGHT ? CARDS_HEIGHT : 0,
  };
};
export type HeaderMeasures = ReturnType<typeof getHeaderMeasures>;

export const getHeaderHeight = (place: HeaderParams): number => getHeaderMeasures(place).height;
