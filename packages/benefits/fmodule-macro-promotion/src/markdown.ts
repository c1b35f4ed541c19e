/** What a code of a marked text stands for: a link, or words that weigh more. */
export type Codes = Readonly<Record<string, string | undefined>>;

export const BOLD = 'bold';

const LINK = /\[([^\]]+)]\(([^)\s]+)\)/g;
const STRONG = /(\*\*|__)(?=\S)(.+?)\1/g;
const HEADING = /^#{1,6}\s+/gm;
const ITEM = /^\s*[-*+]\s+/gm;

/** Links and bold words of a Markdown text as marked spans, each with its address. Other marks go, the words stay. */
export const convertMarkdownToBB = (markdown: string): {readonly text: string; readonly codes: Codes} => {
  const codes: Record<string, string | undefined> = {[BOLD]: undefined};
  const plain = markdown.replace(HEADING, '').replace(ITEM, '•\u00a0');
  // Spans don't stand in one another: a bold link is a link.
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
