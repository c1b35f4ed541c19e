const SOFT_HYPHEN = '\u00ad';

/**
 * Matches the letter before a consonant with its vowel: "энер-ге-ти-чес-кий". Fewer than three letters aren't
 * worth a separate line.
 */
const SYLLABLE_END = /([а-яё])(?=[бвгджзклмнпрстфхцчшщ][аеёиоуыэюя][а-яё])/giu;

const WIDE_LETTERS = /[А-ЯЁжмфшщыю]/gu;
const NARROW_LETTERS = /[гт]/gu;
const count = (word: string, letters: RegExp): number => word.match(letters)?.length ?? 0;

/** The length of a word in letters of average width. */
const measure = (word: string): number =>
  Math.max(word.length, word.length + count(word, WIDE_LETTERS) / 3 - count(word, NARROW_LETTERS) / 6);

/**
 * Adds soft hyphens to words that are longer than a line of `lineLength` letters. Shorter words stay whole.
 */
export const hyphenate = (text: string, lineLength: number): string =>
  text.replace(/[а-яё]+/giu, word =>
    measure(word) > lineLength
      ? word.replace(SYLLABLE_END, (letter, _, place: number) => (place < 2 ? letter : letter + SOFT_HYPHEN))
      : word,
  );
