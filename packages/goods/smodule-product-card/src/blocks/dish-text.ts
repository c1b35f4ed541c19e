import type {MeasureRequest, TextLayout} from '@lmco/dsgn-sstm';
import {lowerFirst} from '@lmco/utils-formatters';
import {tDish as t} from '../texts';

/** A paragraph, with a bold label at its beginning if it has one. */
export type DishPart = {readonly label: string; readonly text: string};

/** A label is only needed to tell the composition from the description. */
export const getDishParts = (description: string, composition: string): readonly DishPart[] => {
  if (!composition) return description ? [{label: '', text: description}] : [];
  const parts = [{label: t('composition'), text: ` ${lowerFirst(composition)}`}];
  return description ? [{label: t('description'), text: ` ${lowerFirst(description)}`}, ...parts] : parts;
};

/** The first `length` characters of the paragraphs. */
export const cutParts = (parts: readonly DishPart[], length: number): readonly DishPart[] => {
  let left = length;
  const take = (text: string) => {
    const taken = text.slice(0, Math.max(left, 0));
    left -= text.length;
    return taken;
  };
  return parts.map(({label, text}) => ({label: take(label), text: take(text)}));
};

type MeasureLines = (request: MeasureRequest) => Promise<Pick<TextLayout, 'lineCount'>>;

/**
 * How many characters fit into this number of lines, with room for `ending` in the last one. Returns the
 * length of the text if all of it fits without `ending`.
 */
export const countFittingCharacters = async (
  text: string,
  ending: string,
  lines: number,
  font: Omit<MeasureRequest, 'text'>,
  measure: MeasureLines,
): Promise<number> => {
  const fits = async (tried: string) => (await measure({...font, text: tried})).lineCount <= lines;
  if (await fits(text)) return text.length;
  let fitting = 0;
  let tooLong = text.length;
  while (tooLong - fitting > 1) {
    const middle = (fitting + tooLong) >> 1;
    if (await fits(text.slice(0, middle) + ending)) fitting = middle;
    else tooLong = middle;
  }
  // Cuts off a space before the dots, and half an emoji.
  return text.slice(0, fitting).replace(/[\s,.;:\uD800-\uDBFF]+$/, '').length;
};
