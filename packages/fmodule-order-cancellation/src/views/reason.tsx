import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {CancellationReason} from '../server';

type Props = {
  readonly item: CancellationReason;
  readonly isActive: boolean;
  readonly onPress: () => void;
};

export const Reason = ({item, isActive, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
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

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {paddingHorizontal: paddings.x8, paddingTop: paddings.x8},
}));
