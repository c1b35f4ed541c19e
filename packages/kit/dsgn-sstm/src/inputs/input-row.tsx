import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {Children, type PropsWithChildren} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {getFontScale} from '../text/scale';

export interface InputRowProps extends PropsWithChildren {
  marginTop?: number;
  marginBottom?: number;
  testID?: string;
}

/**
 * If the window's width divided by the font scale is below this, the labels of four inputs in a row would be
 * cut off.
 */
const MIN_ROW_WIDTH = 350;

/** Inputs of equal width side by side, or two per row if their labels would be cut off. */
export const InputRow = ({children, marginTop, marginBottom, testID}: InputRowProps) => {
  const {width} = useWindowDimensions();
  const fields = Children.toArray(children);
  const isTooNarrow = fields.length > 2 && width / getFontScale() < MIN_ROW_WIDTH;
  const {styles} = useStyles(stylesheet, {isTooNarrow});
  const rowTestID = combineTestID(testID, 'InputRow');
  return (
    <View
      testID={rowTestID}
      style={[
        styles.row,
        marginTop !== undefined && {marginTop},
        marginBottom !== undefined && {marginBottom},
      ]}
    >
      {fields.length < 2
        ? children
        : fields.map((field, index) => (
            <View
              key={index}
              testID={rowTestID}
              style={[
                styles.field,
                !isTooNarrow && index > 0 && styles.withNeighbourLeft,
                !isTooNarrow && index < fields.length - 1 && styles.withNeighbourRight,
              ]}
            >
              {field}
            </View>
          ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {
    ...components.row,
    marginTop: paddings.x8,
    marginBottom: paddings.x4,
    variants: {isTooNarrow: {true: {flexWrap: 'wrap', columnGap: paddings.x8, rowGap: paddings.x4}}},
  },
  field: {flex: 1, variants: {isTooNarrow: {true: {flexBasis: '40%'}}}},
  withNeighbourLeft: {marginLeft: paddings.x4},
  withNeighbourRight: {marginRight: paddings.x4},
}));
