import {type ExoticComponent, Fragment, type PropsWithChildren, type ReactNode, useMemo} from 'react';
import type {TextProps} from 'react-native';
import {PlainText} from './text-by-style';

/** Draws the span that stands between a code's tags: a function or a text view. */
export type BBRenderer = ((props: PropsWithChildren) => ReactNode) | ExoticComponent<PropsWithChildren>;

export interface BBTextProps extends Pick<TextProps, 'style' | 'numberOfLines'> {
  /** A text with marked spans: "Прочтите [link]условия[/link]". */
  text: string;
  codes: Record<string, BBRenderer>;
  /** The text view that all runs stand in; a marked one changes what its renderer says. */
  as?: BBRenderer;
}

interface Run {
  text: string;
  code?: string;
}

/** Tags without a partner stay in the text as they are. */
export const splitByCodes = (text: string): Run[] => {
  const runs: Run[] = [];
  let end = 0;
  for (const match of text.matchAll(/\[(\w+)]([\s\S]*?)\[\/\1]/g)) {
    if (match.index > end) runs.push({text: text.slice(end, match.index)});
    runs.push({text: match[2] ?? '', code: match[1]});
    end = match.index + match[0].length;
  }
  if (end < text.length) runs.push({text: text.slice(end)});
  return runs;
};

/** One component for every function: a caller's inline function would else mount anew with each draw. */
const Span = ({render: Render, children}: PropsWithChildren<{render: BBRenderer}>) =>
  '$$typeof' in Render ? <Render>{children}</Render> : Render({children});

export const BBText = ({text, codes, as: Plain, ...textProps}: BBTextProps) => {
  const runs = useMemo(() => splitByCodes(text), [text]);
  return (
    <PlainText {...textProps}>
      {runs.map(({text: run, code}, index) => {
        const render = code && Object.hasOwn(codes, code) ? codes[code] : undefined;
        const span = render ? <Span render={render}>{run}</Span> : run;
        return <Fragment key={index}>{Plain ? <Span render={Plain}>{span}</Span> : span}</Fragment>;
      })}
    </PlainText>
  );
};
