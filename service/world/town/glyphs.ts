/*
 * Draws the letters of the map's labels from font files and packs them into protobuf messages that
 * cover 256 codes each. A request goes through a cache of promises, so callers that ask for the
 * same block at the same time share one drawing. Each letter's curves become short straight sides.
 * Each pixel then gets its distance to the nearest side, with a sign that tells inside from
 * outside. Codes that the font has no letter for are left out of the block.
 */
import {readFile} from 'node:fs/promises';
import path from 'node:path';
import {type Font, type PathCommand, parse} from 'opentype.js';
import {PbfWriter} from 'pbf';
import {between, distanceBetween, edgesOf, type Line, type Spot, shareNearest} from './geometry';

/** The app's own fonts, by their names in the map's style. */
const fonts: Readonly<Record<string, string>> = {
  'Torven Regular': 'OVSansTorven-Regular.ttf',
  'Torven SemiBold': 'OVSansTorven-SemiBold.ttf',
};
const FOLDER = path.join(__dirname, '../../../packages/kit/dsgn-sstm/assets/fonts');

// Maps expect letters 24 points high, in which each pixel contains the distance to the edge of the letter.
const SIZE = 24;
/**
 * Extra pixels on each side of a letter, so that the distance can fade out beyond the outline. The
 * bitmap contains them, but the `width` and `height` of a letter don't.
 */
const BORDER = 3;
const REACH = 8;
/**
 * Together with `REACH`, this turns distances into bytes: the edge itself gives 255 * 0.75,
 * rounded to 191, 2 pixels inside gives 255, and 6 or more pixels outside give 0.
 */
const EDGE = 0.25;
const ASCENT = 25;
const RANGE = 256;

const CURVE_STEPS = 6;

/** Returns the outlines of a letter, with curves as short segments. */
const outlinesOf = (commands: readonly PathCommand[]): Line[] => {
  const outlines: Spot[][] = [];
  let pen: Spot = [0, 0];
  for (const command of commands) {
    // `edgesOf` joins the last spot of an outline to its first one, so closing commands add
    // nothing.
    if (command.type === 'Z') continue;
    const end: Spot = [command.x, command.y];
    if (command.type === 'M') outlines.push([end]);
    else {
      const outline = outlines.at(-1)!;
      const first: Spot = 'x1' in command ? [command.x1, command.y1] : end;
      const second: Spot = 'x2' in command ? [command.x2, command.y2] : first;
      const steps = command.type === 'L' ? 1 : CURVE_STEPS;
      for (let step = 1; step <= steps; step++) {
        const t = step / steps;
        // Interpolating repeatedly between the control points gives the point of the curve at `t`.
        // A straight line has a single step and just adds its end.
        const [a, b, c] = [between(pen, first, t), between(first, second, t), between(second, end, t)];
        outline.push(
          command.type === 'C'
            ? between(between(a, b, t), between(b, c, t), t)
            : command.type === 'Q'
              ? between(a, between(first, end, t), t)
              : end,
        );
      }
    }
    pen = end;
  }
  return outlines;
};

/**
 * Returns how many times the outlines go around a point. 0 means outside. This also works where parts of a
 * letter overlap.
 */
const turnsAround = ([x, y]: Spot, sides: readonly (readonly [Spot, Spot])[]) =>
  sides.reduce((turns, [[ax, ay], [bx, by]]) => {
    // Counts the sides to the right of the point, +1 or -1 by their direction. The first
    // comparison also skips horizontal sides, for which the division would be by zero.
    if (ay > y === by > y || x >= ((bx - ax) * (y - ay)) / (by - ay) + ax) return turns;
    return turns + (by > ay ? 1 : -1);
  }, 0);

interface Letter {
  code: number;
  bitmap: Uint8Array;
  width: number;
  height: number;
  left: number;
  top: number;
  advance: number;
}

const drawLetter = (font: Font, code: number): Letter | undefined => {
  const glyph = font.charToGlyph(String.fromCharCode(code));
  if (glyph.index === 0) return undefined;
  const advance = Math.round(((glyph.advanceWidth ?? 0) * SIZE) / font.unitsPerEm);
  const outline = glyph.getPath(0, 0, SIZE);
  const sides = outlinesOf(outline.commands).flatMap(edgesOf);
  // A space has no outline, but its advance is still needed to keep words apart.
  if (sides.length === 0) {
    return {code, bitmap: new Uint8Array(), width: 0, height: 0, left: 0, top: 0, advance};
  }
  const box = outline.getBoundingBox();
  const [left, top] = [Math.floor(box.x1), Math.floor(box.y1)];
  const [width, height] = [Math.ceil(box.x2) - left, Math.ceil(box.y2) - top];
  const across = width + 2 * BORDER;
  const bitmap = new Uint8Array(across * (height + 2 * BORDER));
  bitmap.forEach((_, i) => {
    // Distances are measured from the centre of a pixel, hence the 0.5.
    const spot: Spot = [left - BORDER + (i % across) + 0.5, top - BORDER + Math.floor(i / across) + 0.5];
    let metres = Number.POSITIVE_INFINITY;
    for (const [a, b] of sides)
      metres = Math.min(metres, distanceBetween(spot, between(a, b, shareNearest(spot, a, b))));
    const outside = turnsAround(spot, sides) === 0 ? metres : -metres;
    bitmap[i] = Math.min(Math.max(Math.round(255 * (1 - outside / REACH - EDGE)), 0), 255);
  });
  // Here y grows downwards from the baseline, so a letter whose box starts at -17 gets `top` 17 -
  // 25 = -8.
  return {code, bitmap, width, height, left, top: -top - ASCENT, advance};
};

const pack = (name: string, start: number, letters: readonly Letter[]): Buffer => {
  const file = new PbfWriter();
  file.writeMessage(
    1,
    (_, stack) => {
      stack.writeStringField(1, name);
      stack.writeStringField(2, `${start}-${start + RANGE - 1}`);
      for (const letter of letters) {
        stack.writeMessage(
          3,
          ({code, bitmap, width, height, left, top, advance}: Letter, out) => {
            out.writeVarintField(1, code);
            if (bitmap.length > 0) out.writeBytesField(2, bitmap);
            out.writeVarintField(3, width);
            out.writeVarintField(4, height);
            out.writeSVarintField(5, left);
            out.writeSVarintField(6, top);
            out.writeVarintField(7, advance);
          },
          letter,
        );
      }
    },
    undefined,
  );
  return Buffer.from(file.finish());
};

const drawn = new Map<string, Promise<Buffer>>();

/**
 * Draws 256 letters of a font in the format of maps, starting with the code `start`. Returns `undefined` for
 * an unknown font.
 */
export const drawGlyphs = (name: string, start: number): Promise<Buffer> | undefined => {
  const file = Object.hasOwn(fonts, name) ? fonts[name] : undefined;
  if (file === undefined || start % RANGE !== 0 || start < 0 || start >= 65_536) return undefined;
  const key = `${name} ${start}`;
  let glyphs = drawn.get(key);
  if (!glyphs) {
    glyphs = readFile(path.join(FOLDER, file)).then(bytes => {
      // A buffer can be a view into a larger block of memory, so exactly the file's bytes are
      // copied out for the parser.
      const font = parse(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
      const letters = Array.from({length: RANGE}, (_, i) => drawLetter(font, start + i));
      return pack(
        name,
        start,
        letters.filter(letter => letter !== undefined),
      );
    });
    drawn.set(key, glyphs);
  }
  return glyphs;
};
