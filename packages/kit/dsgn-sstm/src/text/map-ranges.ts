import {Children, type ReactNode} from 'react';

/** Two numbers or hours with a dash between them. */
const RANGE = /([\d:.,]+–[\d:.,]+)/;

const mapText = (text: string, map: (range: string, key: number) => ReactNode): ReactNode => {
  const pieces = text.split(RANGE);
  // Every second piece is a range.
  return pieces.length === 1 ? text : pieces.map((piece, index) => (index % 2 ? map(piece, index) : piece));
};

/** Nearly all texts have none: they stay as they are. */
export const mapRanges = (content: ReactNode, map: (range: string, key: number) => ReactNode): ReactNode => {
  if (typeof content === 'string') return content.includes('–') ? mapText(content, map) : content;
  const hasRange =
    Array.isArray(content) && content.some(piece => typeof piece === 'string' && RANGE.test(piece));
  return hasRange
    ? Children.map(content, piece => (typeof piece === 'string' ? mapText(piece, map) : piece))
    : content;
};
