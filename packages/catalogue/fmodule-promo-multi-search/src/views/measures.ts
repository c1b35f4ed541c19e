/** The size that promotions' pictures are made in. */
export const IMAGE_WIDTH = 473;
export const IMAGE_HEIGHT = 250;

/** The picture spans the screen; a wide window would else show nothing but it. */
export const getImageHeight = (width: number): number =>
  (IMAGE_HEIGHT * Math.min(width, IMAGE_WIDTH)) / IMAGE_WIDTH;

/** So far the sheet lies over the picture's lower edge. */
const OVERLAP = 24;
export const FIELD_HEIGHT = 60;
export const CARD_HEIGHT = 88;
export const CARDS_HEIGHT = CARD_HEIGHT + 12;
export const CHIPS_HEIGHT = 52;

/** There the shops, with what is missing to an order, would take too much from the goods. */
const LOW_WINDOW = 740;

type Place = {
  readonly width: number;
  readonly windowHeight: number;
  readonly topInset: number;
  readonly hasChips: boolean;
  /** Without them only the picture and the field are there. */
  readonly hasShelves: boolean;
};

/** Where the parts of the header stand, and how far they go up while the list scrolls. */
export const getHeaderMeasures = ({width, windowHeight, topInset, hasChips, hasShelves}: Place) => {
  const fieldTop = getImageHeight(width) - OVERLAP;
  const shelvesTop = fieldTop + FIELD_HEIGHT;
  return {
    fieldTop,
    shelvesTop,
    height: shelvesTop + (hasShelves ? CARDS_HEIGHT + (hasChips ? CHIPS_HEIGHT : 0) : 0),
    /** Then the field stands below the phone's status bar. */
    maxOffset: fieldTop - topInset,
    /** So much of the shops goes under the field after that. */
    shelvesTravel: windowHeight < LOW_WINDOW ? CARDS_HEIGHT : 0,
  };
};
export type HeaderMeasures = ReturnType<typeof getHeaderMeasures>;

export const getHeaderHeight = (place: Place): number => getHeaderMeasures(place).height;
