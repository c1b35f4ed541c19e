import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {CancellationReason} from '../server';

type Props = {
  readonly item: Pick<CancellationReason, 'name'>;
  readonly isActive: boolean;
  readonly onPress: () => void;
};

export const ReasonItem = ({item, isActive, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <LineControlRadio size="m" title={item.name} isChecked={isActive} onPress={onPress} />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {paddingHorizontal: paddings.x8, paddingTop: paddings.x8},
}));
