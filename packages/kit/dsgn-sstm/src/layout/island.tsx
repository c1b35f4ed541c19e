import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {Children, memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Title, type TitleProps} from '../text/title';

export interface IslandProps extends PropsWithChildren {
  title?: TitleProps;
  prefixTestID?: string;
}

/** A white card for a block of a screen, with an optional title. */
export const Island = memo<IslandProps>(({title, prefixTestID, children}) => {
  const {styles} = useStyles(stylesheet, {hasContent: Children.toArray(children).length > 0});
  return (
    <View style={styles.island} testID={combineTestID(prefixTestID, 'Island')}>
      {title && (
        <View style={styles.title}>
          <Title {...title} />
        </View>
      )}
      <View style={styles.content}>{children}</View>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  island: {
    width: '100%',
    borderRadius: roundings.x12,
    paddingVertical: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {
    width: '100%',
    paddingLeft: paddings.x8,
    paddingRight: paddings.x3,
    variants: {hasContent: {true: {paddingBottom: paddings.x8}}},
  },
  content: {width: '100%', paddingHorizontal: paddings.x8},
}));
