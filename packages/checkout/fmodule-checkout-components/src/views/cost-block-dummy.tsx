import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Price, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  /** Roubles. */
  readonly value: number;
  readonly free?: boolean;
  readonly titleFree: string;
  readonly testID?: string | undefined;
};

/** A price in a list of rates. */
export const CostBlockDummy = memo(({title, value, free = false, titleFree, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} testID={testID}>
      <Typography.BodyM style={styles.title}>{title}</Typography.BodyM>
      {free ? (
        <Typography.BodyMBold>{titleFree}</Typography.BodyMBold>
      ) : (
        <Price value={value} decimal size="m" />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between'},
  title: {flexShrink: 1, marginRight: paddings.x4},
}));
