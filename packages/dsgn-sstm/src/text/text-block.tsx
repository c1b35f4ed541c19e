import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Typography} from './typography';

export interface TextBlockProps {
  title?: string;
  description?: string;
  increasedTitlePadding?: boolean;
}

export const TextBlock = memo<TextBlockProps>(({title, description, increasedTitlePadding = false}) => {
  const {styles} = useStyles(stylesheet, {increasedTitlePadding});
  return (
    <>
      {title ? (
        <Typography.H4Bold style={styles.title} accessibilityRole="header">
          {title}
        </Typography.H4Bold>
      ) : null}
      {description ? <Typography.BodyM style={styles.description}>{description}</Typography.BodyM> : null}
    </>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  title: {
    textAlign: 'center',
    variants: {
      increasedTitlePadding: {true: {marginHorizontal: paddings.x24}, false: {marginHorizontal: paddings.x8}},
    },
  },
  description: {textAlign: 'center', marginHorizontal: paddings.x8, marginTop: paddings.x4},
}));
