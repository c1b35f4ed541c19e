import {readFileSync} from 'node:fs';
import path from 'node:path';
import {type Font, parse} from 'opentype.js';
import type {Node} from './nodes';

type Style = Node['props'];

/** A part of a line in one style, or a view inside the text. */
export interface Piece {
  text: string;
  /** Its `owner` is the innermost text view that contains this part. */
  style: Style;
  width: number;
  height: number;
  view?: Node;
}

export interface Line {
  pieces: readonly Piece[];
  width: number;
  height: number;
}

/** What can't be divided between two lines. */
interface Word {
  pieces: Piece[];
  endsLine: boolean;
}

const FOLDER = path.join(__dirname, '../../../packages/kit/dsgn-sstm/assets/fonts');
export const FONTS = {
  'OVSansTorven-Regular': path.join(FOLDER, 'OVSansTorven-Regular.ttf'),
  'OVSansTorven-SemiBold': path.join(FOLDER, 'OVSansTorven-SemiBold.ttf'),
};
const DEFAULT_SIZE = 14;
const ROUNDING_ERROR = 0.01;

/** After spaces, soft hyphens, and hyphens between letters. A word joiner prevents a break. */
const BREAK = /(?<=\n)|(?<=[ \u00ad\u2009\u200b])(?![ \n\u2060])|(?<=[^\s\d][-–—])(?=[^\s\d\u2060])/u;
const INVISIBLE = /[\n\u00ad\u200b\u2060]/g;

export const fontNameOf = ({fontFamily}: Style) =>
  fontFamily in FONTS ? (fontFamily as keyof typeof FONTS) : 'OVSansTorven-Regular';

const fonts = new Map<string, Font>();
const fontOf = (style: Style) => {
  const name = fontNameOf(style);
  let font = fonts.get(name);
  if (!font) {
    const {buffer, byteOffset, byteLength} = readFileSync(FONTS[name]);
    font = parse(buffer.slice(byteOffset, byteOffset + byteLength) as ArrayBuffer);
    fonts.set(name, font);
  }
  return font;
};

/** Widths of texts in points, for letters one point high. */
const widths = new Map<string, number>();
const widthOf = (text: string, style: Style) => {
  const key = `${fontNameOf(style)} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    width = fontOf(style).getAdvanceWidth(text.replace(INVISIBLE, ''), 1);
    widths.set(key, width);
  }
  return width * sizeOf(style) + (style.letterSpacing ?? 0) * text.length;
};

export const sizeOf = ({fontSize}: Style): number => fontSize ?? DEFAULT_SIZE;

const heightOf = (style: Style): number => {
  const {ascender, descender, unitsPerEm} = fontOf(style);
  return style.lineHeight || (sizeOf(style) * (ascender - descender)) / unitsPerEm;
};

const pieceOf = (text: string, style: Style): Piece => ({
  text,
  style,
  width: widthOf(text, style),
  height: heightOf(style),
});

/** How much larger than usual a text is, because the customer has chosen large letters. */
export const textScaleOf = (
  {allowFontScaling = true, maxFontSizeMultiplier: limit}: Style,
  fontScale: number,
): number => (allowFontScaling ? Math.min(fontScale, limit >= 1 ? limit : fontScale) : 1);

const INHERITED = /^(font|letter|line|text|color|allowFontScaling|maxFontSizeMultiplier)/;

/** Texts inside others inherit their style. Sizes grow with the customer's letters. */
const inherit = (style: Style, node: Node, fontScale: number, isAndroid: boolean): Style => {
  const own = Object.entries(node.props).filter(([name, value]) => value != null && INHERITED.test(name));
  const {fontSize, lineHeight} = node.props;
  const whole: Style = {...style, ...Object.fromEntries(own), owner: node};
  const scale = textScaleOf(whole, fontScale);
  if (fontSize) whole.fontSize = fontSize * scale;
  // On Android, `maxFontSizeMultiplier` doesn't limit the line height.
  const isUnlimited = isAndroid && whole.allowFontScaling !== false;
  if (lineHeight) whole.lineHeight = lineHeight * (isUnlimited ? fontScale : scale);
  return whole;
};

export const splitText = (
  text: Node,
  fontScale: number,
  isAndroid: boolean,
  measureView: (view: Node) => {width: number; height: number} = () => ({width: 0, height: 0}),
): readonly Word[] => {
  const words: Word[] = [{pieces: [], endsLine: false}];
  const startWord = () => void words.push({pieces: [], endsLine: false});
  const add = (node: Node, style: Style) => {
    if (node.view === 'RCTRawText') {
      for (const [index, part] of String(node.props.text).split(BREAK).entries()) {
        if (index > 0 || /[ \n]$/.test(words.at(-1)!.pieces.at(-1)?.text ?? '')) startWord();
        words.at(-1)!.pieces.push(pieceOf(part, style));
        words.at(-1)!.endsLine = part.endsWith('\n');
      }
    } else if (/^RCT(Virtual)?Text$/.test(node.view)) {
      const own = inherit(style, node, fontScale, isAndroid);
      for (const child of node.children) add(child, own);
    } else {
      startWord();
      words.at(-1)!.pieces.push({text: '', style, view: node, ...measureView(node)});
    }
  };
  add(text, {});
  return words;
};

const sum = (pieces: readonly Piece[]) => pieces.reduce((total, {width}) => total + width, 0);

/** At the end of a line, spaces need no space and soft hyphens are visible. */
const trim = (pieces: readonly Piece[]): readonly Piece[] => {
  const last = pieces.at(-1);
  if (!last || last.view || !/[ \n\u00ad]$/.test(last.text)) return pieces;
  return [...pieces.slice(0, -1), pieceOf(last.text.trimEnd().replace(/\u00ad$/, '-'), last.style)];
};

const lettersOf = ({pieces, endsLine}: Word): Word[] => {
  const letters = pieces.flatMap(piece =>
    piece.view ? piece : [...piece.text].map(letter => pieceOf(letter, piece.style)),
  );
  return letters.map((letter, index) => ({
    pieces: [letter],
    endsLine: endsLine && index === letters.length - 1,
  }));
};

const joinLetters = (pieces: readonly Piece[]) => {
  const joined: Piece[] = [];
  for (const piece of pieces) {
    const last = joined.at(-1);
    if (last && !last.view && !piece.view && last.style === piece.style)
      joined[joined.length - 1] = pieceOf(last.text + piece.text, piece.style);
    else joined.push(piece);
  }
  return joined;
};

/** Fills a line with letters, and leaves space for dots at its end. */
const shorten = (words: readonly Word[], available: number): readonly Piece[] => {
  const letters = words.flatMap(lettersOf).flatMap(({pieces}) => pieces);
  const dots = pieceOf('…', letters[0]?.style ?? {});
  let left = available - dots.width;
  const end = letters.findIndex(({width}) => {
    left -= width;
    return left < 0;
  });
  return [...letters.slice(0, end === -1 ? undefined : end), dots];
};

const lineOf = (pieces: readonly Piece[]): Line => ({
  pieces: joinLetters(pieces),
  width: sum(pieces),
  height: Math.max(0, ...pieces.map(({height}) => height)),
});

/** Divides a text into lines, as phones do. The last line ends with dots if the text is longer. */
export const breakLines = (words: readonly Word[], available: number, maxLines = 0): readonly Line[] => {
  const limit = available + ROUNDING_ERROR;
  const fits = (pieces: readonly Piece[]) => sum(trim(pieces)) <= limit;
  const lines: Word[][] = [[]];
  for (const word of words) {
    const isTooLong = !fits(word.pieces);
    if (isTooLong && lines.at(-1)!.length > 0) lines.push([]);
    for (const part of isTooLong ? lettersOf(word) : [word]) {
      const line = lines.at(-1)!;
      const isFull = line.length > 0 && !fits([...line, part].flatMap(({pieces}) => pieces));
      if (isFull || line.at(-1)?.endsLine) lines.push([part]);
      else line.push(part);
    }
  }
  const isCut = maxLines > 0 && lines.length > maxLines;
  const shown = isCut ? lines.slice(0, maxLines) : lines;
  return shown.map((line, index) =>
    lineOf(
      isCut && index === maxLines - 1
        ? shorten(lines.slice(index, index + 2).flat(), limit)
        : trim(line.flatMap(({pieces}) => pieces)),
    ),
  );
};

const WIDTH_STEP = 2;

/**
 * Divides a text into lines that leave no single word on the last one, if the text asks for it. Android makes all lines
 * about equally long, iOS only moves a word down.
 */
export const breakEvenly = (
  words: readonly Word[],
  available: number,
  {numberOfLines, textBreakStrategy, lineBreakStrategyIOS}: Style,
  isAndroid: boolean,
): readonly Line[] => {
  const isWanted = isAndroid ? textBreakStrategy === 'balanced' : lineBreakStrategyIOS === 'push-out';
  let lines = breakLines(words, available);
  if (!isWanted || lines.length > (numberOfLines || lines.length))
    return breakLines(words, available, numberOfLines);
  const hasSeveralWords = ({pieces}: Line) => pieces.some(({text}) => text.trim().includes(' '));
  const widestWord = Math.max(...words.map(({pieces}) => sum(trim(pieces))));
  for (let width = available; width > widestWord; width -= WIDTH_STEP) {
    const narrower = breakLines(words, width);
    if (narrower.length > lines.length) break;
    lines = narrower;
    if (!isAndroid && hasSeveralWords(lines.at(-1)!)) break;
  }
  return lines;
};
