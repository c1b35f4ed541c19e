import {platformMeasure} from './platform-measure';
import type {MeasureRequest, TextLayout} from './text-measure.types';

/** A cache, because lists measure the same names and prices again and again. */
const known = new Map<string, TextLayout>();
const MOST_KNOWN = 5000;

const measureBatch = async (requests: readonly MeasureRequest[]): Promise<readonly TextLayout[]> => {
  const keys = requests.map(request => JSON.stringify(request));
  const layouts = new Map<string, TextLayout>();
  const asked = new Map<string, MeasureRequest>();
  for (const [place, key] of keys.entries()) {
    const layout = known.get(key);
    if (layout) layouts.set(key, layout);
    else asked.set(key, requests[place]!);
  }
  if (asked.size > 0) {
    const measured = await platformMeasure.measureAll([...asked.values()]);
    if (known.size > MOST_KNOWN) known.clear();
    for (const [place, key] of [...asked.keys()].entries()) {
      layouts.set(key, measured[place]!);
      known.set(key, measured[place]!);
    }
  }
  return keys.map(key => layouts.get(key)!);
};

/** Measures texts before they are rendered. */
export const TextMeasure = {
  measureBatch,
  measure: async (request: MeasureRequest): Promise<TextLayout> => (await measureBatch([request]))[0]!,
};
