import {goodsInDepartment} from './assortment';
import {departments} from './goods';
import {menus} from './goods/menus';
import type {Goods} from './goods/model';
import {
  countTypos,
  inRussianLayout,
  normalize,
  rootOf,
  stemOf,
  withoutEnding,
  wordsOf,
} from './russian-words';

/** How well each product matches, by id. */
export type Scores = ReadonlyMap<number, number>;

/** Words that customers use for products with another name here. */
const otherNames: Readonly<Record<string, string>> = {
  помидор: 'томаты',
  картошка: 'картофель',
  памперсы: 'подгузники',
  газировка: 'лимонад',
  сгущенка: 'сгущённое',
  минералка: 'вода',
  селедка: 'сельдь',
  сникерс: 'батончик',
  спагетти: 'макароны',
  вермишель: 'макароны',
  колбаска: 'колбаса',
  буханка: 'хлеб',
  обезболивающее: 'ибупрофен',
  шампиньон: 'шампиньоны',
  мороженка: 'мороженое',
  чебурек: 'эчпочмак',
  роллы: 'ролл',
};

/** Words that don't affect the search. */
const IGNORED_WORDS = new Set(['в', 'во', 'с', 'со', 'и', 'из', 'на', 'для', 'к', 'от', 'по', 'за', 'или']);

const FIRST_WORD_WEIGHT = 10;
const NAME_WEIGHT = 5;
const OWN_CATEGORY_BONUS = 2;
const MAKER_WEIGHT = 2;
const CATEGORY_WEIGHT = 4;
const DEPARTMENT_WEIGHT = 2;
/** Weight of a word that only has the same root: "клубничный" for "клубника". */
const SAME_ROOT_FACTOR = 0.5;
const PREFIX_FACTOR = 0.7;

type Postings = Map<string, Map<number, number>>;

const addWeight = (postings: Postings, key: string, id: number, weight: number) => {
  let known = postings.get(key);
  if (!known) {
    known = new Map();
    postings.set(key, known);
  }
  known.set(id, Math.max(known.get(id) ?? 0, weight));
};

/** Returns a name without its maker: "молоко топлёное 4%". */
export const phraseOf = ({name, maker}: Goods): string =>
  (maker ? name.replace(` «${maker}»`, '') : name).replaceAll('\u00a0', ' ');

const allDepartments = () => [...Object.values(departments), ...Object.values(menus)];

const build = () => {
  const stems: Postings = new Map();
  const roots: Postings = new Map();
  /** Complete words, to find unfinished or misspelt ones. */
  const words: Postings = new Map();
  const shelves: Postings = new Map();

  const addWord = (word: string, id: number, weight: number) => {
    addWeight(stems, stemOf(word), id, weight);
    addWeight(roots, rootOf(word), id, weight);
    addWeight(words, word, id, weight);
  };
  for (const department of allDepartments()) {
    for (const goods of goodsInDepartment(department)) {
      const {id, maker, size} = goods;
      const category = department.categories[goods.categoryId - department.id * 100 - 1]!;
      const topics = wordsOf(category.name);
      for (const [place, word] of wordsOf(phraseOf(goods)).entries()) {
        // Condensed milk matches "молоко" too, but milk from its own category comes first.
        const isInOwnCategory = topics.some(topic => stemOf(topic) === stemOf(word));
        addWord(
          word,
          id,
          (place === 0 ? FIRST_WORD_WEIGHT : NAME_WEIGHT) + (isInOwnCategory ? OWN_CATEGORY_BONUS : 0),
        );
      }
      for (const word of wordsOf(maker ?? '')) addWord(word, id, MAKER_WEIGHT);
      for (const word of wordsOf(size.text)) addWeight(stems, stemOf(word), id, MAKER_WEIGHT);
      for (const word of topics) {
        // "Фрукты" contains only fruit, but "Сметана и сливки" also contains other products than the searched
        // one.
        addWeight(topics.length === 1 ? stems : shelves, stemOf(word), id, CATEGORY_WEIGHT);
      }
      for (const word of wordsOf(department.name)) addWeight(shelves, stemOf(word), id, DEPARTMENT_WEIGHT);
    }
  }
  return {stems, roots, words, shelves};
};

let cachedIndex: ReturnType<typeof build> | undefined;
const index = () => {
  cachedIndex ??= build();
  return cachedIndex;
};

const merge = (lists: readonly (readonly [scores: Scores | undefined, factor: number])[]): Scores => {
  const merged = new Map<number, number>();
  for (const [scores, factor] of lists) {
    for (const [id, score] of scores ?? []) merged.set(id, Math.max(merged.get(id) ?? 0, score * factor));
  }
  return merged;
};

const synonyms = new Map(Object.entries(otherNames).map(([word, name]) => [stemOf(word), name]));

const isKnown = (word: string): boolean =>
  index().stems.has(stemOf(word)) || synonyms.has(stemOf(word)) || index().shelves.has(stemOf(word));

/** Finds products with any form of the word. If there are none, also words that start with it. */
const findWord = (word: string): Scores => {
  const {stems, roots, words, shelves} = index();
  const stem = stemOf(word);
  const other = synonyms.get(stem);
  const named = merge([
    [stems.get(stem), 1],
    [roots.get(rootOf(word)), SAME_ROOT_FACTOR],
    ...(other ? [[stems.get(stemOf(normalize(other))), 1] as const] : []),
  ]);
  const isNamed = [...named.values()].some(score => score >= FIRST_WORD_WEIGHT);
  const found = isNamed
    ? named
    : merge([
        [named, 1],
        [shelves.get(stem), 1],
      ]);
  if (found.size > 0 || word.length < 2) return found;
  return merge([...words].flatMap(([known, ids]) => (known.startsWith(word) ? [[ids, PREFIX_FACTOR]] : [])));
};

const maxTyposIn = ({length}: string) => (length < 4 ? 0 : length < 8 ? 1 : 2);

/** Unstressed vowels sound the same, so people misspell them: "малако". */
const withSameSoundingVowels = (word: string): string => word.replace(/о/g, 'а').replace(/[еэ]/g, 'и');

/** Returns the most likely correct word, with the ending that the customer typed. */
const correctWord = (word: string): string | undefined => {
  if (/\d/.test(word)) return undefined;
  const short = withoutEnding(word);
  const ending = word.slice(short.length);
  const sound = withSameSoundingVowels(word);
  let best: {word: string; rank: number} | undefined;
  const compareCandidate = (candidate: string, size: number) => {
    const known = withoutEnding(candidate);
    const soundsTheSame =
      word.length > 3 && word.length === candidate.length && withSameSoundingVowels(candidate) === sound;
    const whole = soundsTheSame ? 1 : countTypos(word, candidate, maxTyposIn(word));
    const inStem = countTypos(short, known, maxTyposIn(short));
    const typos = Math.min(whole ?? Infinity, inStem ?? Infinity);
    if (typos === Infinity) return;
    // The first letter is rarely wrong. If two words are equally close, the one with more products wins.
    const rank = typos * 10 + (candidate[0] === word[0] ? 0 : 5) - Math.min(size, 99) / 20;
    if (best && best.rank <= rank) return;
    best = {word: whole === typos ? candidate : known + ending, rank};
  };
  for (const [candidate, ids] of index().words) compareCandidate(candidate, ids.size);
  for (const name of Object.keys(otherNames)) compareCandidate(name, 0);
  return best?.word;
};

const importantWordsOf = (text: string): readonly string[] => {
  const words = wordsOf(text);
  const content = words.filter(word => !IGNORED_WORDS.has(word));
  return content.length > 0 ? content : words;
};

/** Corrects text that was typed with the English keyboard layout. */
export const fixKeyboardLayout = (text: string): string => {
  if (!/[a-z]/i.test(text) || importantWordsOf(text).every(isKnown)) return text;
  const russian = inRussianLayout(text);
  return /[a-z]/i.test(russian) ? text : russian;
};

export interface Found {
  scores: Scores;
  /** The corrected text, if the customer's text was misspelt. */
  correctedQuery: string | null;
  /** Whether no product matches all words, so these match only some. */
  isSoft: boolean;
}

const NO_SCORES: Scores = new Map();

const bestOf = (scores: Scores): number => Math.max(...scores.values(), 0);

/** Whether the text is the main word of the product's name, not just an ingredient. */
export const isMainWordOf = ({id}: Goods, text: string): boolean =>
  importantWordsOf(text).some(word => (index().stems.get(stemOf(word))?.get(id) ?? 0) >= FIRST_WORD_WEIGHT);

const intersect = (lists: readonly Scores[]): Scores => {
  const [first = NO_SCORES, ...others] = lists;
  return new Map(
    [...first].flatMap(([id, score]) =>
      others.every(list => list.has(id))
        ? [[id, others.reduce((sum, list) => sum + list.get(id)!, score)]]
        : [],
    ),
  );
};

/** Searches only products for which `isThere` returns `true`. */
export const findGoods = (text: string, isThere: (id: number) => boolean, isExact: boolean): Found => {
  const here = (scores: Scores): Scores => new Map([...scores].filter(([id]) => isThere(id)));
  const words = importantWordsOf(isExact ? text : fixKeyboardLayout(text));
  const lists = words.map(word => here(findWord(word)));
  const scores = intersect(lists);
  if (isExact || words.length === 0 || scores.size > 0) return {scores, correctedQuery: null, isSoft: false};

  const corrected = words.map((word, place) =>
    lists[place]!.size > 0 || isKnown(word) ? word : (correctWord(word) ?? word),
  );
  const correctedLists = corrected.map((word, place) =>
    word === words[place] ? lists[place]! : here(findWord(word)),
  );
  const correctedQuery = corrected.some((word, place) => word !== words[place]) ? corrected.join(' ') : null;
  const correctedScores = intersect(correctedLists);
  if (correctedScores.size > 0) return {scores: correctedScores, correctedQuery, isSoft: false};

  // The word with the best match is the most important one: "вода" in "вода без газа".
  const [best = NO_SCORES] = correctedLists.toSorted((one, other) => bestOf(other) - bestOf(one));
  return {scores: best, correctedQuery, isSoft: best.size > 0};
};

/** Returns how well a phrase completes the typed text. 0 is best, `undefined` means that it doesn't. */
export const completionRankOf = (phrase: string, typed: readonly string[]): number | undefined => {
  const words = wordsOf(phrase);
  let rank = 0;
  for (const [place, word] of typed.entries()) {
    const isLast = place === typed.length - 1;
    const at = words.findIndex(known => (isLast && known.startsWith(word)) || stemOf(known) === stemOf(word));
    if (at < 0) return undefined;
    rank += Math.abs(at - place);
  }
  return rank;
};

/** Returns the typed text with corrected words. The last word may be incomplete. */
export const correctTypedWords = (text: string): readonly string[] => {
  const {words} = index();
  const typed = importantWordsOf(fixKeyboardLayout(text));
  return typed.map((word, place) => {
    const isBegun = place === typed.length - 1 && [...words.keys()].some(known => known.startsWith(word));
    const other = synonyms.get(stemOf(word));
    if (other) return normalize(other);
    return isBegun || isKnown(word) ? word : (correctWord(word) ?? word);
  });
};
