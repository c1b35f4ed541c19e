import type {MeasureRequest} from '@lmco/dsgn-sstm';

type Font = Omit<MeasureRequest, 'text'>;
type MeasureWidth = (request: MeasureRequest) => Promise<{readonly width: number}>;

/**
 * The longest beginning of the text that fits. It is found by a binary search, because every attempt measures
 * a text.
 */
export const cutLine = async (
  text: string,
  maxWidth: number,
  font: Font,
  measure: MeasureWidth,
): Promise<string> => {
  const fits = async (tried: string) => (await measure({...font, text: tried})).width <= maxWidth;
  if (await fits(text)) return text;
  // Splits the text into whole characters, so that no emoji is cut in half.
  const letters = Array.from(text);
  let fitting = 0;
  let tooLong = letters.length;
  while (tooLong - fitting > 1) {
    const middle = (fitting + tooLong) >> 1;
    if (await fits(letters.slice(0, middle).join(''))) fitting = middle;
    else tooLong = middle;
  }
  return letters.slice(0, fitting).join('');
};
