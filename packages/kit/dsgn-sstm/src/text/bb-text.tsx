import {type ExoticComponent, Fragment, type PropsWithChildren, type ReactNode, useMemo} from 'react';
import type {TextProps} from 'react-native';
import {PlainText} from './text-by-style';

/** Renders the text between a code's tags: a function or a text component. */
export type BBRenderer = ((props: PropsWithChildren) => ReactNode) | ExoticComponent<PropsWithChildren>;

export interface BBTextProps extends Pick<TextProps, 'style' | 'numberOfLines'> {
  /** A text with tags, for example "Прочтите [link]условия[/link]". */
  text: string;
  codes: Record<string, BBRenderer>;
  /** The text component around all parts. The renderer of a tag overrides its style. */
  as?: BBRenderer;
}

interface TextPart {
  text: string;
  code?: string;
}

/** Splits a text into parts by its tags. A tag without its closing tag stays in the text. */
export const splitByCodes = (text: string): TextPart[] => {
  const parts: TextPart[] = [];
  let end = 0;
  for (const match of text.matchAll(/\[(\w+)]([\s\S]*?)\[\/\1]/g)) {
    if (match.index > end) parts.push({text: text.slice(end, match.index)});
    parts.push({text: match[2] ?? '', code: match[1]});
    end = match.index + match[0].length;
  }
  if (end < text.length) parts.push({text: text.slice(end)});
  return parts;
};

/**
 * One component for all functions. If a caller's inline function were used as a component, its content would
 * remount on each render.
 */
const Span = ({render: Render, children}: PropsWithChildren<{render: BBRenderer}>) =>
  '$$typeof' in Render ? <Render>{children}</Render> : Render({children});

export const BBText = ({text, codes, as: Plain, ...textProps}: BBTextProps) => {
  const parts = useMemo(() => splitByCodes(text), [text]);
  return (
    <PlainText {...textProps}>
      {parts.map(({text: run, code}, index) => {
        const render = code && Object.hasOwn(codes, code) ? codes[code] : undefined;
        const span = render ? <Span render={render}>{run}</Span> : run;
        return <Fragment key={index}>{Plain ? <Span render={Plain}>{span}</Span> : span}</Fragment>;
      })}
    </PlainText>
  );
};
