import {constants, getFontScale, type MeasureRequest, typography} from '@lmco/dsgn-sstm';

/** Size of the picture in a row. */
export const SNIPPET_IMAGE_SIZE = 56;
export const NEW_SNIPPET_SPACE_SEPARATOR_HEIGHT = 16;

const HORIZONTAL_OFFSET = 16;
const HORIZONTAL_OFFSETS_AMOUNT = 2;
const TOTAL_OFFSET = HORIZONTAL_OFFSET * HORIZONTAL_OFFSETS_AMOUNT;
const IMAGE_GAP = 12;

/** Two lines, or three with a large system font, because two would show only half of the name. */
export const getNameLines = (): number => (getFontScale() > 1.15 ? 3 : 2);

type SnippetRows = {
  readonly isPrescriptionDrug: boolean;
  readonly hasProductComposition: boolean;
  readonly hasRowWithActionsAndPrice: boolean;
  readonly isLastPickupItemInStock: boolean;
};

/** The height of a cart row without its measured texts. */
export const getSnippetSize = (rows: SnippetRows): number =>
  (rows.hasProductComposition ? 18 : 16) +
  (rows.isPrescriptionDrug ? 22 : 0) +
  (rows.hasRowWithActionsAndPrice ? 38 : 0) +
  (rows.isLastPickupItemInStock ? 16 : 0);

type SnippetTexts = {
  readonly productName: string;
  readonly isPickupItem: boolean;
  readonly productComposition?: string | undefined;
};

const {color: _, ...font} = typography.BodyM;
const {color: __, ...quietFont} = typography.BodyS;

/** The texts of a cart row for `TextMeasure`: the name, and the grey text below it. */
export const getSnippetMeasureSpecs = (texts: SnippetTexts): readonly MeasureRequest[] => {
  const {productName, isPickupItem, productComposition} = texts;
  const width =
    constants.windowWidth - TOTAL_OFFSET - IMAGE_GAP - SNIPPET_IMAGE_SIZE - (isPickupItem ? TOTAL_OFFSET : 0);
  return [
    {text: productName, width, ...font, numberOfLines: getNameLines()},
    ...(productComposition ? [{text: productComposition, width, ...quietFont}] : []),
  ];
};
