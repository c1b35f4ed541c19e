import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {CancellationReason} from '../server';

type Props = {
  readonly item: CancellationReason;
  readonly isActive: boolean;
  /** The first row has the rounded corners of the white card. */
  readonly isFirst?: boolean;
  readonly onPress: () => void;
};

export const Reason = ({item, isActive, isFirst = false, onPress}: Props) => {
  const {styles} = useStyles(stylesheet, {isFirst});
  return (
    <View style={styles.row}>
      <LineControlRadio
        size="m"
        title={item.description}
        isChecked={isActive}
        onPress={onPress}
        prefixTestID="CancellationReasonsItem"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  row: {
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isFirst: {true: {borderTopLeftRadius: roundings.x10, borderTopRightRadius: roundings.x10}},
    },
  },
}));
