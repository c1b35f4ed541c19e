import {ExpandableText, PageBlock} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {useState} from 'react';

const CHARACTER_LIMIT = 255;

type ExpandableProps = {
  readonly sections: readonly {text: string}[];
  readonly characterLimit?: number;
  readonly onShow?: () => void;
  readonly onHide?: () => void;
  readonly testID?: string;
};

export const ExpandableTextBlock = ({characterLimit = CHARACTER_LIMIT, ...text}: ExpandableProps) => (
  <PageBlock>
    <ExpandableText {...text} characterLimit={characterLimit} />
  </PageBlock>
);

/** Description of a category: a few lines that expand to the whole text. */
export const RecipeBlock = ({
  recipeText,
  testID,
}: {
  readonly recipeText: string;
  readonly testID?: string;
}) => {
  const [testIdSuffix, setTestIdSuffix] = useState('Hide');
  return (
    <ExpandableTextBlock
      sections={[{text: recipeText}]}
      onShow={() => setTestIdSuffix('Show')}
      onHide={() => setTestIdSuffix('Hide')}
      testID={combineTestID(testID, testIdSuffix)}
    />
  );
};
