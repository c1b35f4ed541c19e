const SOFT_HYPHEN = '\u00ad';

/** Before a consonant with its vowel: "энер-ге-ти-чес-кий". Fewer than three letters aren't worth a line of their own. */
const SYLLABLE = /([а-яё])(?=[бвгджзклмнпрстфхцчшщ][аеёиоуыэюя][а-яё])/giu;

/** Shows where words may be divided that have more letters than fit a line. Shorter ones stay whole. */
export const hyphenate = (text: string, lineLength: number): string =>
  text.replace(/[а-яё]+/giu, word =>
    word.length > lineLength
      ? word.replace(SYLLABLE, (letter, _, place: number) => (place < 2 ? letter : letter + SOFT_HYPHEN))
      : word,
  );
