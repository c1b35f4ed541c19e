import {useHiddenShownText} from '@lmco/utils-views/views';
import {memo, type ReactNode, useState} from 'react';
import {Typography} from '../text/typography';
import {addEllipsis} from './add-ellipsis';
import {Collapsible} from './collapsible';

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
  const closedText = hiddenText ? addEllipsis(shownText) : shownText;
  return (
    <Collapsible
      isOpen={isOpen}
      onToggle={isCollapsibleBlockShown ? () => setOpen(!isOpen) : undefined}
      testID={testID}
    >
      {text ? <Typography.BodyM>{isOpen ? text : closedText}</Typography.BodyM> : null}
      {isOpen ? rows : shownRows}
    </Collapsible>
  );
});
