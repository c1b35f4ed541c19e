import {readFileSync} from 'node:fs';
import path from 'node:path';
import {deprecatedTypography, typography} from '@lmco/core-theme';
import {parse} from 'opentype.js';
import {expect, it} from 'vitest';

const FOLDER = path.join(__dirname, '../../assets/fonts');

const readFont = (name: string) => {
  const {buffer, byteOffset, byteLength} = readFileSync(path.join(FOLDER, `${name}.ttf`));
  const font = parse(buffer.slice(byteOffset, byteOffset + byteLength) as ArrayBuffer);
  const edgesOf = (letter: string) => font.charToGlyph(letter).getBoundingBox();
  return {
    ascender: font.ascender / font.unitsPerEm,
    descender: -font.descender / font.unitsPerEm,
    top: Math.max(...[...'ЁЙ'].map(letter => edgesOf(letter).y2)) / font.unitsPerEm,
    bottom: -Math.min(...[...'ЦЩру'].map(letter => edgesOf(letter).y1)) / font.unitsPerEm,
  };
};

const fonts = {
  'OVSansTorven-Regular': readFont('OVSansTorven-Regular'),
  'OVSansTorven-SemiBold': readFont('OVSansTorven-SemiBold'),
};

/** Returns the distance from the top of a text to its first baseline on iPhones, as React Native sets it. */
const getBaseline = (lineHeight: number, ascender: number, descender: number) =>
  // iOS puts the letters at the bottom of the line. React Native centres them only in lines that are high enough.
  lineHeight < ascender + descender ? lineHeight - descender : (lineHeight + ascender - descender) / 2;

const styles = Object.entries({...deprecatedTypography, ...typography});

it.each(styles)('%s leaves enough space for the tops of "Й" and "Ё" on iPhones', (_, style) => {
  const {fontFamily, fontSize, lineHeight} = style;
  const font = fonts[fontFamily.split(',')[0] as keyof typeof fonts];
  const baseline = getBaseline(lineHeight, font.ascender * fontSize, font.descender * fontSize);
  expect(baseline).toBeGreaterThanOrEqual(font.top * fontSize);
  expect(lineHeight - baseline).toBeGreaterThanOrEqual(font.bottom * fontSize);
});
