import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {Children, type PropsWithChildren} from 'react';
import {View} from 'react-native';

export interface InputRowProps extends PropsWithChildren {
  marginTop?: number;
  marginBottom?: number;
  testID?: string;
}

/** Fields side by side, all of one width. */
export const InputRow = ({children, marginTop, marginBottom, testID}: InputRowProps) => {
  const {styles} = useStyles(stylesheet);
  const fields = Children.toArray(children);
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
                index > 0 && styles.withNeighbourLeft,
                index < fields.length - 1 && styles.withNeighbourRight,
              ]}
            >
              {field}
            </View>
          ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, marginTop: paddings.x8, marginBottom: paddings.x4},
  field: {flex: 1},
  withNeighbourLeft: {marginLeft: paddings.x4},
  withNeighbourRight: {marginRight: paddings.x4},
}));
