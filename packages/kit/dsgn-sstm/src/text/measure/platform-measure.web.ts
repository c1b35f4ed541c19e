import {getFontScale} from '../scale';
import type {MeasureRequest, PlatformMeasure, TextLayout} from './text-measure.types';

let context: CanvasRenderingContext2D | null | undefined;

const getCanvasFont = ({fontFamily = 'sans-serif', fontWeight = 400, fontSize = 14}: MeasureRequest) =>
  `${fontWeight} ${fontSize}px ${fontFamily.includes('"') ? fontFamily : fontFamily.replace(/[^,]+/g, name => `"${name.trim()}"`)}`;

/** A line can break after a space, but not after a no-break space, and after a hyphen. */
const WORD_WITH_BREAK = /[^ -]*[ -]?/g;

/**
 * In points. The page renders text slightly wider than a canvas. One line too many is better than overlapping
 * texts.
 */
const WIDTH_TOLERANCE = 1;

const wrapLines = (request: MeasureRequest, measure: (text: string) => number): TextLayout => {
  const {text, width: room = Number.POSITIVE_INFINITY, numberOfLines} = request;
  const lines: number[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    for (const word of room === Number.POSITIVE_INFINITY
      ? [paragraph]
      : (paragraph.match(WORD_WITH_BREAK) ?? [])) {
      if (line && measure((line + word).trimEnd()) > room - WIDTH_TOLERANCE) {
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
    const fonts = new Set(requests.map(getCanvasFont));
    // Until the font has loaded, the canvas would measure the fallback font.
    await Promise.all([...fonts].map(font => document.fonts?.load(font).catch(() => {})));
    context ??= document.createElement('canvas').getContext('2d');
    const canvas = context;
    return requests.map(request => {
      if (!canvas) return {width: 0, lineCount: 0};
      canvas.font = getCanvasFont(request);
      const {letterSpacing = 0, allowFontScaling = true} = request;
      const scale = allowFontScaling ? getFontScale() : 1;
      return wrapLines(
        request,
        text => (canvas.measureText(text).width + letterSpacing * text.length) * scale,
      );
    });
  },
};
