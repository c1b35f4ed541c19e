import type {MeasureRequest, TextLayout} from '@lmco/dsgn-sstm';
import {NumberFormatter} from '@lmco/utils-formatters';
import {
  type CARD_CONTENT_WITHOUT_IMAGE_HEIGHTS,
  HORIZONTAL_PRODUCT_CARD_HEIGHT,
  HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC,
  ORIGINAL_PRICE_TYPOGRAPHY,
  PRICE_FORMAT_OPTIONS,
  PRICE_GAP,
  PRICE_TYPOGRAPHY,
  TEXT_HOR_PADDING,
  TITLE_TYPOGRAPHY,
} from './measures';

type CardTexts = {readonly name: string; readonly price: number; readonly originalPrice: number};

export type ContentKey = keyof typeof CARD_CONTENT_WITHOUT_IMAGE_HEIGHTS;

const MAX_NAME_LINES = 2;

export const getWidthForTextMeasure = (cardWidth: number): number => cardWidth - 2 * TEXT_HOR_PADDING;

const withoutColor = ({color: _, ...font}: typeof TITLE_TYPOGRAPHY) => font;

/**
 * What must be measured to know the height of a card. A list measures the texts of a whole page in one batch.
 */
export const getEntityMeasureParams = (
  {name, price, originalPrice}: CardTexts,
  width: number,
): readonly [name: MeasureRequest, price: MeasureRequest, originalPrice: MeasureRequest] => {
  const write = (value: number) => NumberFormatter.format(value, PRICE_FORMAT_OPTIONS);
  return [
    {text: name, width, numberOfLines: MAX_NAME_LINES, ...withoutColor(TITLE_TYPOGRAPHY)},
    {text: write(price), ...withoutColor(PRICE_TYPOGRAPHY)},
    {text: write(originalPrice), ...withoutColor(ORIGINAL_PRICE_TYPOGRAPHY)},
  ];
};

/** The number of lines of the name, plus 2 if the prices don't fit on one line. */
export const getContentKey = (
  {price, originalPrice}: Pick<CardTexts, 'price' | 'originalPrice'>,
  [name, now, before]: readonly (TextLayout | undefined)[],
  width: number,
): ContentKey => {
  const lines = name?.lineCount === 1 ? 1 : MAX_NAME_LINES;
  const isWrapped = price !== originalPrice && (now?.width ?? 0) + (before?.width ?? 0) + PRICE_GAP > width;
  return (isWrapped ? lines + 2 : lines) as ContentKey;
};

type HorizontalCard = {
  /** Ready food, whose card is as high as its texts need. */
  readonly isRTE?: boolean;
  /** The card ends with a button that opens similar products. */
  readonly withSimilar?: boolean;
  readonly useLargeCard?: boolean;
  readonly withBadgeBarBlock?: boolean;
  readonly forceHeight?: number;
};

/** The height of a horizontal card. `undefined` if its content decides. */
export const useCardWithOptionsHeight = (card: HorizontalCard): number | undefined => {
  if (card.isRTE || card.withSimilar) return undefined;
  const isLarge = card.useLargeCard || card.withBadgeBarBlock;
  return (
    card.forceHeight || (isLarge ? HORIZONTAL_PRODUCT_CARD_HEIGHT_WITH_UGC : HORIZONTAL_PRODUCT_CARD_HEIGHT)
  );
};
