import {type ComponentType, type PropsWithChildren, useMemo} from 'react';
import type {BBRenderer} from '../text/bb-text';

/** A text whose links carry their addresses: "Прочтите [link=https://…]правила[/link]". */
export type Hint = string;

const LINK = /\[link=([^\]\s]+)\]([\s\S]*?)\[\/link\]/g;

/** Numbers the links of all hints, for a marked-up text whose codes know nothing of addresses. */
export const collectLinks = (hints: readonly Hint[]) => {
  const links: string[] = [];
  const text = hints.join('\n').replace(LINK, (_, link: string, title: string) => {
    const code = `link${links.push(link) - 1}`;
    return `[${code}]${title}[/${code}]`;
  });
  return {text, links};
};

export interface HintLinkProps extends PropsWithChildren {
  onPress: () => void;
}

/** What `BBText` needs to draw hints; a press on a link gives its address. */
export const useBBTextData = (
  hints: readonly Hint[] | null | undefined,
  Link: ComponentType<HintLinkProps>,
  onLinkPress?: (link: string) => void,
) =>
  useMemo(() => {
    const {text, links} = collectLinks(hints ?? []);
    const codes = links.map((link, index): [string, BBRenderer] => [
      `link${index}`,
      ({children}: PropsWithChildren) => <Link onPress={() => onLinkPress?.(link)}>{children}</Link>,
    ]);
    return {text, codes: Object.fromEntries(codes)};
  }, [hints, Link, onLinkPress]);
