import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import type {TextView} from './text-by-style';
import {Typography} from './typography';

export interface TextBlockProps {
  title?: string;
  description?: string;
  increasedTitlePadding?: boolean;
  /** Limits the width, so that the last word of a two-line sentence isn't alone on its line. */
  isNarrow?: boolean;
}

const makeTextBlock = (Title: TextView) =>
  memo<TextBlockProps>(({title, description, increasedTitlePadding = false, isNarrow = false}) => {
    const {styles} = useStyles(stylesheet, {increasedTitlePadding, isNarrow});
    return (
      <>
        {title ? (
          <Title style={styles.title} accessibilityRole="header">
            {title}
          </Title>
        ) : null}
        {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
      </>
    );
  });

export const TextBlock = makeTextBlock(Typography.H4Bold);
/** The texts of the older kit's modal cards. */
export const OlderTextBlock = makeTextBlock(Typography.H2Bold);

const stylesheet = createStyleSheet(({paddings}) => ({
  title: {
    textAlign: 'center',
    variants: {
      increasedTitlePadding: {true: {marginHorizontal: paddings.x24}, false: {marginHorizontal: paddings.x8}},
    },
  },
  description: {
    textAlign: 'center',
    marginHorizontal: paddings.x8,
    marginTop: paddings.x4,
    variants: {isNarrow: {true: {maxWidth: 260}}},
  },
}));
