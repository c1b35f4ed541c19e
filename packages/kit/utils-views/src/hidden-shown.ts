import {findLastSpaceBefore} from './small';

const MAX_SHOWN_CHARACTERS = 200;
const MAX_SHOWN_ROWS = 3;

/** Splits a text at a space. The space belongs to neither part. */
export const splitText = (text: string, limit = MAX_SHOWN_CHARACTERS) => {
  if (text.length <= limit) return {shownText: text, hiddenText: ''};
  const space = findLastSpaceBefore(text, limit);
  return space === -1
    ? {shownText: text.slice(0, limit), hiddenText: text.slice(limit)}
    : {shownText: text.slice(0, space), hiddenText: text.slice(space + 1)};
};

/** Splits a text and its rows into what a collapsed block shows and what it hides. */
export const splitHiddenShown = <Row>(text = '', rows: readonly Row[] = []) => {
  const texts = splitText(text);
  const hiddenRows = rows.slice(MAX_SHOWN_ROWS);
  return {
    ...texts,
    shownRows: rows.slice(0, MAX_SHOWN_ROWS),
    hiddenRows,
    isCollapsibleBlockShown: texts.hiddenText !== '' || hiddenRows.length > 0,
  };
};
