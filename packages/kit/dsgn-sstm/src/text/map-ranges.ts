import {Children, type ReactNode} from 'react';

/** Two numbers or times with a dash between them. */
const RANGE = /([\d:.,]+–[\d:.,]+)/;

const mapText = (text: string, map: (range: string, key: number) => ReactNode): ReactNode => {
  const pieces = text.split(RANGE);
  // Because of the group in the pattern, every second part is a range.
  return pieces.length === 1 ? text : pieces.map((piece, index) => (index % 2 ? map(piece, index) : piece));
};

/** Applies `map` to each range in a text. Most texts contain no range and are returned unchanged. */
export const mapRanges = (content: ReactNode, map: (range: string, key: number) => ReactNode): ReactNode => {
  if (typeof content === 'string') return content.includes('–') ? mapText(content, map) : content;
  const hasRange =
    Array.isArray(content) && content.some(piece => typeof piece === 'string' && RANGE.test(piece));
  return hasRange
    ? Children.map(content, piece => (typeof piece === 'string' ? mapText(piece, map) : piece))
    : content;
};
