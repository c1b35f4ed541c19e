// Customers type words in any grammatical form, with typing errors, or with the wrong keyboard layout.

export const normalize = (text: string): string => text.toLowerCase().replaceAll('ё', 'е');

/** Splits a text into words: "Молоко 3,2%" becomes "молоко" and "3,2". */
export const wordsOf = (text: string): readonly string[] =>
  (normalize(text).match(/\d+(?:[.,]\d+)?|\p{L}+\d*/gu) ?? []).map(word => word.replace('.', ','));

const ADJECTIVE_ENDING =
  /(?:ее|ие|ые|ое|ими|ыми|ей|ий|ый|ой|ем|им|ым|ом|его|ого|ему|ому|их|ых|ую|юю|ая|яя|ою|ею)$/;
const NOUN_ENDING =
  /(?:иями|ями|ами|ией|иям|ием|иях|ев|ов|ие|ье|еи|ии|ей|ой|ий|ям|ем|ам|ом|ах|ях|ию|ью|ия|ья|а|е|и|й|о|у|ы|ь|ю|я)$/;

/** Removes the ending of a word: "молоком" becomes "молок". The first vowel is always kept. */
export const withoutEnding = (word: string): string => {
  const vowel = word.search(/[аеиоуыэюя]/);
  if (vowel < 0 || vowel === word.length - 1) return word;
  const head = word.slice(0, vowel + 1);
  const tail = word.slice(vowel + 1);
  const short = tail.replace(ADJECTIVE_ENDING, '');
  return head + (short === tail ? tail.replace(NOUN_ENDING, '') : short);
};

/** Makes forms such as "огурец" and "огурцы", or "сырок" and "сырки", equal. */
export const stemOf = (word: string): string => {
  const short = withoutEnding(word);
  return short.length > 3 ? short.replace(/[ео](?=[кцн]$)/, '') : short;
};

const irregularRoots: Readonly<Record<string, string>> = {
  яиц: 'яйц',
  яичн: 'яйц',
  куриц: 'кур',
  курин: 'кур',
  свинин: 'свин',
  говяж: 'говядин',
  гречнев: 'гречк',
  гречишн: 'гречк',
  картофельн: 'картофел',
  собач: 'собак',
  кошач: 'кошк',
  пшеничн: 'пшениц',
  кофейн: 'кофе',
  детск: 'дет',
};

/** Returns the root of a word: "клубничный" comes from "клубника". */
export const rootOf = (word: string): string => {
  const short = withoutEnding(word);
  const known = irregularRoots[short];
  if (known) return known;
  const root = short
    .replace(/чн$/, 'к')
    .replace(/(?<=[^аеиоуыэюя])н$/, '')
    .replace(/(?<=.{3})[ое]в$/, '');
  return stemOf(root.length > 2 ? root : short);
};

const LATIN = "`qwertyuiop[]asdfghjkl;'zxcvbnm,.";
const CYRILLIC = 'ёйцукенгшщзхъфывапролджэячсмитьбю';

/** Converts text typed with the English keyboard layout to Russian: "vjkjrj" becomes "молоко". */
export const inRussianLayout = (text: string): string =>
  Array.from(text.toLowerCase(), letter => CYRILLIC[LATIN.indexOf(letter)] ?? letter).join('');

/**
 * Returns the number of wrong, missing, added or swapped letters, or `undefined` if it is larger than `most`.
 */
export const countTypos = (one: string, other: string, most: number): number | undefined => {
  if (Math.abs(one.length - other.length) > most) return undefined;
  let before: number[] = [];
  let last = Array.from({length: other.length + 1}, (_, index) => index);
  for (let row = 1; row <= one.length; row++) {
    const line = [row];
    for (let column = 1; column <= other.length; column++) {
      const isSame = one[row - 1] === other[column - 1];
      let typos = Math.min(last[column]! + 1, line[column - 1]! + 1, last[column - 1]! + (isSame ? 0 : 1));
      if (row > 1 && column > 1 && one[row - 1] === other[column - 2] && one[row - 2] === other[column - 1]) {
        typos = Math.min(typos, before[column - 2]! + 1);
      }
      line.push(typos);
    }
    if (Math.min(...line) > most) return undefined;
    before = last;
    last = line;
  }
  const typos = last[other.length]!;
  return typos <= most ? typos : undefined;
};
