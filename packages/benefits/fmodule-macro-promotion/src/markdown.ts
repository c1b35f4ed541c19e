/** What each code in a converted text stands for: the URL of a link, or `undefined` for bold words. */
export type Codes = Readonly<Record<string, string | undefined>>;

export const BOLD = 'bold';

const LINK = /\[([^\]]+)]\(([^)\s]+)\)/g;
const STRONG = /(\*\*|__)(?=\S)(.+?)\1/g;
const HEADING = /^#{1,6}\s+/gm;
const ITEM = /^\s*[-*+]\s+/gm;

/**
 * Converts links and bold words of a Markdown text to BB codes, and returns the URLs of the links. Other
 * Markdown marks are removed, and their words stay.
 */
export const convertMarkdownToBB = (markdown: string): {readonly text: string; readonly codes: Codes} => {
  const codes: Record<string, string | undefined> = {[BOLD]: undefined};
  const plain = markdown.replace(HEADING, '').replace(ITEM, '•\u00a0');
  // Codes can't be nested, so a bold link becomes a plain link.
  const linked = plain.replace(LINK, (_, words: string, url: string) => {
    const code = `link${Object.keys(codes).length}`;
    codes[code] = url;
    return `[${code}]${words.replace(STRONG, '$2')}[/${code}]`;
  });
  const text = linked.replace(STRONG, (_, _mark, words: string) =>
    /\[link\d+]/.test(words) ? words : `[${BOLD}]${words}[/${BOLD}]`,
  );
  return {text: text.trim(), codes};
};
