/** A further placeholder character of a mask. */
export interface Notation {
  character: string;
  /** The characters that it takes. */
  characterSet: string;
  isOptional: boolean;
}

type Slot = {literal: string} | {takes: (character: string) => boolean; isOptional: boolean};

const isDigit = (character: string) => /\d/.test(character);
const isLetter = (character: string) => /\p{L}/u.test(character);

const ownNotations: Record<string, Exclude<Slot, {literal: string}>> = {
  0: {takes: isDigit, isOptional: false},
  9: {takes: isDigit, isOptional: true},
  A: {takes: isLetter, isOptional: false},
  a: {takes: isLetter, isOptional: true},
  _: {takes: character => isDigit(character) || isLetter(character), isOptional: false},
  '-': {takes: character => isDigit(character) || isLetter(character), isOptional: true},
};

export type Mask = readonly Slot[];

/** Reads "+7 [900] [000]-[00]-[00]": characters in brackets stand for typed ones, all others are printed. */
export const readMask = (mask: string, notations: readonly Notation[] = []): Mask => {
  const slots: Slot[] = [];
  let isInBrackets = false;
  for (const character of mask) {
    if (character === '[' || character === ']') isInBrackets = character === '[';
    else if (!isInBrackets) slots.push({literal: character});
    else {
      const own = notations.find(notation => notation.character === character);
      const slot = own
        ? {takes: (typed: string) => own.characterSet.includes(typed), isOptional: own.isOptional}
        : ownNotations[character];
      if (!slot) throw new Error(`Mask ${mask} has an unknown character ${character}`);
      slots.push(slot);
    }
  }
  return slots;
};

export interface Masked {
  text: string;
  /** Only what was typed. */
  extracted: string;
  caret: number;
}

interface Options {
  caret?: number;
  /** Prints also what the mask has after the last typed character, so that nobody types a point or a dash. */
  isTailPrinted?: boolean;
}

/** Prints a text by a mask. Characters that the mask has no place for are dropped. */
export const applyMask = (mask: Mask, typed: string, options: Options = {}): Masked => {
  const {caret: typedCaret = typed.length, isTailPrinted = false} = options;
  let text = '';
  let extracted = '';
  let read = 0;
  let caret = 0;
  for (const slot of mask) {
    const isBeforeCaret = read < typedCaret;
    if ('literal' in slot) {
      if (read >= typed.length && !isTailPrinted) break;
      if (typed[read] === slot.literal) read++;
      text += slot.literal;
    } else {
      while (read < typed.length && !slot.isOptional && !slot.takes(typed[read]!)) read++;
      const character = typed[read];
      if (character === undefined) break;
      if (!slot.takes(character)) continue;
      text += character;
      extracted += character;
      read++;
    }
    // While typing, the caret also steps over what the mask prints by itself.
    if (read <= typedCaret && (isBeforeCaret || isTailPrinted)) caret = text.length;
  }
  return {text, extracted, caret};
};
