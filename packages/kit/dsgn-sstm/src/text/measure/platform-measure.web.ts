import {getFontScale} from '../scale';
import type {MeasureRequest, PlatformMeasure, TextLayout} from './text-measure.types';

let context: CanvasRenderingContext2D | null | undefined;

const fontOf = ({fontFamily = 'sans-serif', fontWeight = 400, fontSize = 14}: MeasureRequest) =>
  `${fontWeight} ${fontSize}px ${fontFamily.includes('"') ? fontFamily : fontFamily.replace(/[^,]+/g, name => `"${name.trim()}"`)}`;

/** Where a line may break: after a blank that isn't a fixed one, and after a hyphen. */
const WORDS = /[^ -]*[ -]?/g;

/** The page sets the same letters a little wider than a canvas: better a line too many than texts over each other. */
const DOUBT = 1;

const layOut = (request: MeasureRequest, measure: (text: string) => number): TextLayout => {
  const {text, width: room = Number.POSITIVE_INFINITY, numberOfLines} = request;
  const lines: number[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    for (const word of room === Number.POSITIVE_INFINITY ? [paragraph] : (paragraph.match(WORDS) ?? [])) {
      if (line && measure((line + word).trimEnd()) > room - DOUBT) {
        lines.push(measure(line.trimEnd()));
        line = '';
      }
      line += word;
    }
    lines.push(measure(line.trimEnd()));
  }
  return {
    width: Math.min(Math.max(...lines), room),
    lineCount: Math.min(lines.length, numberOfLines || lines.length),
  };
};

export const platformMeasure: PlatformMeasure = {
  measureAll: async requests => {
    const fonts = new Set(requests.map(fontOf));
    // Before it has arrived, the widths are those of another font.
    await Promise.all([...fonts].map(font => document.fonts?.load(font).catch(() => {})));
    context ??= document.createElement('canvas').getContext('2d');
    const canvas = context;
    return requests.map(request => {
      if (!canvas) return {width: 0, lineCount: 0};
      canvas.font = fontOf(request);
      const {letterSpacing = 0, allowFontScaling = true} = request;
      const scale = allowFontScaling ? getFontScale() : 1;
      return layOut(request, text => (canvas.measureText(text).width + letterSpacing * text.length) * scale);
    });
  },
};
