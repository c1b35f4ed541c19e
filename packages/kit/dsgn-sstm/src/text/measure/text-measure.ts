import {platformMeasure} from './platform-measure';
import type {MeasureRequest, TextLayout} from './text-measure.types';

/** A cache, because lists measure the same names and prices again and again. */
const layoutCache = new Map<string, TextLayout>();
const MAX_CACHED_LAYOUTS = 5000;

const measureBatch = async (requests: readonly MeasureRequest[]): Promise<readonly TextLayout[]> => {
  const keys = requests.map(request => JSON.stringify(request));
  const layouts = new Map<string, TextLayout>();
  const uncached = new Map<string, MeasureRequest>();
  for (const [place, key] of keys.entries()) {
    const layout = layoutCache.get(key);
    if (layout) layouts.set(key, layout);
    else uncached.set(key, requests[place]!);
  }
  if (uncached.size > 0) {
    const measured = await platformMeasure.measureAll([...uncached.values()]);
    if (layoutCache.size > MAX_CACHED_LAYOUTS) layoutCache.clear();
    for (const [place, key] of [...uncached.keys()].entries()) {
      layouts.set(key, measured[place]!);
      layoutCache.set(key, measured[place]!);
    }
  }
  return keys.map(key => layouts.get(key)!);
};

/** Measures texts before they are rendered. */
export const TextMeasure = {
  measureBatch,
  measure: async (request: MeasureRequest): Promise<TextLayout> => (await measureBatch([request]))[0]!,
};
