import {useHiddenShownText} from '@lmco/utils-views/views';
import {memo, type ReactNode, useState} from 'react';
import {Typography} from '../text/typography';
import {trailOff} from './trail-off';
import {Unfolding} from './unfolding';

export interface CollapsibleBlockProps {
  text?: string;
  /** Each row must have a key. */
  rows?: readonly ReactNode[];
  testID?: string;
}

/** Shows the beginning of a long text and its first rows, with a button for the rest. */
export const CollapsibleBlock = memo<CollapsibleBlockProps>(({text, rows, testID}) => {
  const [isOpen, setOpen] = useState(false);
  const {shownText, hiddenText, shownRows, isCollapsibleBlockShown} = useHiddenShownText(text, rows);
  const closedText = hiddenText ? trailOff(shownText) : shownText;
  return (
    <Unfolding
      isOpen={isOpen}
      onToggle={isCollapsibleBlockShown ? () => setOpen(!isOpen) : undefined}
      testID={testID}
    >
      {text ? <Typography.BodyM>{isOpen ? text : closedText}</Typography.BodyM> : null}
      {isOpen ? rows : shownRows}
    </Unfolding>
  );
});
