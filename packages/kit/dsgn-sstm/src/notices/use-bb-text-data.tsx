import {type ComponentType, type PropsWithChildren, useMemo} from 'react';
import type {BBRenderer} from '../text/bb-text';

/** A text with links in this format: "Прочтите [link=https://…]правила[/link]". */
export type Hint = string;

const LINK_TAG = /\[link=([^\]\s]+)\]([\s\S]*?)\[\/link\]/g;

/** Replaces the links of all hints by numbered codes, because the codes of `BBText` can't contain URLs. */
export const collectLinks = (hints: readonly Hint[]) => {
  const links: string[] = [];
  const text = hints.join('\n').replace(LINK_TAG, (_, link: string, title: string) => {
    const code = `link${links.push(link) - 1}`;
    return `[${code}]${title}[/${code}]`;
  });
  return {text, links};
};

export interface HintLinkProps extends PropsWithChildren {
  onPress: () => void;
}

/**
 * Returns the properties with which `BBText` renders hints. A press on a link calls `onLinkPress` with its
 * URL.
 */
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
