import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {PlainText} from '../text/text-by-style';

export interface TabLabelProps {
  title?: string;
  isActive?: boolean;
  isLast?: boolean;
  testID?: string;
}

/** The label of a tab, with a rounded background. */
export const TabLabel = memo<TabLabelProps>(({title = '', isActive = false, isLast = false, testID}) => {
  const {styles} = useStyles(stylesheet, {isActive, isLast});
  return (
    <View {...testProps(testID)} style={styles.container}>
      <PlainText style={styles.title} numberOfLines={1} ellipsizeMode="tail">
        {title}
      </PlainText>
    </View>
  );
});

const stylesheet = createStyleSheet(
  ({components, paddings, roundings, typography, colors: {surface, text}}) => ({
    container: {
      ...components.rowAI,
      zIndex: 2,
      paddingHorizontal: paddings.x8,
      paddingVertical: paddings.x4,
      borderRadius: roundings.x10,
      variants: {
        isActive: {
          true: {backgroundColor: surface.surfaceAccentBlack},
          false: {backgroundColor: surface.surfaceSolidSecondary},
        },
        isLast: {true: {marginRight: paddings.x20}, false: {}},
      },
    },
    title: {
      ...typography.BodyMBold,
      variants: {isActive: {true: {color: text.inverseTextPrimary}, false: {color: text.textPrimary}}},
    },
  }),
);
