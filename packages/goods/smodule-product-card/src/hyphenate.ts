const SOFT_HYPHEN = '\u00ad';

/** Before a consonant with its vowel: "энер-ге-ти-чес-кий". Fewer than three letters aren't worth a line of their own. */
const SYLLABLE = /([а-яё])(?=[бвгджзклмнпрстфхцчшщ][аеёиоуыэюя][а-яё])/giu;

const WIDE = /[А-ЯЁжмфшщыю]/gu;
const NARROW = /[гт]/gu;
const count = (word: string, letters: RegExp): number => word.match(letters)?.length ?? 0;

/** In letters of usual width. */
const measure = (word: string): number =>
  Math.max(word.length, word.length + count(word, WIDE) / 3 - count(word, NARROW) / 6);

/** Shows where words may be divided that are longer than a line of so many letters. Shorter ones stay whole. */
export const hyphenate = (text: string, lineLength: number): string =>
  text.replace(/[а-яё]+/giu, word =>
    measure(word) > lineLength
      ? word.replace(SYLLABLE, (letter, _, place: number) => (place < 2 ? letter : letter + SOFT_HYPHEN))
      : word,
  );
