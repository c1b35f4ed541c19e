const normaliseLetters = (text: string): string => text.toLowerCase().replaceAll('ё', 'е');

/**
 * Finds the part of a text that matches the query, with the spelling of the text: the whole query if
 * possible, otherwise its longest matching word.
 */
export const getHighlight = (
  text: string,
  query: string,
): {readonly plainText: string; readonly highlight: string} => {
  const searched = normaliseLetters(text);
  const words = normaliseLetters(query).split(/[\s,]+/);
  const candidates = [normaliseLetters(query).trim(), ...words.sort((a, b) => b.length - a.length)];
  const found = candidates.find(candidate => candidate.length > 0 && searched.includes(candidate)) ?? '';
  const start = searched.indexOf(found);
  return {plainText: text, highlight: text.slice(start, start + found.length)};
};
