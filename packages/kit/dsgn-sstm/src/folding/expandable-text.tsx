import {splitText} from '@lmco/utils-views';
import {memo, useState} from 'react';
import {Typography} from '../text/typography';
import {addEllipsis} from './add-ellipsis';
import {Collapsible} from './collapsible';

export interface ExpandableTextProps {
  /** The paragraphs of the text. */
  sections: readonly {text: string}[];
  characterLimit: number;
  onShow?: () => void;
  onHide?: () => void;
  testID?: string;
}

/** Returns the paragraphs up to a number of characters. The last one is cut between two words. */
export const cutSections = (texts: readonly string[], limit: number) => {
  const shown: string[] = [];
  let left = limit;
  for (const text of texts) {
    if (left <= 0) break;
    const {shownText, hiddenText} = splitText(text, left);
    shown.push(hiddenText ? addEllipsis(shownText) : shownText);
    left -= text.length;
  }
  return shown;
};

export const ExpandableText = memo<ExpandableTextProps>(
  ({sections, characterLimit, onShow, onHide, testID}) => {
    const [isOpen, setOpen] = useState(false);
    const texts = sections.map(({text}) => text);
    const isLong = texts.join('').length > characterLimit;
    const toggle = () => {
      setOpen(!isOpen);
      (isOpen ? onHide : onShow)?.();
    };
    return (
      <Collapsible isOpen={isOpen} onToggle={isLong ? toggle : undefined} testID={testID}>
        {(isOpen ? texts : cutSections(texts, characterLimit)).map((text, index) => (
          <Typography.BodyM key={index}>{text}</Typography.BodyM>
        ))}
      </Collapsible>
    );
  },
);
